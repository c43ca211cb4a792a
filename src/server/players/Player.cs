namespace Quillmoor.Server;

/// <summary>One player during one transaction: what they own, and the rules that change it.</summary>
sealed class Player(Transaction transaction, long id)
{
    readonly List<IPlayerRows> opened = [];

    public long Id => id;

    /// <summary>What has been asked for so far.</summary>
    [UnusedByGame] public IReadOnlyList<IPlayerRows> Opened => opened;

    public Transaction Transaction => transaction;
    public World World => transaction.World;
    public GameContent Content => World.Content;
    public ServerTexts Texts => World.Texts;
    public Random Chance => World.Chance;
    public DateTime Now => transaction.Now;

    public Profile Profile => field ??= Open<Profile>("profile", _ => 0).FindOrAdd(0, () => MissingProfile.Make(this));

    public PlayerRows<UserMonsterModel> Monsters => field ??= Open<UserMonsterModel>("monster", row => (long)row.id);
    public PlayerRows<UserTokenMonsterModel> Tokens => field ??= Open<UserTokenMonsterModel>("token", row => (long)row.id);
    public PlayerRows<BondLog> BondLogs => field ??= Open<BondLog>("bond log", row => (long)row.userMonsterId);
    public PlayerRows<UserStarModel> Stars => field ??= Open<UserStarModel>("star", row => (long)row.id);
    public PlayerRows<UserMonsterBookModel> Book => field ??= Open<UserMonsterBookModel>("book", row => row.monsterId);
    public PlayerRows<UserItemModel> Items => field ??= Open<UserItemModel>("item", row => row.itemId);
    public PlayerRows<UserEvolutionItemModel> EvolutionItems =>
        field ??= Open<UserEvolutionItemModel>("evolution item", row => row.evolutionItemId);
    public PlayerRows<Tally> Tickets => field ??= Open<Tally>("ticket", row => row.id);
    public PlayerRows<UserMonsterPartyModel> SavedParties => field ??= Open<UserMonsterPartyModel>("party", row => row.id);
    public PlayerRows<UserMonsterPartyCopyModel> PartyLinks =>
        field ??= Open<UserMonsterPartyCopyModel>("party link", row => (long)row.partyType);
    public PlayerRows<UserFormationModel> Formations => field ??= Open<UserFormationModel>("formation", row => row.formationId);
    public PlayerRows<UserQuestProgressModel> QuestRuns => field ??= Open<UserQuestProgressModel>("quest run", row => row.id);
    public PlayerRows<UserMonsterPartyModel> QuestParties => field ??= Open<UserMonsterPartyModel>("quest party", _ => 0);
    public PlayerRows<LaidEgg> Eggs => field ??= Open<LaidEgg>("egg", row => row.id);
    public PlayerRows<UserPresentModel> Presents => field ??= Open<UserPresentModel>("present", row => row.id);
    public PlayerRows<LoginBonusRecord> LoginBonusRecords => field ??= Open<LoginBonusRecord>("login bonus", row => row.bonusId);
    public PlayerRows<UserNotificationModel> Notifications => field ??= Open<UserNotificationModel>("notification", row => (long)row.id);
    public PlayerRows<LeagueRecord> LeagueRecords => field ??= Open<LeagueRecord>("league", row => row.key);

