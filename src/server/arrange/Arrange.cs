namespace Quillmoor.Server;

/// <summary>
/// For plays and tests: sets the scene for the player who logged in last, and tells what they own. Each call is a transaction of its own.
/// A running client learns of a change with its next answer that carries the changed rows.
/// </summary>
public sealed class Arrange
{
    readonly World world;

    internal Arrange(World world) => this.world = world;

    /// <summary>Rises whenever something is stored.</summary>
    public long Writes => world.Database.RowsWritten;

    /// <summary>Null while nobody has an account.</summary>
    public Possessions? Possessions => Look(player => new Possessions(
        player.User(), [.. player.Monsters], [.. player.Stars], [.. player.Items], [.. player.EvolutionItems], [.. player.Formations],
        [.. player.SavedParties]));

    /// <summary>Null while nobody has an account.</summary>
    public Purse? Purse => Look(player => new Purse((ulong)player.Id, player.Profile.gold, player.Profile.gems.GetTotalGemCount()));

    public UserModel User => Ask(player => player.User());

    public UserMonsterModel[] Monsters => Ask(player => player.Monsters.ToArray());

    public UserStarModel[] Stars => Ask(player => player.Stars.ToArray());

    public UserItemModel[] Items => Ask(player => player.Items.ToArray());

    public UserMonsterPartyModel[] Parties => Ask(player => player.SavedParties.ToArray());

    public UserPresentModel[] WaitingPresents => Ask(player => player.PresentBox.Waiting.ToArray());

    public UserQuestProgressModel? QuestUnderWay => Ask(player => new QuestRun(player).Current);

    /// <summary>Of every quest, also in runs of events that are over.</summary>
    public int AllClears => Ask(player => player.Quests.OfAllRuns.Sum(record => record.clearCount));

    public int MatchEnergy => Ask(player => Season.Of(player).Energy.Current);

    public UserEventArenaEventModel ArenaStanding => Ask(player => Arena.Of(player).DescribeStanding());

    /// <param name="thing">"Gold", "Gem", "Item:6", "Monster:12" …</param>
    public int Count(string thing) => Ask(player => player.Belongings.Count(Reward.Parse(thing).Kind, Reward.Parse(thing).Id));

    public int Clears(int questId) => Ask(player => player.QuestLog.RecordOf(questId).clearCount);

    /// <param name="reward">As the tables write it: "Gem 3000", "Item:6 2", "Monster:12", "UserExp 50"; "Gem:99 500" are paid gems.</param>
    public void Give(string reward) => Do(player => player.Belongings.Give(Reward.Parse(reward)));

    /// <summary>Gives or takes until the player has just so much: "Gold 0".</summary>
    public void Set(string holding) => Do(player =>
    {
        var wanted = Reward.Parse(holding);
        int lacking = wanted.Amount - player.Belongings.Count(wanted.Kind, wanted.Id);
        if (lacking >= 0) player.Belongings.Give(wanted with { Amount = lacking });
        else player.Belongings.Take(wanted with { Amount = -lacking });
    });

    public UserMonsterModel GiveMonster(int monsterId, int level) => Ask(player => player.Box.Add(monsterId, level));

    public void SendPresent(string reward, TimeSpan? keeps = null) =>
        Do(player => player.PresentBox.Send(Reward.Parse(reward), new("贈りものです", "A gift for you"), keeps));

    public void FillBox(int roomLeft = 0) => Do(player =>
    {
        int commonest = player.Content.Monsters.Species.OrderBy(species => species.rarity).First().id;
        player.Belongings.Give(new Reward(GameObjectType.Monster, commonest, Math.Max(0, player.Box.Room - roomLeft)));
    });

    /// <param name="nest">As the home counts them: 0 is the world tree's, 1 to 14 are the field's.</param>
    public void LayEgg(string inside, int nest) => Do(player =>
    {
        var (type, place) = nest == 0 ? (UserEggType.HATCH_NORMAL, 0) : (UserEggType.HATCH_COUNT, nest - 1);
        player.EggField.Replace(type, place, Reward.Parse(inside));
    });

    public void SetStamina(int points) => Do(player => player.Stamina.Set(points));

    /// <summary>In this season of ranked matches; it puts the player into the ranking.</summary>
    public void SetRate(int rate) => Do(player => Place(Season.Of(player), rate));

    public void SetMatchEnergy(int points) => Do(player => Season.Of(player).Energy.Set(points));

    /// <summary>In the arena's event on show; it puts the player into the ranking.</summary>
    public void SetArenaRate(int rate) => Do(player => Place(Arena.Of(player), rate));

    public void SetArenaEnergy(int points) => Do(player => Arena.Of(player).Energy.Set(points));

    /// <summary>Gives those monsters, with all their limit breaks, and makes them the first quest party.</summary>
    /// <param name="monsters">"54@100 57@90"</param>
    public void FormQuestParty(string monsters) => Do(player =>
    {
        List<UserMonsterModel> members = [];
        foreach (var wanted in monsters.Split(' ').Select(MonsterAtLevel.Parse))
        {
            var member = player.Box.Add(wanted.MonsterId);
            member.limitOverMonsterCount = player.Content.Monsters.LimitOverOf(wanted.MonsterId).maxMonsterCount;
            player.Growth.StartAt(member, wanted.Level);
            members.Add(member);
        }
        player.Parties.Line(MonsterPartyType.Quest, number: 1, members);
    });

