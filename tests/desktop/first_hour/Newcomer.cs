/*
 * Plays the game as a client of a real local server, with a clock that moves only when the code
 * advances it. Play makes the first visit with TakeTheTour, then alternates between LookInAtHome,
 * when the nests are due, and Take, which fights one quest. Battles are not fought on the server:
 * Sparring decides them here, and only a win is reported. Each action adds the time it would take
 * on the screen, so the order of calls also decides what is hatched, refilled or affordable later.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>One quest of a newcomer's. The chance is that of this party winning it.</summary>
sealed record Outing(int Minute, int Quest, string Party, double Chance, bool IsWin, bool IsFirstClear, int Stamina, TimeSpan Waited);

/// <summary>
/// A new player on a real server, without the screens: hatches and claims what there is, sends the best five on the next quest,
/// and after each defeat goes one quest further back to grow.
/// </summary>
sealed class Newcomer : IDisposable
{
    /// <summary>
    /// ForgivenLevels is added to the level when a gacha lover rates a monster. A species of 100 BP
    /// at level 1 gets 100 * 16 = 1600 and beats one of 60 BP at level 10 with 60 * 25 = 1500.
    /// </summary>
    const int Nests = 14, PartySize = 5, Trials = 40, ForgivenLevels = 15;
    const int FirstGacha = 10000, UsualGacha = 1, GemsForADraw = 100;

    // What things take on the screen.
    static readonly TimeSpan Tour = TimeSpan.FromMinutes(4), AroundAQuest = TimeSpan.FromSeconds(35), Move = TimeSpan.FromSeconds(0.8);
    static readonly TimeSpan Tap = TimeSpan.FromSeconds(1), Show = TimeSpan.FromSeconds(5), NestsRefill = TimeSpan.FromMinutes(3);
    static readonly DateTimeOffset Arrival = new(2030, 1, 1, 8, 0, 0, TimeSpan.Zero);

    readonly TemporaryFolder folder = new();
    readonly ManualClock clock = new(Arrival);
    readonly LocalServer server;
    readonly PlainClient client;
    readonly RsaPublicKey serverKey;
    readonly Sparring sparring;
    readonly bool likesTheGacha;
    int nextSeed, eggsHatched;
    TimeSpan nestsFullAt;

    /// <summary>
    /// Each battle uses up one seed. Seed 1 starts at 100,000 and seed 2 at 200,000, and at 40
    /// trials per outing the ranges meet only after 2500 outings.
    /// </summary>
    public Newcomer(int seed, bool likesTheGacha)
    {
        (nextSeed, this.likesTheGacha) = (seed * 100_000, likesTheGacha);
        server = LocalServer.Start(new ServerSettings(folder.Path, AppContext.BaseDirectory, clock, seed));
        client = new PlainClient(server.Address);
        sparring = new Sparring(server.Content.Monsters, problem => Assert.Fail(problem));
        client.Register("Ann");
        serverKey = new RsaPublicKey(client.Setting("api_param_encrypt_public_key"));
    }

    TimeSpan Played => clock.GetUtcNow() - Arrival;

    Arrange Player => server.Player;

    int Stamina => Player.User.energy;

    public List<Outing> Play(TimeSpan span)
    {
        var tables = server.Content.Quests;
        Quest[] road = [.. tables.DungeonsOf(DungeonType.Main).SelectMany(dungeon => tables.QuestsOf(dungeon.row.id))];
        List<Outing> outings = [TakeTheTour(road[0])];
        // The index is -1 once the whole road is cleared and 0 while its first quest is not; both
        // end the loop. Otherwise it is the first quest without a clear.
        while (Played < span && Array.FindIndex(road, quest => Player.Clears(quest.row.id) == 0) is > 0 and var next)
        {
            if (Played >= nestsFullAt) LookInAtHome();
            // Counts the outings since the last win. With six outings and the last win at index 3
            // this is 6 - 1 - 3 = 2, so the next try is two quests back; a win sets it to 0 again.
            int defeats = outings.Count - 1 - outings.FindLastIndex(outing => outing.IsWin);
            outings.Add(Take(road[Math.Max(0, next - defeats)]));
        }
        return outings;
    }

    /// <summary>
    /// The server works in the folder, so it has to stop before the folder is removed.
    /// </summary>
    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    Outing TakeTheTour(Quest first)
    {
        Hatch();
        var outing = Take(first);
        ClaimMissions();
        Draw(FirstGacha, 1);
        clock.Advance(Tour);
        client.Post<LoginBonusReceiveResponse>("/loginBonus/receive");
        return outing;
    }

    void LookInAtHome()
    {
        Hatch();
        ClaimMissions();
        var presents = new PresentBoxReceivePresentRequest { userPresentIds = [.. Player.WaitingPresents.Select(present => present.id)] };
        if (presents.userPresentIds.Length > 0) Call("/presentBox/receivePresent", presents);
        // Ten draws are made at once, and only when all 1000 gems are there.
        if (likesTheGacha && Player.Count("Gem") >= 10 * GemsForADraw) Draw(UsualGacha, 10);
    }

    /// <summary>
    /// Reports a running total of hatched eggs, which grows by 14 at each visit, along with the
    /// incubated eggs that are due by now. With two of those the visit takes 14 + 2 * 5 seconds
    /// plus the tap in Call, 25 in all, and the refill is timed from its end.
    /// </summary>
    void Hatch()
    {
        var eggs = client.Post<TownGetInfoResponse>("/town/getInfo").userEggs;
        int[] ready = [.. eggs.Where(egg => WireTime.Parse(egg.endIncubateAt) <= clock.GetUtcNow()).Select(egg => (int)egg.id)];
        eggsHatched += Nests;
        Call("/worldTree/updateStatus", new WorldTreeUpdateStatusRequest { totalHatchedEggCount = eggsHatched, hatchedUserEggIds = ready });
        clock.Advance(Nests * Tap + ready.Length * Show);
        nestsFullAt = Played + NestsRefill;
    }

    void ClaimMissions()
    {
        foreach (var progress in client.Get<MissionAllUserListResponse>("/mission/getAllUserMission").userMissions)
            if (progress.status == (int)UserMissionStatus.Achieved)
                Call("/mission/receiveReward", new MissionReceiveRewardRequest { userMissionId = progress.id });
    }

    void Draw(int gachaId, int draws)
    {
        Call("/gacha/execute", new GachaExecuteRequest { gachaId = gachaId, gachaPriceId = gachaId, executeCount = draws });
        clock.Advance(draws * Show);
    }

    /// <summary>
    /// Stamina comes first, since starting the quest needs it, and the party is saved before the
    /// start request names it. A defeat is not reported to the server.
    /// </summary>
    Outing Take(Quest quest)
    {
        int questId = quest.row.id;
        var waited = GatherStamina(quest.row.needEnergy);
        MonsterAtLevel[] party = [.. LineUp().Select(monster => new MonsterAtLevel(monster.monsterId, monster.level))];
        var start = new QuestStartQuestRequest { questId = questId, userMonsterPartyId = Player.Parties[0].id };
        var run = client.Post<QuestStartQuestResponse>("/quest/startQuest", start).userQuestProgress;

        var course = Course.Of(server.Content.Quests, quest);
        // The first trial is the battle that counts. All forty together only estimate the chance:
        // 30 wins give 0.75.
        Outcome[] trials = [.. Enumerable.Range(0, Trials).Select(_ => sparring.Fight(party, course, nextSeed++))];
        clock.Advance(AroundAQuest + trials[0].Actions * Move);
        // Must be worked out before the win is reported, because after that the server already
        // counts a clear.
        bool isWin = trials[0].IsWin, isFirstClear = isWin && Player.Clears(questId) == 0;
        string summary = serverKey.EncryptParameter($"{run.id}:{(int)QuestResultType.WON}:0:0");
        if (isWin) Call("/quest/endQuest", new QuestEndQuestRequest { questId = questId, result = summary });

        string members = string.Join(' ', party.Select(member => $"{member.MonsterId}@{member.Level}"));
        double chance = (double)trials.Count(trial => trial.IsWin) / Trials;
        return new Outing((int)Played.TotalMinutes, questId, members, chance, isWin, isFirstClear, Stamina, waited);
    }

    /// <summary>Drinks what there is, the weakest first, and answers how long it had to wait for the rest.</summary>
    TimeSpan GatherStamina(int needed)
    {
        foreach (int drink in Enumerable.Range(1, 3))
            while (Stamina < needed && Player.Count($"Item:{drink}") > 0)
                Call("/item/consume", new ItemConsumeRequest { itemId = drink, amount = 1 });
        // Taken after the drinks, so that only true waiting is measured. The loop relies on the
        // server refilling energy by the same clock, which it moves a minute at a time.
        var since = Played;
        while (Stamina < needed) clock.Advance(TimeSpan.FromMinutes(1));
        return Played - since;
    }

    UserMonsterModel[] LineUp()
    {
        // Sorting comes before DistinctBy, which keeps the first of each family and so its best
        // member.
        UserMonsterModel[] five = [.. Player.Monsters.OrderByDescending(Promise).DistinctBy(FamilyOf).Take(PartySize)];
        // The two zeros fill the last places when there are only three or four families. With
        // fewer than three the indexing below would throw.
        ulong[] ids = [.. five.Select(monster => monster.id), 0, 0];
        var party = Player.Parties[0];
        (party.userMonsterId1, party.userMonsterId2, party.userMonsterId3) = (ids[0], ids[1], ids[2]);
        (party.userMonsterId4, party.userMonsterId5) = (ids[3], ids[4]);
        client.Post<MonsterPartySaveResponse>("/monsterParty/save", party);
        return five;
    }

    /// <summary>Whoever likes the gacha wants to field what it gave, and forgives a rare monster its low level.</summary>
    int Promise(UserMonsterModel monster) =>
        likesTheGacha ? server.Content.Monsters.Species[monster.monsterId].bp * (monster.level + ForgivenLevels) : monster.bp;

    /// <summary>
    /// A monster without a group forms a family of its own. The minus sign keeps its id apart from
    /// the group ids, so monster 63 becomes -63.
    /// </summary>
    int FamilyOf(UserMonsterModel monster) =>
        server.Content.Monsters.Groups.FirstOrDefault(row => row.monsterId == monster.monsterId)?.groupId ?? -monster.monsterId;

    void Call(string path, object request)
    {
        client.Post<object>(path, request);
        clock.Advance(Tap);
    }
}
