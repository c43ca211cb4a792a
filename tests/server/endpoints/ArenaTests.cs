/*
 * Plays the weekly arena event through server calls made as Ann, with Ben as the friend she can
 * fight. A battle goes through Begin, which searches for an opponent, spends the energy and starts
 * the fight, and then through End, which reports the outcome under the log id that the search
 * handed out; Fight joins the two. Rates, parties and presents are kept by the server and read
 * again after the clock has moved. The events differ in which monsters may stand together, so
 * several tests wait a week or two to reach the rule they need.
 */
namespace Quillmoor.Server.Tests;

public sealed class ArenaTests : TwoPlayerTest
{
    const int Kogari = 7, Kogaribi = 8, Umipo = 4, Inabi = 122, Inabikari = 123, Lamptake = 132;
    const int FestivalTea = 5;
    const ulong FirstBattleMission = 295, FirstMatchMission = 221;

    // Lantern Night is on at the start; the Little Ones' Cup and the Magic Show follow a week apart.
    static readonly DateTimeOffset Closes = new(2030, 1, 5, 3, 0, 0, TimeSpan.Zero);
    static readonly TimeSpan Week = TimeSpan.FromDays(7);

    /// <summary>
    /// xUnit builds a new instance for each test, so no test has to form this party itself.
    /// </summary>
    public ArenaTests() => Player.FormArenaParty();

    /// <summary>
    /// Read anew at each use, so after a week's wait the helpers address the event then running. A
    /// test that compares with an earlier event has to keep its id.
    /// </summary>
    int EventId => Player.ArenaStanding.pvpBattleEventId;

    /// <summary>
    /// The first win of a streak brings no bonus, the second 3, the third 6. The loss sets the
    /// count back to 0, so the fifth fight counts as a first win again.
    /// </summary>
    [Fact]
    public void A_streak_adds_to_the_rate_from_the_second_win_and_a_loss_ends_it()
    {
        // Fight changes rate, streak and energy, so the results are stored with ToList; a lazy
        // query would fight all five battles again at each use below.
        var results = new[] { true, true, true, false, true }.Select(Fight).ToList();

        Assert.Equal([0, 3, 6, 0, 0], results.Select(end => end.winStreakRateBonus));
        Assert.Equal([1, 2, 3, 0, 1], results.Select(end => end.userPvpBattleEvent?.winStreakCount));
        // rateDiff leaves the streak bonus out, so both are added to the starting 1000.
        Assert.Equal(1000 + results.Sum(end => end.rateDiff + end.winStreakRateBonus), Player.ArenaStanding.rate);
        // In the log, diffRate already includes the bonus: its sum alone equals the whole change.
        Assert.Equal(Player.ArenaStanding.rate - 1000, Get<GetBattleEventLogResponse>("getBattleEventLog", "&isAttack=1")
            .userPvpBattleEventLogList.Sum(match => match.diffRate));
        // The event keeps a rate of its own; the one of the ordinary season must not move with it.
        Assert.Equal(1000, Top(Ann).userPvpBattleSeasons[0].rate);
        CollectMission(FirstBattleMission);
        CollectMission(FirstMatchMission);

        // Five fights have used up the energy, so the next search is refused until the tea brings
        // back 3.
        AssertRefused(ServerErrorCode.NotEnoughPvpEnergy, () => Search());
        Player.Give($"Item:{FestivalTea} 1");
        Assert.Equal(3, Use(FestivalTea, target: (ulong)ArenaPotionType.EventArena).userPvpBattleEvents[0].currentEnergy);
    }

    [Fact]
    public void A_battle_that_was_left_is_in_the_log_with_what_it_has_cost()
    {
        // None of these battles is ended, and each one raises the count as soon as it has begun.
        for (int time = 1; time <= 4; time++)
        {
            Begin();
            Assert.Equal(time, Get<EventArenaGetTaskKillInfoResponse>("getTaskKillInfo").taskKillCount);
        }

        var log = Get<GetBattleEventLogResponse>("getBattleEventLog", "&isAttack=1").userPvpBattleEventLogList;
        Assert.All(log, battle => Assert.Equal(BattleSeasonLogModel.Cancelled, battle.result));
        // The four battles cost 50 together, all of it borne by one. Sorting makes the check
        // independent of the log's order, so it does not tell which one.
        Assert.Equal([0, 0, 0, -50], log.Select(battle => battle.diffRate).OrderDescending());
    }

