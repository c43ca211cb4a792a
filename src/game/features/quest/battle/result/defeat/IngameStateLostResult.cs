namespace Quillmoor.Screens;

/// <summary>Comforts the player with advice, and offers another try or the way back.</summary>
public sealed class IngameStateLostResult(IngameStateManager owner) : IngameResultState(owner)
{
    QuestAttempt Lost => Owner.Battle.Attempt;

    protected override void OnEnter(object? argument) => Run(OnProcess());

    IEnumerator OnProcess()
    {
        yield return new UserGetInfoApi().SendConnecting(_ => Hub.UpdateHeader());
        int power = Owner.IngameWaveContext.SelfBP;
        var opposition = new Opposition(Lost.Waves.SelectMany(wave => wave.enemies));
        var advice = new DefeatAdvice(Lost, opposition, power, Owner.Battle.ReasonOfDefeat);
        var page = new IngameLostResultContext
        {
            SelectQuest = () => LeaveForQuests(QuestFromType.IngameResult),
            SelectRetry = OnSelectRetry,
        };
        if (!QuestDeparture.IsFarTooWeak(Lost.Quest, power)) page.Blame(opposition, Lost.Members);
        page.AboutQuest = advice.DescribeQuest(namesElements: !page.HasWeakOnes);
        if (!page.HasWeakOnes) page.Hint = advice.Hint; // One thing at a time.
        ShowStep(page);
        if (AutoPlayController.IsPlaying) OnSelectRetry();
    }

    void OnSelectRetry() => LeaveForQuests(QuestFromType.IngameLose);

    void LeaveForQuests(QuestFromType route)
    {
        if (CloseWindow()) QuestScene.ReturnBy(route);
    }
}
