namespace Quillmoor.Server;

/// <summary>Everything in content/tables, read once. All players share its rows; after the start, only the calendar changes them.</summary>
/// <exception cref="TableException">A table is missing or can't be read.</exception>
public sealed class GameContent(TableFolder tables, Calendar calendar)
{
    public Calendar Calendar => calendar;

    public MonsterTables Monsters { get; } = new(tables);

    public ItemTables Items { get; } = new(tables);

    public QuestTables Quests { get; } = new(tables);

    public GachaTables Gachas { get; } = new(tables);

    public HomeTables Home { get; } = new(tables);

    public Catalog<PlayerRankModel> Ranks { get; } = tables.Read<PlayerRankModel>("PlayerRank", row => row.rank);

    public Table<OperationConfigModel> OperationConfig { get; } = tables.Read<OperationConfigModel>("OperationConfig");

    public Table<StreamControlModel> StreamControls { get; } = tables.Read<StreamControlModel>("StreamControl");

    public Table<PvpBattleRankModel> Crowns { get; } = tables.Read<PvpBattleRankModel>("PvpBattleRank");

    public Table<StartingKit> StartingKits { get; } = tables.Read<StartingKit>("StartingKit");

    public OtherPlayerTables Others { get; } = new(tables);

    public MatchTables Matches { get; } = new(tables);

    public ArenaTables Arena { get; } = new(tables);

    public Table<ForbiddenWord> ForbiddenWords { get; } = tables.Read<ForbiddenWord>("ForbiddenWord");

    /// <param name="contentFolder">The folder that holds tables/.</param>
    /// <param name="now">The moment for which the calendar dates the rows.</param>
    public static GameContent Load(string contentFolder, DateTimeOffset now)
    {
        string folder = Path.Combine(contentFolder, "tables");
        var calendar = new Calendar(new TableFolder(folder).Read<CalendarEvent>("Calendar"), now.UtcDateTime);
        return new GameContent(new TableFolder(folder, calendar.ReadDate), calendar);
    }

    /// <summary>Has another thread read what a server plays by.</summary>
    internal static Task<GameContent> Prepare(ServerSettings settings) =>
        Task.Run(() => Load(settings.ContentFolder, settings.Clock.GetUtcNow()));

    public StartingKit Kit(string account) =>
        StartingKits.FirstOrDefault(kit => kit.account == account) ?? throw StartingKits.Mistake($"there is no row '{account}'.");
}

/// <summary>What an account owns on its first day.</summary>
public sealed class StartingKit
{
    public const string New = "new";
    public const string Veteran = "veteran";

    public string account = "";
    public MonsterAtLevel[] monsters = [];
    public Reward[] belongings = [];
    public Reward[] presents = [];

    /// <summary>What the egg holds that lies ready under the world tree.</summary>
    public Reward? firstEgg;
}

/// <summary>A word that no player's name may contain.</summary>
public sealed class ForbiddenWord
{
    public string word = "";
}
