namespace Quillmoor.Screens;

/// <summary>Shows what an item has made of a monster's nature. It is handed a copy of the monster from before.</summary>
sealed class MonsterBoxStateLChangeNatureResult(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument) => Run(Process(Expect<UserMonsterModel>(argument)));

    IEnumerator Process(UserMonsterModel before)
    {
        var stage = Owner.OpenGrowStage();
        yield return Owner.HandOver(stage);

        var page = Show(new MonsterGrowChangeNatureResultContext(before, Owner.Selected));
        page.SelectOKEvent = () => Owner.ChangeState(MonsterBoxStateType.Detail);
        _ = Show(new MonsterGrowResultTextContext()).Play(MonsterGrowSuccessType.Success);
        yield return page.Reveal();
        stage.Close();
    }
}
