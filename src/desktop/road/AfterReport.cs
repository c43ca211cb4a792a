using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>What is left to win for players of one style who stay after the end of the road: by then only their party can still grow.</summary>
sealed class AfterReport(GameContent content, IReferee referee, PlayStyle style, ParallelQuery<int> seeds, TextWriter output)
{
    const int DaysInAWeek = 7;
    const int BattlesEach = 10;

    readonly Quest[] quests =
    [
        .. content.Quests.Quests
            .Where(quest => quest.row.recommendedBp > content.Quests.MainRoad.Max(last => last.row.recommendedBp))
            .OrderBy(quest => quest.row.recommendedBp),
    ];

    public void Write(int weeks, int patience)
    {
        var parties = seeds.Select(seed => PartiesOf(seed, weeks, patience)).Where(each => each.Length > 0).ToList();
        output.WriteLine($"{style.Name}: the party of {parties.Count} players after the end of the road, and how often it wins what still asks for more");
        output.WriteLine($"  week   power{string.Concat(quests.Select(quest => $"{quest.row.id,7}"))}");
        for (int week = 0; parties.Count > 0 && week <= weeks; week++)
        {
            Team[] now = [.. parties.Select(each => each[week])];
            double power = now.Average(party => party.ShownPower(content.Monsters));
            output.WriteLine($"{week,6}{power,8:0}{string.Concat(quests.Select(quest => $"{Odds(now, quest),7:0%}"))}");
        }
    }

    /// <summary>At the end of the road, and after each week. None for who doesn't get there.</summary>
    Team[] PartiesOf(int seed, int weeks, int patience)
    {
        using var player = new SimulatedPlayer(style, seed, referee, ContentSource.Home);
        player.Walk(TimeSpan.MaxValue, patience);
        return player.IsAtTheEnd ? [.. Enumerable.Range(0, weeks + 1).Select(week => player.Stay(week == 0 ? 0 : DaysInAWeek))] : [];
    }

    double Odds(Team[] parties, Quest quest) => ParallelEnumerable.Range(0, parties.Length * BattlesEach).Average(battle =>
        referee.Fight(parties[battle / BattlesEach], content.Quests, quest, rareWaveId: 0, battle, style.IsCareful).IsWin ? 1 : 0);
}
