namespace Quillmoor.Server;

/// <summary>One battle of a simulated player's.</summary>
/// <param name="Played">Their whole time of play when it ended.</param>
/// <param name="Team">Who set out.</param>
public sealed record Outing(TimeSpan Played, int Day, Quest Quest, Team Team, bool IsWin, bool IsFirstClear);

/// <summary>
/// A new player on a server of their own, who walks the main road by the server's rules, without screens or wire.
/// They keep to the road: what events, matches and rankings give would only speed them up.
/// </summary>
public sealed class SimulatedPlayer : IDisposable
{
    const int TrialsOfAFormation = 2;

    static readonly DateTimeOffset Arrival = new(2030, 1, 1, 8, 0, 0, TimeSpan.Zero);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quillmoor-");
    readonly PlayClock clock = new(Arrival);
    readonly List<Outing> outings = [];
    readonly List<int> drawn = [];
    readonly PlayStyle style;
    readonly IReferee referee;
    readonly World world;
    readonly Route route;
    readonly long id;
    DateTimeOffset nestsFullAt;
    int dayOfLastAdvance;

    /// <param name="readOnlyFolder">Holds content/.</param>
    public SimulatedPlayer(PlayStyle style, int seed, IReferee referee, string readOnlyFolder)
    {
        this.style = style;
        this.referee = referee;
        var settings = new ServerSettings(folder.FullName, readOnlyFolder, clock, seed);
        world = new World(settings, address: "", GameContent.Prepare(settings));
        world.Database.Run("PRAGMA synchronous = OFF");
        if (style.IsUnlucky) world.Content.Gachas.KeepLowestRarities(except: EggField.FieldLottery);
        route = new Route(world.Content.Quests, style);
        var kit = world.Content.Kit(StartingKit.New);
        id = world.InTransaction(transaction => new Accounts(transaction).Create("Ann", address: "ann", kit).Id);
        Visit(TakeTheTour);
    }

    public IReadOnlyList<Outing> Outings => outings;

    /// <summary>The species that gachas and tickets have given.</summary>
    public IReadOnlyList<int> Drawn => drawn;

    public bool IsAtTheEnd => route.IsAtTheEnd;

    /// <summary>Plays until the road ends, that much has been played in all, or so many days have brought no new quest.</summary>
    public void Walk(TimeSpan until, int patience)
    {
        while (!route.IsAtTheEnd && clock.Played < until && clock.Day - dayOfLastAdvance < patience) PlayOn();
    }

    /// <summary>Plays for so many days more, on and beyond the road, and answers with the party that they have then.</summary>
    public Team Stay(int days)
    {
        for (int end = clock.Day + days; clock.Day < end;) PlayOn();
        return Visit(player => Copy(new Roster(player, style).Team));
    }

    /// <summary>Fights rated matches in the season, and answers which of them were won.</summary>
    public bool[] FightMatches(int count) => Fight(count, contender => contender.WinsInTheSeason());

    /// <summary>The same in the arena, once that event is on and they have a monster for it. Until then they only hatch eggs.</summary>
    public bool[] FightInTheArena(string eventName, int count)
    {
        while (!Visit(player => new Contender(player, referee).CanEnter(eventName)))
        {
            clock.Sleep();
            Visit(player => new Chores(player, clock).Hatch());
        }
        return Fight(count, contender => contender.WinsInTheArena());
    }

    public void Dispose()
    {
        world.Dispose();
        folder.Delete(recursive: true);
    }

    T Visit<T>(Func<Player, T> work) => world.InTransaction(transaction => work(transaction.Admit(id)));

    void Visit(Action<Player> work) => Visit(player =>
    {
        work(player);
        return player;
    });

    bool[] Fight(int matches, Func<Contender, bool> wins) =>
        [.. Enumerable.Range(0, matches).Select(_ => Visit(player => wins(new Contender(player, referee))))];

    void PlayOn()
    {
        if (clock.GetUtcNow() >= nestsFullAt) Visit(LookInAtHome);
        if (!Visit(TrySetOut) || clock.IsBedtime) clock.Sleep();
    }

    void TakeTheTour(Player player)
    {
        var chores = new Chores(player, clock);
        chores.Hatch();
        TrySetOut(player);
        chores.Collect();
        chores.Draw(TourGoals.GachaId, draws: 1);
        drawn.AddRange(chores.Drawn);
        clock.Spend(ScreenTime.Tour);
    }

