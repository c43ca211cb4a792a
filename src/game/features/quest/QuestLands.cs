namespace Quillmoor.Screens;

/// <summary>The scenery behind a quest's pages: the land in which it is fought.</summary>
static class QuestLands
{
    public const string Neutral = "calm";

    public static string Of(QuestModel? quest) =>
        quest?.backgroundAssetName.Split('_')[0] is { } land && Pictures.Exists($"lands/{land}") ? land : Neutral;
}
