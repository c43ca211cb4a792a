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
        "forest" => BGMType.IngameTiptoe,
        "sea" => BGMType.IngameSea,
        "ember" or "den" => BGMType.IngameWild,
        "snow" => BGMType.IngameSnow,
        "night" or "summit" => BGMType.IngameNight,
        "cave" => BGMType.IngameCave,
        "autumn" or "blossom" => BGMType.IngameAutumn,
        "dunes" => BGMType.IngameDunes,
        "festival" or "lanterns" => BGMType.IngameFestival,
        "fen" => BGMType.IngameFen,
        "aurora" => BGMType.IngameAurora,
        "sky" => BGMType.IngameSky,
        "starsea" => BGMType.IngameStarsea,
        _ => BGMType.Ingame,
    };
}
