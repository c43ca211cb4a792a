namespace Quillmoor.Server;

/// <summary>What the home screen has around it: missions, login bonuses, news, help and the story.</summary>
public sealed class HomeTables(TableFolder tables)
{
    public Catalog<Mission> Missions { get; } = tables.Read<Mission>("Mission", mission => mission.row.id);
    public Catalog<LoginBonus> LoginBonuses { get; } = tables.Read<LoginBonus>("LoginBonus", bonus => bonus.Id);
    public Catalog<NewsItem> News { get; } = tables.Read<NewsItem>("News", item => item.id);
    public Catalog<HelpChapter> HelpChapters { get; } = tables.Read<HelpChapter>("HelpCategory", chapter => chapter.id);
    public Table<HelpPage> HelpPages { get; } = tables.Read<HelpPage>("HelpTitle");
    public Catalog<Article> Articles { get; } = tables.Read<Article>("Article", article => article.id);
    public Table<StoryModel> Stories { get; } = tables.Read<StoryModel>("Story");

    /// <summary>The missions that are steps of one row, by its id.</summary>
    public ILookup<string, Mission> MissionRows => field ??= Missions.ToLookup(mission => mission.RowId);
}

/// <summary>A line of Mission.csv.</summary>
public sealed class Mission
{
    [Inline] public MissionModel row = new();
    public Reward reward = new(GameObjectType.Gold, 0, 0);
    public string startAt = "";
    public string endAt = "";

    /// <summary>The mission that a player achieves first; 0 for none.</summary>
    public int after;

    public MissionActionType Action => row.actionType;

    public string RowId => field ??= row.MissionGroupID;

    public bool IsDaily => row.type == MissionType.Daily;

    public bool IsRunning(DateTime now) => Period.Of(startAt, endAt).HasBegunAndNotEnded(now);

    /// <summary>A quest mission that names no quests counts them all.</summary>
    public bool CountsQuest(int questId) =>
        Action == MissionActionType.Quest && (row.condition == "" || row.GetQuestIds().Contains(questId));
}

/// <summary>A line of LoginBonus.csv, with a reward for each day.</summary>
public sealed class LoginBonus
{
    [Inline] public LoginBonusModel row = new();
    public Reward[] rewards = [];

    public int Id => (int)row.id;
}

/// <summary>A line of News.csv. With a picture it is listed among the updates, without one among the notices.</summary>
public sealed class NewsItem
{
    public int id;
    public string newsContentId = "";

    /// <summary>Empty for each player's first day.</summary>
    public string publishAt = "";
    public string withdrawAt = "";
    public int displayPriority;

    /// <summary>A path in the file store, of a picture in 16:9.</summary>
    public string picture = "";
    public string titleJP = "";
    public string titleEN = "";
    public string bodyJP = "";
    public string bodyEN = "";
}

/// <summary>A line of Article.csv: where the game offers the page content/pages/articles/ID.html.</summary>
public sealed class Article
{
    public int id;
    public FunctionIdType[] screens = [];
    public int[] gachas = [];
    public int[] monsters = [];
}

/// <summary>A line of HelpCategory.csv. The help is shown in the order of its files.</summary>
public sealed class HelpChapter
{
    public int id;
    public string titleJP = "";
    public string titleEN = "";
}

/// <summary>A line of HelpTitle.csv.</summary>
public sealed class HelpPage
{
    public int categoryId;
    public string titleJP = "";
    public string titleEN = "";
    public string textJP = "";
    public string textEN = "";
}
