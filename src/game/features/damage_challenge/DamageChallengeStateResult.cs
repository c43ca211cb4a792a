namespace Quillmoor.Screens;

/// <summary>Shows the score and who has made it, and leads back to the dungeons or to another attempt.</summary>
public sealed class DamageChallengeStateResult(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Show(new DamageChallengeResultContext(Battle.Context)
    {
        SelectBack = () => QuestScene.ReturnBy(QuestFromType.DamageChallengeResult),
        SelectRetry = () => QuestScene.ReturnBy(QuestFromType.IngameWin),
    });
}