    void LookInAtHome(Player player)
    {
        var chores = new Chores(player, clock);
        var roster = new Roster(player, style);
        new LoginBonuses(player).Receive(GameDay.Of(player.Now));
        chores.Hatch();
        chores.Collect();
        chores.OpenPresents();
        chores.RingBells();
        if (style.Draws) chores.DrawWhatIsAffordable();
        roster.Choose();
        if (style.Raises) Raise(new Trainer(player, roster, clock), chores, roster);
        else chores.Trade(roster.Spare, wantsItems: false);
        roster.Choose();

        drawn.AddRange(chores.Drawn);
        nestsFullAt = clock.GetUtcNow().AddSeconds(EggField.SecondsBetweenPlainEggs);
    }

    static void Raise(Trainer trainer, Chores chores, Roster roster)
    {
        trainer.Evolve();
        trainer.MakeAStar();
        trainer.FeedKin();
        trainer.FeedStars();
        chores.Trade(roster.Spare.Where(monster => monster.totalExp == 0), wantsItems: true);
        trainer.UpgradeFormation();
        chores.SpendSpareGold();
        trainer.FeedTheRest();
        trainer.UseItems();
    }

    /// <returns>False if the stamina has run out.</returns>
    bool TrySetOut(Player player)
    {
        var roster = new Roster(player, style);
        var team = Copy(roster.Team);
        int power = team.ShownPower(world.Content.Monsters);
        var quest = route.Next(power, style.Raises ? new Trainer(player, roster, clock).Lacking : []);
        if (!new Chores(player, clock).GatherStamina(quest.row.needEnergy)) return false;

        var run = new QuestRun(player);
        int rareWaveId = run.Start(quest, roster.Party).rareWaveId;
        var bout = referee.Fight(team, world.Content.Quests, quest, rareWaveId, world.Chance.Next(), style.IsCareful);
        run.Drop();
        if (bout.IsWin) new QuestPayment(player, quest, roster.Party).Pay();
        else roster.Party.formationId = BestFormation(team, quest);
        clock.Spend(TimeFor(quest, bout));

        bool isFirstClear = route.Note(quest, bout, power);
        if (isFirstClear) dayOfLastAdvance = clock.Day;
        outings.Add(new Outing(clock.Played, clock.Day, quest, team, bout.IsWin, isFirstClear));
        return true;
    }

    /// <summary>A new quest is watched, and each skill decided. Further tries are skipped, and practice is left to Repeat.</summary>
    double TimeFor(Quest quest, QuestBout bout)
    {
        Outing[] earlier = [.. outings.Where(outing => outing.Quest == quest)];
        if (Array.Exists(earlier, outing => outing.IsWin))
            return ScreenTime.RepeatedBattle + (outings[^1].Quest == quest ? 0 : ScreenTime.AroundABattle);
        bool watches = style.Watches && earlier.Length == 0;
        return ScreenTime.AroundABattle + (watches ? bout.Actions * ScreenTime.Action : ScreenTime.SkippedBattle);
    }

    /// <summary>What a player learns from watching a defeat is stood in for by a few battles that take no time.</summary>
    int BestFormation(Team team, Quest quest) => team.Formations
        .OrderBy(formation => Enumerable.Range(0, TrialsOfAFormation)
            .Select(_ => referee.Fight(team.In(formation), world.Content.Quests, quest, rareWaveId: 0, world.Chance.Next(), style.IsCareful))
            .Sum(Losses))
        .ThenByDescending(formation => formation.formationId == team.Parties[0].formationId)
        .First().formationId;

    // Whoever runs out of turns has lost, though nobody may have fallen: a sturdier formation would only be slower.
    static int Losses(QuestBout bout) => bout.IsWin ? bout.Fallen : PartyLineup.MonsterNumber;

    // The rows go on growing after the battle.
    static Team Copy(Team team) => team with
    {
        Parties = Array.ConvertAll(team.Parties, WireJson.Copy),
        Formations = Array.ConvertAll(team.Formations, WireJson.Copy),
        Monsters = Array.ConvertAll(team.Monsters, WireJson.Copy),
        Stars = Array.ConvertAll(team.Stars, WireJson.Copy),
    };
}
