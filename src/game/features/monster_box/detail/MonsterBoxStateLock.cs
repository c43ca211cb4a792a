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
            yield return ShowOver(new MonsterBoxLockContext { IsLock = !Owner.Selected.isLock });
        }
        Owner.ChangeState(MonsterBoxStateType.Detail);
    }
}

/// <summary>Says whether a monster may be sold now.</summary>
public sealed partial class MonsterBoxLockContext : AwaitedContext
{
    /// <summary>It is free, and so could be locked: the opposite of the monster's own flag.</summary>
    [PropertyName] public partial bool IsLock { get; set; }

    [EventMethod] void SelectOK() => Close();
}
