namespace Quillmoor.Server;

/// <summary>One player during one visit: what they own, and the rules that change it.</summary>
sealed class Player(Visit visit, long id)
{
    readonly List<IHoldings> opened = [];

    public long Id => id;

    /// <summary>What has been asked for so far.</summary>
    public IReadOnlyList<IHoldings> Opened => opened;

    public Visit Visit => visit;
    public World World => visit.World;
    public GameContent Content => World.Content;
    public ServerTexts Texts => World.Texts;
    public Random Chance => World.Chance;
    public DateTime Now => visit.Now;

    public Profile Profile => field ??= Open<Profile>("profile", _ => 0).FindOrAdd(0, () => MissingProfile.Make(this));

    public Holdings<UserMonsterModel> Monsters => field ??= Open<UserMonsterModel>("monster", row => (long)row.id);
    public Holdings<UserTokenMonsterModel> Tokens => field ??= Open<UserTokenMonsterModel>("token", row => (long)row.id);
    public Holdings<BondLog> BondLogs => field ??= Open<BondLog>("bond log", row => (long)row.userMonsterId);
    public Holdings<UserStarModel> Stars => field ??= Open<UserStarModel>("star", row => (long)row.id);
    public Holdings<UserMonsterBookModel> Book => field ??= Open<UserMonsterBookModel>("book", row => row.monsterId);
    public Holdings<UserItemModel> Items => field ??= Open<UserItemModel>("item", row => row.itemId);
    public Holdings<UserEvolutionItemModel> EvolutionItems =>
        field ??= Open<UserEvolutionItemModel>("evolution item", row => row.evolutionItemId);
    public Holdings<Tally> Tickets => field ??= Open<Tally>("ticket", row => row.id);
    public Holdings<UserMonsterPartyModel> SavedParties => field ??= Open<UserMonsterPartyModel>("party", row => row.id);
    public Holdings<UserMonsterPartyCopyModel> PartyLinks =>
        field ??= Open<UserMonsterPartyCopyModel>("party link", row => (long)row.partyType);
    public Holdings<UserFormationModel> Formations => field ??= Open<UserFormationModel>("formation", row => row.formationId);
    public Holdings<UserQuestProgressModel> QuestRuns => field ??= Open<UserQuestProgressModel>("quest run", row => row.id);
    public Holdings<LaidEgg> Eggs => field ??= Open<LaidEgg>("egg", row => row.id);
    public Holdings<UserPresentModel> Presents => field ??= Open<UserPresentModel>("present", row => row.id);
    public Holdings<LoginBonusRecord> LoginBonusRecords => field ??= Open<LoginBonusRecord>("login bonus", row => row.bonusId);
    public Holdings<UserNotificationModel> Notifications => field ??= Open<UserNotificationModel>("notification", row => (long)row.id);
    public Holdings<LeagueRecord> LeagueRecords => field ??= Open<LeagueRecord>("league", row => row.key);

    public RunHoldings<UserDungeonModel> Dungeons => field ??= OpenByRun<UserDungeonModel>("dungeon", row => row.dungeonId, DungeonOpensAt);
    public RunHoldings<UserQuestModel> Quests => field ??= OpenByRun<UserQuestModel>(
        "quest", row => row.questId, id => DungeonOpensAt(Content.Quests.Quests.Find(id)?.row.dungeonId ?? 0));
    public RunHoldings<MissionRecord> MissionRecords =>
        field ??= OpenByRun<MissionRecord>("mission", row => row.missionId, id => Content.Home.Missions.Find(id)?.startAt);
    public RunHoldings<GachaRecord> GachaRecords =>
        field ??= OpenByRun<GachaRecord>("gacha", row => row.gachaId, id => Content.Gachas.Gachas.Find(id)?.row.startAt);
    public RunHoldings<Tally> StepUps => field ??= OpenByRun<Tally>(
        "step-up", row => row.id, id => Content.Gachas.Gachas.FirstOrDefault(gacha => gacha.row.gachaStepupId == id)?.row.startAt);
    public RunHoldings<Tally> ExchangeUses =>
        field ??= OpenByRun<Tally>("exchange", row => row.id, id => Content.Items.Exchanges.Find(id)?.row.openAt);
    public RunHoldings<ReadMark> ReadNews =>
        field ??= OpenByRun<ReadMark>("read news", row => row.newsId, id => Content.Home.News.Find(id)?.publishAt);

    public Belongings Belongings => new(this);
    public Stamina Stamina => new(this);
    public Ranks Ranks => field ??= new Ranks(this);
    public MonsterBox Box => new(this);
    public TokenMonsters TokenMonsters => new(this);
    public Growth Growth => new(Content.Monsters);
    public Parties Parties => new(this);
    public QuestLog QuestLog => new(this);
    public EggField EggField => new(this);
    public Missions Missions => new(this);
    public PresentBox PresentBox => new(this);
    public NewsFeed News => new(this);
    public Friends Friends => new(this);
    public IPerson AsPerson => new AccountPerson(this);

    /// <summary>The one of two texts that this player reads.</summary>
    public string Reads(Bilingual text) => Reads(text.Japanese, text.English);

    public string Reads(string japanese, string english) => Profile.language == LanguageType.Ja ? japanese : english;

    /// <summary>The whole record: clients copy every field of it.</summary>
    public UserModel User() => new()
    {
        id = (ulong)id,
        name = Profile.name,
        mainWalletAddress = Profile.mainAddress,
        langType = (int)Profile.language,
        rank = Ranks.Current,
        exp = Profile.exp,
        isRankUp = Ranks.HasRisen,
        playerRanks = Ranks.Nearby(),
        energy = Stamina.Current,
        endRecoveryEnergyAt = Stamina.FullAt,
        gold = Profile.gold,
        gem = Profile.gems,
        totalHatchedEggCount = Profile.hatchedEggs,
        normalEggEndIncubateAt = EggField.TreeEggReadyAt,
        monsterCountInMonsterBox = Box.Count,
        hasNewNotification = News.HasUnread,
        hasAchievedMission = Missions.AnyToCollect,
    };

    /// <summary>The rows that this visit has changed so far.</summary>
    public ChangedUserDataListModel Changes() => new()
    {
        userMonsters = [.. Monsters.Changed],
        userItems = [.. Items.Changed],
        userEvolutionItems = [.. EvolutionItems.Changed],
        userStarEvolutionMonsters = [.. Stars.Changed],
    };

    public void Save() => opened.ForEach(holdings => holdings.Save());

    string? DungeonOpensAt(int dungeonId) => Content.Quests.Dungeons.Find(dungeonId)?.row.openAt;

    RunHoldings<TRow> OpenByRun<TRow>(string kind, Func<TRow, int> idOf, Func<int, string?> opensAt) where TRow : class =>
        new(keyOf => Open(kind, keyOf), idOf, opensAt);

    Holdings<TRow> Open<TRow>(string kind, Func<TRow, long> keyOf) where TRow : class
    {
        var holdings = new Holdings<TRow>(World, id, kind, keyOf);
        opened.Add(holdings);
        return holdings;
    }
}