    [Fact]
    public void Owning_bonus_monsters_raises_the_gain_and_the_chances_once_for_each_group()
    {
        // Read before the bonus monsters are given, as the base for the factor of 1.4 below.
        int listed = Get<EventArenaGetRewardInfoResponse>("getRewardInfo").allRewardData[0].specialDropList[0].dropPpb;
        foreach (int species in new[] { Inabi, Inabikari, Lamptake }) Player.GiveMonster(species, 1);

        var match = Begin();
        // The plain gain comes from the server's own formula, with Ann's starting 1000 and the
        // rate of the opponent she drew. It is her first fight, so no streak enters into it.
        int stake = RateChange.Of(1000, match.userPvpBattleEvent?.rate ?? 0, attackerWon: true).Attacker;
        var win = End(match, won: true);
        // A stake of 15, for example, would have to become 18.
        Assert.Equal(Math.Round(stake * 1.2), win.rateDiff);
        // Precision 0 compares whole numbers, which absorbs what floating point leaves over from
        // the multiplication.
        Assert.Equal(listed * 1.4, win.specialDropList[0].dropPpb, precision: 0);
    }

    /// <summary>
    /// The first value picks the event by weeks from the start. One pair can change sides: Kogari
    /// with Inabi is admitted in week 0 and refused in week 1, Kogari with Kogaribi the other way
    /// round.
    /// </summary>
    [Theory]
    [InlineData(0, Kogari, Inabi, true)]
    [InlineData(0, Kogari, Umipo, false)]
    [InlineData(0, Kogari, Kogaribi, false)]
    [InlineData(1, Kogari, Kogaribi, true)]
    [InlineData(1, Kogari, Inabi, false)]
    [InlineData(2, Umipo, Inabikari, true)]
    [InlineData(2, Umipo, Kogari, false)]
    public void Each_event_admits_other_parties(int weeks, int first, int second, bool isAdmitted)
    {
        BothWait(weeks * Week);
        var (one, two) = (Player.GiveMonster(first, 1).id, Player.GiveMonster(second, 1).id);
        if (isAdmitted) SaveParty(MonsterPartyType.EventArenaAttack1, one, two);
        else AssertRefused(RefusalCode.ArenaRuleBroken, () => SaveParty(MonsterPartyType.EventArenaAttack1, one, two));

        // Taken after the wait, so these are the rules of the event just reached. The opponents
        // that are offered have to keep them as well.
        var rules = Server.Content.Arena.Present.Teams;
        if (isAdmitted) Assert.All(Search().userMonsters, foe => Assert.True(rules.Allows(Server.Content.Monsters.Species[foe.monsterId])));
    }

    [Fact]
    public void Whoever_a_new_event_or_a_new_form_bars_leaves_the_parties()
    {
        BothWait(Week);
        var grown = Player.GiveMonster(Kogaribi, 1);
        ulong umipo = Player.GiveMonster(Umipo, 1).id, kogari = Player.GiveMonster(Kogari, 1).id;
        Player.Give($"Star:{Server.Content.Monsters.Stars.First(kind => Server.Content.Monsters.Fits(kind, Kogari)).id}");
        // The star just given is the last in the list.
        ulong star = Player.Stars[^1].id;
        SaveParty(new()
        {
            partyType = MonsterPartyType.EventArenaAttack1,
            partyNumber = 1,
            formationId = 1,
            userMonsterId1 = kogari,
            equippedUserStarEvolutionMonsterId1 = star,
            userMonsterId2 = umipo,
        });
        SaveParty(MonsterPartyType.EventArenaDefense, grown.id);
        foreach (var item in Server.Content.Items.EvolutionItems) Player.Give($"EvolutionItem:{item.id} 20");

        var evolution = new MonsterEvolutionRequest { targetUserMonsterId = grown.id, evolutionId = Kogaribi };
        // This event admits Kogaribi but not its next form, so the evolution itself empties the
        // slot and the reply reports it.
        Assert.True(Ann.Post<MonsterEvolutionResponse>("/monster/evolve", evolution).isExcludedMonster);
        Assert.Equal([0, 0, 0, 0, 0], Members(MonsterPartyType.EventArenaDefense));

        // The next event bars it, whether or not the player looks in at the arena. So its new form is not to blame.
        BothWait(Week);
        evolution = new() { targetUserMonsterId = kogari, evolutionId = Kogari };
        Assert.False(Ann.Post<MonsterEvolutionResponse>("/monster/evolve", evolution).isExcludedMonster);
        // The barred monster's slot turns to 0 and Umipo stays second; nobody moves up. The star
        // leaves with its wearer, and the party can still search with the gap in it.
        Assert.Equal([0, umipo, 0, 0, 0], Members(MonsterPartyType.EventArenaAttack1));
        Assert.DoesNotContain(star, Player.Parties.SelectMany(party => party.equippedUserStarEvolutionMonsterIds));
        Assert.NotEmpty(Search().userId);
    }

