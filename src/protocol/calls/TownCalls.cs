namespace Quillmoor.Protocol;

/// <summary>Asks to fetch all that the home screen shows.</summary>
public sealed class TownGetInfoRequest : ApiRequest
{
    public int[] hatchedUserEggIds = [];
}

public sealed class TownGetInfoResponse : NewsResponse
{
    public UserModel? user;
    public UserTownModel userTown = new();
    public UserEggModel[] userEggs = [];
    public ChangedUserDataListModel? changedUserDataList;
    public MasterDataListModel masterDataList = new();
    public EggHatchResultModel[] hatchResults = [];
    public UserWorldTreeModel userWorldTree = new();
    public UserMonsterPartyModel[] userMonsterParties = [];
    public UserMonsterModel[] userMonsters = [];
    public UserMonsterBookModel[] userMonsterBooks = [];
    public UserItemModel[] userItems = [];
    public UserEvolutionItemModel[] userEvolutionItems = [];
    public bool autoQuestPlayFlag;
    public int eventArenaOpenFlag;
    public string eventArenaPeriod = "";

    /// <summary>Whether somebody has asked to be friends, and waits for an answer.</summary>
    public bool hasFriendRequest;
    public ArticleModelData? articleDatas;
}

/// <summary>The links to articles. A list that is missing has not changed.</summary>
public sealed class ArticleModelData
{
    public MonsterArticleModel[]? monsterArticle;
    public GachaArticleModel[]? gachaArticle;
    public FunctionArticleModel[]? functionArticle;
}
