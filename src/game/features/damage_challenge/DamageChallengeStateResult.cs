namespace Quillmoor.Screens;

/// <summary>Shows the score and who has made it, and leads back to the dungeons or to another attempt.</summary>
public sealed class DamageChallengeStateResult(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Process());

    IEnumerator Process()
    {
        if (Battle.Before.TakeRankUp() is { } rankUp) yield return Show(rankUp);
        var result = Owner.DamageChallengeResultContext;
        result.SelectBack = () => QuestScene.ReturnBy(QuestFromType.DamageChallengeResult);
        result.SelectRetry = () => QuestScene.ReturnBy(QuestFromType.IngameWin);
        Show(result);
    }
}
