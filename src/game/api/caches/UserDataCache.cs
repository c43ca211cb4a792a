namespace Quillmoor.Api;

/// <summary>The player and what the player owns. A getter that returns a list gives the live one; an array is a copy.</summary>
public sealed partial class UserDataCache
{
    readonly List<UserItemModel> items = [];
    readonly List<UserEvolutionItemModel> evolutionItems = [];
    readonly List<UserMissionModel> missions = [];
    string fcmRegistrationToken = "";
    EvolutionItemRankingListModel ownRankingPage = new();
    readonly ParsedTime ownRankingDay = new();

    public UserModel User { get; } = new();

    /// <summary>Counts the answers that have brought the player's record, or only the purse.</summary>
    public int TimesTold { get; private set; }

    public MonsterBoxExpansionInfoModel MonsterBox { get; } = new();

    /// <summary>Not if that call has been refused so far.</summary>
    public bool KnowsMonsterBoxSize => MonsterBox.GetMonsterBoxCount() > 0;

    /// <summary>68 / 200, or only 68 while the size is unknown.</summary>
    public string MonsterBoxUse => KnowsMonsterBoxSize
        ? $"{User.monsterCountInMonsterBox} / {MonsterBox.GetMonsterBoxCount()}"
        : $"{User.monsterCountInMonsterBox}";

    /// <summary>What has come out of eggs at home in the last seconds, and the server has not heard of yet.</summary>
    public (int Gold, int Monsters) JustHatched { get; set; }

    /// <summary>With what has just hatched, as the player has seen it.</summary>
    public int GoldWithHatched => User.gold + JustHatched.Gold;

    /// <summary>With those who have just hatched, for whom the server keeps the room.</summary>
    public int MonstersWithHatched => User.monsterCountInMonsterBox + JustHatched.Monsters;

    public bool IsMonsterBoxFull => IsTooMuchForMonsterBox(MonstersWithHatched + 1);

    public List<UserDungeonModel> UserDungeons { get; } = [];
    public EvolutionItemRankingModel? OwnRanking { get; set; }
    public bool ComebackFlag { get; private set; }

    /// <summary>Whether the server asked for this player's replays when the last battle started.</summary>
    public bool IsSystemConfigRecordUser { get; set; }

    /// <summary>The login rewards of which the player has read, by day and series.</summary>
    public HashSet<(int Day, ulong Series)> BonusesRead { get; } = [];

    /// <summary>Not while the box's size is unknown: then the server decides.</summary>
    public bool IsTooMuchForMonsterBox(int monsterCount) => KnowsMonsterBoxSize && monsterCount > MonsterBox.GetMonsterBoxCount();

    public void UpdateUser(UserModel? user)
    {
        if (user is null) return;
        Caches.Master.UpdatePlayerRank(user.playerRanks);
        User.Update(user);
        NoteChange();
    }

    /// <summary>Takes only the purse and the count of the box: the rest of the record is empty.</summary>
    public void UpdatePurse(UserModel? payer)
    {
        if (payer is null) return;
        User.gold = payer.gold;
        User.monsterCountInMonsterBox = payer.monsterCountInMonsterBox;
        UpdateGem(payer.gem);
    }

    public void UpdateUserLangType(int langType) => User.langType = langType;

    public void UpdateGem(GemModel? gem)
    {
        if (gem is null) return;
        User.gem.Update(gem);
        NoteChange();
    }

    public void UpdateComebackFlag(bool flag)
    {
        ComebackFlag = flag;

        // Every player may use auto-play, whatever the flag says.
        ShellServices.AutoPlay?.Allow();
    }

    public string GetFcmRegistrationToken() => fcmRegistrationToken;
    public void UpdateFcmRegistrationToken(string token) => fcmRegistrationToken = token;

    /// <summary>0 without a place, which nobody has as a day begins.</summary>
    public int GetOwnRanking() =>
        ownRankingDay.Of(ownRankingPage.date) is { } day && GameDay.Of(day) < GameDay.Of(Time.UtcNow) ? 0 : OwnRanking?.ranking ?? 0;

