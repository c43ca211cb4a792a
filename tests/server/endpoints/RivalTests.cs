namespace Quillmoor.Server.Tests;

public sealed class RivalTests
{
    static readonly GameContent Content = GameContent.Load(Path.Combine(AppContext.BaseDirectory, "content"), DateTimeOffset.UnixEpoch);

    [Theory]
    [InlineData(3, "", "", null)]
    [InlineData(1, "1,2", "", null)]
    [InlineData(1, "", "1,3", false)]
    public void Every_made_up_player_has_a_team_within_the_rules_and_the_stronger_a_stronger_one(
        int parties, string rarities, string elements, bool? tokens)
    {
        var rules = new TeamRules(parties, rarities, elements, Tokens: tokens, AllowsKin: false);
        var builder = new RivalTeams(Content.Monsters);
        var teams = Content.Others.Rivals.OrderBy(rival => rival.strength)
            .Select(rival => builder.Of(rival, MonsterPartyType.PvpDefense, rules)).ToList();

        Assert.All(teams, team => Assert.True(rules.Admits(team, Content.Monsters)));
        double[] powers = [.. teams.Chunk(25).Select(group => group.Average(team => team.Power))];
        Assert.Equal(powers.Order(), powers);
        Assert.Equal((0, true), (teams[0].Stars.Length, teams[^1].Stars.Length >= 5));
    }

    [Fact]
    public void A_score_that_is_counted_up_never_falls_and_champions_pull_away_as_a_season_goes_on()
    {
        var start = new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        int[] Scores(string contest, Rival rival)
        {
            var run = Content.Calendar[contest].RunAt(start);
            var times = Enumerable.Range(0, 41).Select(step => run.Opens + (run.Closes - run.Opens) * step / 40);
            return [.. times.Select(time => Content.Others.Contest(contest).ScoreOf(rival, run, time) ?? 0)];
        }

        Assert.All(Content.Others.Rivals.Select(rival => Scores("week", rival)), wins => Assert.Equal(wins.Order(), wins));
        Assert.True(Scores("season", Content.Others.Rivals.MaxBy(rival => rival.strength)!) is [> 1500 and < 1900, .., > 2200]);
    }

    [Fact]
    public void Whom_a_rate_brings_together_are_about_equally_strong()
    {
        var builder = new RivalTeams(Content.Monsters);
        var contest = Content.Others.Contest("season");
        var run = Content.Calendar["season"].RunAt(new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        var midway = run.Opens + (run.Closes - run.Opens) / 2;
        double[] powers =
        [
            .. Content.Others.Rivals.OrderByDescending(rival => contest.ScoreOf(rival, run, midway))
                .Select(rival => (double)builder.Of(rival, MonsterPartyType.PvpDefense, TeamRules.ThreeParties).Power),
        ];

        // An opponent is one of the eight nearest. The weaker half is left behind within days.
        double spread = powers.Take(100).Chunk(8).Average(near => near.Max() / near.Min());
        Assert.InRange(spread, 1, 1.35);
    }
}