    /// <summary>The strongest whom the event admits become the first attack.</summary>
    public void FormArenaParty() => Do(FormArenaParty);

    /// <summary>Deals the monsters in the box out to the three parties of the first attack.</summary>
    public void FormMatchParties() => Do(FormMatchParties);

    /// <summary>That many made-up players ask for friendship, and are accepted or left waiting.</summary>
    public void AddFriends(int count, bool accepted = true) => Do(player =>
    {
        for (int added = 0; added < count; added++)
            if (new RivalFriendships(player).LetOneAsk(ago: TimeSpan.FromDays(1)) is { } asker && accepted) player.Friends.Accept(asker);
    });

    /// <summary>Adds accounts that nobody can log in to, each with three parties and a rate in this season.</summary>
    public void AddAccounts(int count, int lowestRate, int highestRate) => world.InTransaction(transaction =>
    {
        for (int added = 0; added < count; added++)
        {
            var account = transaction.AddPlayer();
            foreach (var monster in world.Content.Kit(StartingKit.New).monsters) account.Box.Add(monster.MonsterId, monster.Level);
            FormMatchParties(account);
            Season.Of(account).SetRate(account.AsPerson, world.Chance.Next(lowestRate, highestRate + 1));
        }
        return count;
    });

    /// <summary>Makes a wallet that belongs to no account and holds that token monster, and gives its private key.</summary>
    public string MakeWalletWith(int monsterId) => world.InTransaction(transaction =>
    {
        var wallet = new QuillmoorWallet();
        var holder = transaction.AddPlayer();
        holder.Profile.mainAddress = wallet.GetPublicAddress();
        holder.Box.Add(monsterId).bornAt = WireTime.Format(transaction.Now.AddDays(-1));
        new Accounts(transaction).Delete(holder);
        return wallet.PrivateKey;
    });

    /// <summary>Counts a clear, which opens what comes after it, without the quest's rewards.</summary>
    public void ClearQuest(int questId) => Do(player => player.QuestLog.CountClear(player.Content.Quests.Quests[questId]));

    /// <summary>The same for every quest of the main road that comes before that one.</summary>
    public void ClearRoadBefore(int questId) => Do(player =>
    {
        foreach (var quest in player.Content.Quests.MainRoad.TakeWhile(quest => quest.row.id != questId)) player.QuestLog.CountClear(quest);
    });

    /// <summary>From now on the database can't grow, or can again.</summary>
    public void SetDiskFull(bool isFull) => Do(_ => world.Database.Run(isFull
        // Its last pages would still take a small change, so each comes with a large one.
        ? """
            CREATE TABLE IF NOT EXISTS ballast (bytes);
            CREATE TRIGGER IF NOT EXISTS load_ballast AFTER INSERT ON answers BEGIN INSERT INTO ballast VALUES (zeroblob(10000000)); END;
            PRAGMA max_page_count = 1;
            """
        : $"PRAGMA max_page_count = {int.MaxValue}; DROP TRIGGER IF EXISTS load_ballast; DROP TABLE IF EXISTS ballast;"));

    /// <summary>The client's next call is told to log in again.</summary>
    public void LogOut() => Do(player => player.Transaction.Sessions.CloseAll(player.Id));

    /// <summary>From now on the player is matched by that rate, and no longer as a newcomer.</summary>
    internal static void Place(League league, int rate)
    {
        league.SetRate(league.Player.AsPerson, rate);
        league.RatedMatches = Matches.PlacementMatches;
    }

    internal static void FormArenaParty(Player player)
    {
        var strongest = player.Box.Residents.OrderByDescending(monster => monster.bp);
        player.Parties.Line(MonsterPartyType.EventArenaAttack1, number: 1, Arena.Of(player).Admission.Admitted(strongest));
    }

    static void FormMatchParties(Player player)
    {
        int parties = TeamRules.ThreeParties.Parties;
        var monsters = player.Box.Residents.OrderByDescending(monster => monster.bp).Index();
        foreach (var party in monsters.GroupBy(entry => entry.Index % parties + 1, entry => entry.Item))
            player.Parties.Line(MonsterPartyType.PvpAttack1, party.Key, party);
    }

    void Do(Action<Player> change) => Ask(player =>
    {
        change(player);
        return player;
    });

    internal T Ask<T>(Func<Player, T> question) => world.InTransaction(transaction => question(transaction.Admit(
        Latest(transaction) ?? throw new InvalidOperationException("Nobody has an account on this server yet."))));

    /// <summary>Leaves what has fallen due to the client's next call.</summary>
    T? Look<T>(Func<Player, T> question) where T : class =>
        world.InTransaction(transaction => Latest(transaction) is { } player ? question(transaction.Player(player)) : null);

    static long? Latest(Transaction transaction) => transaction.Sessions.LatestPlayer ?? transaction.AllPlayers.LastOrDefault()?.Id;
}

/// <summary>What a player has stored.</summary>
public sealed record Possessions(
    UserModel User, UserMonsterModel[] Monsters, UserStarModel[] Stars, UserItemModel[] Items, UserEvolutionItemModel[] EvolutionItems,
    UserFormationModel[] Formations, UserMonsterPartyModel[] Parties);

public sealed record Purse(ulong Player, int Gold, int Gems);