    /// <summary>Keeps the player's own row, if the page has it. A look back at an earlier day leaves today's place alone.</summary>
    public void UpdateOwnRanking(EvolutionItemRankingListModel page)
    {
        if (Array.Find(page.userRankings, row => row.isOwn) is not { } own) return;
        bool isSameRanking = page.evolutionItemId == ownRankingPage.evolutionItemId;
        if (isSameRanking && WireTime.Parse(page.date) < WireTime.Parse(ownRankingPage.date)) return;
        ownRankingPage = page;
        OwnRanking = own;
    }

    [UnusedByGame] public UserItemModel? GetUserItem(int id) => items.Find(item => item.id == id);
    public UserItemModel? GetUserItemByItemId(int itemId) => items.Find(item => item.itemId == itemId);
    [UnusedByGame] public UserItemModel[] GetUserItems() => [.. items];

    /// <summary>Until the town has told them, only those are known that have come with other answers.</summary>
    public bool KnowsAllItems { get; private set; }

    /// <summary>Takes the whole list. What is missing there has been used up, perhaps on another device.</summary>
    public void SetUserItems(UserItemModel[] received)
    {
        items.RemoveAll(item => !received.Any(row => row.id == item.id));
        UpdateUserItems(received);
        KnowsAllItems = true;
    }

    public void UpdateUserItems(UserItemModel[] received)
    {
        foreach (var item in received)
        {
            if (item.amount == 0) items.RemoveAll(held => held.id == item.id);
            else items.Merge(item, row => row.id);
        }
    }

    /// <summary>Whether the player has the item that acts on eggs.</summary>
    public bool GetHasRaremonEggItem() =>
        Caches.Master.FindEggItem() is { } eggItem && GetUserItemByItemId(eggItem.id) is { amount: > 0 };

    public UserEvolutionItemModel? GetUserEvolutionItem(int id) => evolutionItems.Find(item => item.evolutionItemId == id);
    public int GetUserEvolutionItemAmount(int id) => GetUserEvolutionItem(id)?.amount ?? 0;

    /// <summary>Takes the whole list, as <see cref="SetUserItems"/> does.</summary>
    public void SetUserEvolutionItems(UserEvolutionItemModel[] received)
    {
        evolutionItems.RemoveAll(item => !received.Any(row => row.evolutionItemId == item.evolutionItemId));
        UpdateUserEvolutionItems(received);
    }

    public void UpdateUserEvolutionItems(UserEvolutionItemModel[] received) => received.ForEach(UpdateUserEvolutionItem);

    public void UpdateUserEvolutionItem(UserEvolutionItemModel? item)
    {
        if (item is { amount: 0 }) evolutionItems.RemoveAll(held => held.evolutionItemId == item.evolutionItemId);
        else evolutionItems.Merge(item, row => row.evolutionItemId);
    }

    /// <summary>Another one as soon as the player has more or less of anything that prices are paid in.</summary>
    public int GetPurseHash()
    {
        var hash = new HashCode();
        hash.Add((User.gold, User.gem.freeGemCount, User.gem.GetPaidGemCount(), User.monsterCountInMonsterBox));
        items.ForEach(item => hash.Add((item.itemId, item.amount)));
        evolutionItems.ForEach(item => hash.Add((item.evolutionItemId, item.amount)));
        return hash.ToHashCode();
    }

    public UserMissionModel? GetUserMission(int missionId) => missions.Find(mission => mission.missionId == missionId);
    public List<UserMissionModel> GetUserMissions() => missions;
    public void UpdateUserMissions(UserMissionModel[] received) => received.ForEach(UpdateUserMission);
    public void UpdateUserMission(UserMissionModel? mission) => missions.Merge(mission, row => row.missionId);

    public void UpdateUserDungeons(UserDungeonModel[] received) => received.ForEach(UpdateUserDungeon);
    public void UpdateUserDungeon(UserDungeonModel dungeon) => UserDungeons.Merge(dungeon, row => row.dungeonId);

    void NoteChange()
    {
        TimesTold++;
        CacheEvents.Instance.UserChanged.SafeInvoke();
    }
}