    public PlayerRowsByRun<UserDungeonModel> Dungeons =>
        field ??= OpenByRun<UserDungeonModel>("dungeon", row => row.dungeonId, DungeonOpensAt);
    public PlayerRowsByRun<UserQuestModel> Quests => field ??= OpenByRun<UserQuestModel>(
        "quest", row => row.questId, id => DungeonOpensAt(Content.Quests.Quests.Find(id)?.row.dungeonId ?? 0));
    public PlayerRowsByRun<MissionRecord> MissionRecords =>
        field ??= OpenByRun<MissionRecord>("mission", row => row.missionId, id => Content.Home.Missions.Find(id)?.startAt);
    public PlayerRowsByRun<GachaRecord> GachaRecords =>
        field ??= OpenByRun<GachaRecord>("gacha", row => row.gachaId, id => Content.Gachas.Gachas.Find(id)?.row.startAt);
    public PlayerRowsByRun<Tally> StepUps => field ??= OpenByRun<Tally>(
        "step-up", row => row.id, id => Content.Gachas.Gachas.FirstOrDefault(gacha => gacha.row.gachaStepupId == id)?.row.startAt);
    public PlayerRowsByRun<Tally> ExchangeUses =>
        field ??= OpenByRun<Tally>("exchange", row => row.id, id => Content.Items.Exchanges.Find(id)?.row.openAt);
    public PlayerRowsByRun<ReadMark> ReadNews =>
        field ??= OpenByRun<ReadMark>("read news", row => row.newsId, id => Content.Home.News.Find(id)?.publishAt);

    public bool IsFirstDay => GameDay.Of(Profile.joinedAt) == GameDay.Of(Now);

    public Belongings Belongings => new(this);
    public Stamina Stamina => new(this);
    // Kept, as it remembers from which rank the player has risen.
    public Ranks Ranks => field ??= new Ranks(this);
    public MonsterBox Box => new(this);
    public TokenMonsters TokenMonsters => new(this);
    public Growth Growth => new(Content.Monsters);
    public Parties Parties => new(this);
    public QuestLog QuestLog => new(this);
    public EggField EggField => new(this);
    public HatchCount HatchCount => new(this);
    public Missions Missions => new(this);
    public PresentBox PresentBox => new(this);
    public NewsFeed News => new(this);
    public Friends Friends => new(this);
    public Languages Languages => new(this);
    public IPerson AsPerson => new AccountPerson(this);

    /// <summary>The one of two texts that this player reads.</summary>
    public string Reads(Bilingual text) => Reads(text.Japanese, text.English);

    public string Reads(string japanese, string english) => Languages.Here == LanguageType.Ja ? japanese : english;

    /// <summary>The whole record: clients copy every field of it.</summary>
    public UserModel User() => new()
    {
        id = (ulong)id,
        name = Profile.name,
        mainWalletAddress = Profile.mainAddress,
        langType = (int)Languages.Here,
        rank = Ranks.Current,
        exp = Profile.exp,
        isRankUp = Ranks.HasRisen,
        playerRanks = Ranks.Nearby(),
        energy = Stamina.Current,
        endRecoveryEnergyAt = Stamina.FullAt,
        gold = Profile.gold,
        gem = Profile.gems,
        totalHatchedEggCount = HatchCount.InAll,
        normalEggEndIncubateAt = EggField.TreeEggReadyAt,
        monsterCountInMonsterBox = Box.Count,
        hasNewNotification = News.HasUnread,
        hasAchievedMission = Missions.AnyToCollect,
    };

    /// <summary>Whether a battle may still be going on, on another device than the one that asks.</summary>
    public bool IsBusyElsewhere(string device, DateTime begunAt, TimeSpan longest) =>
        device != transaction.Device && (Now - begunAt).Duration() < longest;

    /// <summary>The rows that this transaction has changed so far.</summary>
    public ChangedUserDataListModel Changes() => new()
    {
        userMonsters = [.. Monsters.Changed],
        userItems = [.. Items.Changed],
        userEvolutionItems = [.. EvolutionItems.Changed],
        userStarEvolutionMonsters = [.. Stars.Changed],
    };

    public void Save() => opened.ForEach(rows => rows.Save());

    string? DungeonOpensAt(int dungeonId) => Content.Quests.Dungeons.Find(dungeonId)?.row.openAt;

    PlayerRowsByRun<TRow> OpenByRun<TRow>(string kind, Func<TRow, int> idOf, Func<int, string?> opensAt) where TRow : class =>
        new(keyOf => Open(kind, keyOf), idOf, opensAt);

    PlayerRows<TRow> Open<TRow>(string kind, Func<TRow, long> keyOf) where TRow : class
    {
        var rows = new PlayerRows<TRow>(World, id, kind, keyOf);
        opened.Add(rows);
        return rows;
    }
}
