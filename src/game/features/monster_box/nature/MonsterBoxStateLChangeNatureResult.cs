namespace Quillmoor.Screens;

/// <summary>Shows what an item has made of a monster's nature. It is handed a copy of the monster from before.</summary>
sealed class MonsterBoxStateLChangeNatureResult(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var before = Expect<UserMonsterModel>(argument);
        var page = Show(new MonsterGrowChangeNatureResultContext(before, Owner.Selected));
        page.SelectOKEvent = () => Owner.ChangeState(MonsterBoxStateType.Detail);
        _ = Show(new MonsterGrowResultTextContext()).Play(MonsterGrowSuccessType.Success);
        Run(page.Reveal());
    }
}
