/*
 * Measures the early game on simulated players and battles, and asserts that averages and win
 * shares stay within bounds. FirstHours plays one journey per seed for a style and keeps the
 * result in the static Known, so tests that need the same style share it. The match tests walk
 * players of their own with SimulatedPlayer, and the party tests let Sparring fight fixed or
 * collected teams on one course. Seeds are numbered from fixed starts, so each run plays the same
 * set.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>The pace that the tables set for somebody who has just arrived. The rest of the road is for the command `road`.</summary>
[Collection("Simulations"), Trait("Pace", "Slow")]
public class FirstHourTests(ITestOutputHelper output)
{
    // So many that their average says something about the tables, and hardly anything about the dice.
    const int Players = 24;

    static readonly TimeSpan Hour = TimeSpan.FromHours(1);
    /// <summary>
    /// Shared by all tests of the class, so a test that changed a row would change the ground for
    /// the others.
    /// </summary>
    static readonly GameContent Content = GameContent.Load(Path.Combine(AppContext.BaseDirectory, "content"), DateTimeOffset.UnixEpoch);

    /// <summary>
    /// A plain dictionary will do, as xUnit runs the tests of one class one after another. It is
    /// static because each test gets a new instance.
    /// </summary>
    static readonly Dictionary<PlayStyle, Journey[]> Known = [];

    readonly Referee referee = new(new Sparring(Content.Monsters, problem => Assert.Fail(problem)));

    [Theory]
    [InlineData("sensible")]
    [InlineData("loyal")]
    [InlineData("unlucky")]
    public void A_newcomer_starts_gently_keeps_advancing_meets_real_fights_and_never_waits(string style)
    {
        var hours = FirstHours(PlayStyle.All.Single(known => known.Name == style));

        Assert.All(hours, hour =>
        {
            // Not an average: a single defeat of any player in the first dungeon fails the test.
            Assert.All(hour.Outings.Where(outing => outing.Quest.row.dungeonId == 1), outing => Assert.True(outing.IsWin));
            Assert.All(hour.Outings, outing => Assert.Equal(0, outing.Day));
        });

        // Into the fourth dungeon, but not through it.
        Assert.InRange(hours.Average(hour => hour.Cleared), QuestsUpTo(dungeonId: 3) + 2, QuestsUpTo(dungeonId: 4));
        // Summed over 24 players this allows 8 to 72 defeats, so the hour may be neither free of
        // them nor full of them.
        Assert.InRange(hours.Average(Defeats), 0.3, 3);
        Assert.InRange(hours.Average(hour => hour.LongestStandstill.TotalMinutes), 0, 12);
    }

    /// <summary>
    /// Ties the two styles together: if sensible players clear 12 quests on average, idle ones must
    /// clear between 5 and 9.
    /// </summary>
    [Fact]
    public void Raising_takes_a_player_further_than_battles_alone() => Assert.InRange(
        FirstHours(PlayStyle.Idle).Average(hour => hour.Cleared), 5, FirstHours(PlayStyle.Sensible).Average(hour => hour.Cleared) - 3);

    [Theory]
    [InlineData(0, null)]
    [InlineData(60, null)]
    [InlineData(15, "lanterns")]
    [InlineData(15, "magic")]
    [InlineData(15, "little")]
    [InlineData(60, "lanterns")]
    [InlineData(60, "little")]
    public void A_newcomers_first_matches_go_both_ways(int minutesPlayed, string? arenaEvent)
    {
        // Every seed has its own player, and only the sum is used, so it does not matter in which
        // order the parallel runs end. Of 240 matches, 84 to 204 must be won.
        int wins = ParallelEnumerable.Range(1, Players).Sum(seed =>
        {
            using var player = new SimulatedPlayer(PlayStyle.Sensible, seed, referee, AppContext.BaseDirectory);
            player.Walk(until: TimeSpan.FromMinutes(minutesPlayed), patience: 3);
            var matches = arenaEvent is null ? player.FightMatches(10) : player.FightInTheArena(arenaEvent, 10);
            return matches.Count(won => won);
        });
        Assert.InRange(wins / (Players * 10.0), 0.35, 0.85);
    }

    // The idle ones have drawn a crowd by then, and raised nobody. On the screen fewer win than here, so there is no "too often".
    [Theory]
    [InlineData("sensible")]
    [InlineData("idle")]
    public void A_newcomers_first_match_is_mostly_won(string style)
    {
        // One match gives only a yes or no per player, so three times as many are asked. Of the
        // 72, at least 44 must win.
        int wins = ParallelEnumerable.Range(1, Players * 3).Count(seed =>
        {
            using var player = new SimulatedPlayer(PlayStyle.All.Single(known => known.Name == style), seed, referee, AppContext.BaseDirectory);
            player.Walk(until: TimeSpan.FromMinutes(15), patience: 3);
            return player.FightMatches(1)[0];
        });
        Assert.InRange(wins / (Players * 3.0), 0.6, 1);
    }

    // Some 700 BP, as The Leaf Post recommends: one is evolved or fed, as the pages before it advise, and stands in front or in the rear.
    [Theory]
    [InlineData("11@17 4@7 1@7 7@7 107@5")]
    [InlineData("7@7 4@7 1@7 11@17 107@5")]
    [InlineData("7@7 4@7 2@15 10@6 41@5")]
    [InlineData("7@7 4@7 1@7 10@6 107@13")]
    [InlineData("7@7 1@7 4@7 15@12 107@5")]
    [InlineData("4@7 7@7 1@7 63@12 107@5")]
    public void One_strong_monster_and_four_weak_ones_have_a_fair_chance(string party)
    {
        const int Battles = 1000;
        var sparring = new Sparring(Content.Monsters, problem => Assert.Fail(problem));
        // Picked by its position in the list, counted from 0, and not by its id.
        var course = Course.Of(Content.Quests, Content.Quests.Quests[6]);
        MonsterAtLevel[] monsters = [.. party.Split(' ').Select(MonsterAtLevel.Parse)];
        int wins = Enumerable.Range(0, Battles).Count(seed => sparring.Fight(monsters, course, seed).IsWin);
        Assert.InRange(wins / (double)Battles, 0.6, 0.9);
    }

    // The parties that newcomers bring to the forest's Grass, as if all their monsters were Fire, and then Water.
    [Fact]
    public void The_right_element_wins_where_the_wrong_one_loses()
    {
        var sparring = new Sparring(Content.Monsters, problem => Assert.Fail(problem));
        var boss = Content.Quests.Quests[10];
        var course = Course.Of(Content.Quests, boss);
        // A newcomer who never got to this boss has no first try and is dropped here. At least one
        // must remain, since Average throws on an empty sequence.
        Team[] teams = [.. FirstHours(PlayStyle.Sensible).Select(hour => hour.FirstTry(boss.row.id)?.Team).OfType<Team>()];
        // Each team fights seeds 0 to 9, and both elements get the same teams and seeds, so the
        // element is the only difference between the two shares.
        double ShareWon(ElementType element) => teams.Average(team => Enumerable.Range(0, 10)
            .Average(seed => sparring.Fight(Referee.SideOf(team), course, seed, element).IsWin ? 1 : 0));

        Assert.InRange(ShareWon(ElementType.Fire), 0.8, 1);
        Assert.InRange(ShareWon(ElementType.Water), 0, 0.6);
    }

    [Fact]
    public void The_command_prints_the_curve_as_far_as_the_players_got()
    {
        var printed = new StringWriter();
        RoadCommand.Run(new CommandLine(["idle", "--players", "2", "--patience", "1"]), printed);

        Assert.StartsWith("idle: 0 of 2 reach the end", printed.ToString());
        // Both players are expected to get as far as the first quest that ends a dungeon, so its
        // row must exist and show the number 2 after the id.
        int firstBoss = Content.Quests.MainRoad.First(Content.Quests.EndsItsDungeon).row.id;
        // The line break and the spaces tie the id to the first column, so the same number further
        // along a row does not match.
        Assert.Matches($@"\n +{firstBoss} +2 +\d+ +\d+ ", printed.ToString());
        Assert.DoesNotMatch(@"\n +70 ", printed.ToString());
    }

    /// <summary>
    /// Includes the given dungeon itself, so the result is the number of clears of somebody who has
    /// just finished it.
    /// </summary>
    static int QuestsUpTo(int dungeonId) => Content.Quests.MainRoad.Count(quest => quest.row.dungeonId <= dungeonId);

    static int Defeats(Journey hour) => hour.Outings.Count(outing => !outing.IsWin);

    /// <summary>
    /// Returns the stored journeys if the style was played before, and in that case prints nothing.
    /// AsOrdered keeps the results in the order of the seeds, so hours[0] belongs to seed 1 and the
    /// printed lines keep their order.
    /// </summary>
    Journey[] FirstHours(PlayStyle style)
    {
        if (Known.TryGetValue(style, out var known)) return known;
        Journey[] hours = Known[style] =
            [.. ParallelEnumerable.Range(1, Players).AsOrdered().Select(seed => Journey.Of(style, seed, referee, until: Hour, patience: 3))];
        foreach (var hour in hours)
            output.WriteLine(string.Join(' ', hour.Outings.Select(outing => $"{outing.Quest.row.id}{(outing.IsWin ? "" : " lost")},")));
        return hours;
    }
}
