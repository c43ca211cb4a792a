namespace Quillmoor.Screens;

/// <summary>Comforts the player with advice, and offers another try or the way back.</summary>
public sealed class IngameStateLostResult(IngameStateManager owner) : IngameResultState(owner)
{
    protected override void OnEnter(object? argument) => Run(OnProcess());

    IEnumerator OnProcess()
    {
        yield return new UserGetInfoApi().SendConnecting(_ => Hub.UpdateHeader());
        ShowStep(new IngameLostResultContext
        {
            SelectQuest = () => LeaveForQuests(QuestFromType.IngameResult),
            SelectRetry = OnSelectRetry,
            HasSavedSkills = BattleSwitches.SavesSkills,
        });
        if (AutoPlayController.IsPlaying) OnSelectRetry();
    }

    void OnSelectRetry() => LeaveForQuests(QuestFromType.IngameLose);
}
