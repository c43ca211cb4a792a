namespace Quillmoor.Screens;

/// <summary>Changes whether the monster may be sold, and says what holds now. No page leads here while there is no market.</summary>
sealed class MonsterBoxStateLock(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument) => Run(OnProcess());

    IEnumerator OnProcess()
    {
        var change = new MonsterChangePermissionForSaleApi { Request = { userMonsterId = Owner.Selected.id } };
        yield return change.SendConnecting();
        if (change.Succeeded)
        {
            Caches.User.UpdateUserMonster(change.Answer.userMonster);
            string text = Texts.Get(Owner.Selected.isLock ? "MONSTERBOX_TEXT12" : "MONSTERBOX_TEXT13");
            yield return Hub.OpenCommonDialog(new() { text = text });
        }
        Owner.ChangeState(MonsterBoxStateType.Detail);
    }
}