    [Fact]
    public void Who_evolves_out_of_a_party_hears_of_it_before_and_nobody_else_leaves()
    {
        const int Hoshimochi = 147, Tsukimi = 73, IntoTsukimisLine = 148;
        BothWait(2 * Week);
        ulong evolving = Player.GiveMonster(Hoshimochi, 1).id, other = Player.GiveMonster(Tsukimi, 1).id;
        foreach (var item in Server.Content.Items.EvolutionItems) Player.Give($"EvolutionItem:{item.id} 20");
        // Changes the loaded content in place, so that the level does not stand in the way of the
        // evolution.
        Server.Content.Monsters.Evolutions[IntoTsukimisLine].needMaxLevel = 0;

        // Alone, the monster can change its line without breaking a rule. Beside Tsukimi it would
        // clash, so the same question gets another answer once the attack party is saved.
        SaveParty(MonsterPartyType.EventArenaDefense, evolving);
        Assert.False(WouldLeave());
        SaveParty(MonsterPartyType.EventArenaAttack1, evolving, other);
        Assert.True(WouldLeave());

        var evolution = new MonsterEvolutionRequest { targetUserMonsterId = evolving, evolutionId = IntoTsukimisLine };
        Assert.True(Ann.Post<MonsterEvolutionResponse>("/monster/evolve", evolution).isExcludedMonster);
        Assert.Equal([0, other, 0, 0, 0], Members(MonsterPartyType.EventArenaAttack1));
        // The user monster keeps its id when it evolves, so the defence party, where nothing
        // clashes, still holds it.
        Assert.Equal([evolving, 0, 0, 0, 0], Members(MonsterPartyType.EventArenaDefense));

        bool WouldLeave() => Ann.Get<GetEvolutionServerCountResponse>(
            $"/monster/getEvolutionServerCount?evolutionId={IntoTsukimisLine}&targetUserMonsterId={evolving}").isExcludedMonster;
    }

    [Fact]
    public void A_friend_without_a_party_for_the_event_is_not_found()
    {
        Ask(Ann, CodeOf(Ben));
        Ask(Ben, CodeOf(Ann));
        string ben = Get<EventArenaFriendListResponse>("getFriendList").friendList[0].id;
        // An opponent who cannot be fought shows as an empty userId, not as a refusal.
        Assert.Empty(Search(EventArenaBattleType.FRIEND, ben).userId);

        ArrangeForBen(arrange => arrange.FormArenaParty());
        var end = End(Begin(EventArenaBattleType.FRIEND, ben), won: true);
        // Even a won battle against a friend moves no rate, gives no reward and leaves the energy
        // at its full 5.
        Assert.True(end is { rateDiff: 0, winStreakRateBonus: 0, rewardItems: [], userPvpBattleEvent.currentEnergy: 5 });
    }

    [Fact]
    public void A_friend_who_stays_away_defends_with_those_whom_the_new_event_admits()
    {
        Ask(Ann, CodeOf(Ben));
        Ask(Ben, CodeOf(Ann));
        ulong kogari = 0, inabi = 0;
        ArrangeForBen(arrange => (kogari, inabi) = (arrange.GiveMonster(Kogari, 1).id, arrange.GiveMonster(Inabi, 1).id));
        // The pair is admitted now but not in the next event, so one of the two will have to give
        // way.
        Ben.Post<MonsterPartySaveResponse>("/monsterParty/save", new UserMonsterPartyModel
        {
            partyType = MonsterPartyType.EventArenaDefense,
            partyNumber = 1,
            formationId = 1,
            userMonsterId1 = inabi,
            userMonsterId2 = kogari,
        });

        // Only Ann logs in after the change; Ben's party must fit the new event without any act of
        // his.
        Clock.Advance(Week);
        Ann.LogIn(PrivateKey);
        SaveParty(MonsterPartyType.EventArenaAttack1, Player.GiveMonster(Kogaribi, 1).id);
        var ben = Get<EventArenaFriendListResponse>("getFriendList").friendList[0];
        Assert.Equal([Kogari], ben.partyList[^1].partyMonsterIdList.Where(id => id != 0));
        Assert.Equal([Kogari], Search(EventArenaBattleType.FRIEND, ben.id).userMonsters.Select(foe => foe.monsterId));
    }

