namespace Quillmoor.Screens;

/// <summary>The land in which a quest is fought: the scenery behind its pages, and its tune.</summary>
static class QuestLands
{
    public const string Neutral = "calm";

    public static string Of(QuestModel? quest) =>
        quest?.backgroundAssetName.Split('_')[0] is { } land && Pictures.Exists($"lands/{land}") ? land : Neutral;

    /// <summary>What is heard in the battle. A land that isn't named here sounds like the meadow.</summary>
    public static BGMType TuneOf(QuestModel quest) => Of(quest) switch
    {
        "forest" or "night" or "fen" or "summit" => BGMType.IngameTiptoe,
        "snow" or "aurora" => BGMType.IngameSnow,
        "festival" or "lanterns" => BGMType.IngameFestival,
        "ember" or "cave" or "dunes" or "den" => BGMType.IngameWild,
        "sky" or "starsea" => BGMType.IngameSky,
        _ => BGMType.Ingame,
    };
}