    [Fact]
    public void An_event_closes_pays_its_prize_once_and_gives_way_to_the_next()
    {
        Assert.Equal((int)EventArenaOpening.Enable, Town().eventArenaOpenFlag);
        Fight(won: true);
        // Stops 30 seconds before the close, so the two minutes waited after Begin end 90 seconds
        // past it, with the battle still unfinished.
        BothWait(Closes - Clock.GetUtcNow() - TimeSpan.FromSeconds(30));
        int eventId = EventId;
        var late = Begin();
        int rate = Player.ArenaStanding.rate, gold = Player.Count("Gold"), presents = Player.WaitingPresents.Length;

        Wait(TimeSpan.FromMinutes(2));
        // A win is reported, but the late battle is turned into a loss that neither costs nor
        // earns anything.
        Assert.True(End(late, won: true) is { isForceLose: true, rateDiff: 0, winStreakRateBonus: 0, rewardItems: [] });
        Assert.Equal((rate, gold), (Player.ArenaStanding.rate, Player.Count("Gold")));
        Assert.Equal((int)EventArenaOpening.End, Town().eventArenaOpenFlag);
        AssertRefused(ServerErrorCode.PvpPeriodOver, () => Search());

        BothWait(TimeSpan.FromHours(6));
        // The next event is announced with its period but not yet open, so a search is still
        // refused.
        Assert.True(Town() is { eventArenaOpenFlag: (int)EventArenaOpening.Ready, eventArenaPeriod: not "" });
        Assert.True(ArenaTop().userPvpBattleEvents[0] is { rankOrder: 0, winStreakCount: 0 } next && next.pvpBattleEventId != eventId);
        Assert.Equal(presents + 2, Player.WaitingPresents.Length);
        AssertRefused(ServerErrorCode.PvpPeriodOver, () => Search());
    }

    ulong[] Members(MonsterPartyType type) => Player.Parties.Single(party => party.partyType == type).userMonsterIds;

    EventArenaShowTopResponse ArenaTop() => Ann.Post<EventArenaShowTopResponse>("/pvpBattleEvent/showTop");

    T Get<T>(string call, string more = "") where T : class, new() =>
        Ann.Get<T>($"/pvpBattleEvent/{call}?pvpBattleEventId={EventId}{more}");

    EventArenaBattleMatchingResponse Search(EventArenaBattleType type = EventArenaBattleType.RATE, string friend = "") =>
        Ann.Post<EventArenaBattleMatchingResponse>(
            "/pvpBattleEvent/searchBattleTargets",
            new EventArenaBattleMatchingRequest { pvpBattleEventId = EventId, battleType = type, targetUserId = friend });

    /// <summary>
    /// The order matters: the search supplies the log id and opponent that the next two calls name,
    /// and End needs the same match again.
    /// </summary>
    EventArenaBattleMatchingResponse Begin(EventArenaBattleType type = EventArenaBattleType.RATE, string friend = "")
    {
        var match = Search(type, friend);
        Ann.Post<object>(
            "/pvpBattleEvent/consumePvpStamina",
            new EventArenaConsumeStaminaRequest
            {
                pvpBattleEventId = EventId,
                userPvpBattleLogId = match.userPvpBattleLogId,
                targetUserId = match.userId,
            });
        Ann.Post<object>(
            "/pvpBattleEvent/startBattle",
            new EventArenaStartBattleRequest
            {
                pvpBattleEventId = EventId,
                attackPartyType = MonsterPartyType.EventArenaAttack1,
                targetUserId = match.userId,
            });
        return match;
    }

    /// <summary>
    /// The sealed text starts with the log id, then 1 for a win or 2 for a loss.
    /// </summary>
    EventArenaEndBattleResponse End(EventArenaBattleMatchingResponse match, bool won) => Ann.Post<EventArenaEndBattleResponse>(
        "/pvpBattleEvent/endBattle",
        new EventArenaEndBattleRequest
        {
            result = Seal($"{match.userPvpBattleLogId}:{(won ? 1 : 2)}:400:30"),
            targetUserId = match.userId,
        });

    EventArenaEndBattleResponse Fight(bool won) => End(Begin(), won);
}
