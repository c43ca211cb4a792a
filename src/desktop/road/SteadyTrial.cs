using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>
/// Fights the road with the same five throughout, at each quest's recommended power. The first dungeon is left out: it is meant to be won.
/// </summary>
/// <param name="journeys">Of players whose skill levels and formation the five have at each quest.</param>
sealed class SteadyTrial(GameContent content, Sparring sparring, Journey[] journeys, int seed)
{
    /// <summary>Battles for each quest: to sort out most parties, to choose among the rest, and for a figure.</summary>
    const int Glance = 1, Look = 8, Proof = 100;

    const int Finalists = 5;

    /// <summary>Nobody else can be grown to the power that the last third of the road asks for.</summary>
    const int LeastRarity = 5;

    readonly MonsterTables tables = content.Monsters;
    readonly (int Power, Course Course, Team[] Players)[] road =
    [
        .. from quest in content.Quests.MainRoad
        where quest.row.dungeonId != content.Quests.MainRoad.First().row.dungeonId
        let tries = journeys.Select(journey => journey.FirstTry(quest.row.id)).OfType<Outing>()
        select (quest.row.recommendedBp, Course.Of(content.Quests, quest), tries.Select(outing => outing.Team).ToArray()),
    ];

    /// <summary>The share of the road that a party wins, in battles that no search has seen.</summary>
    public double Measure(MonsterModel[] party) => Share(party, Proof, seed + road.Length * Look);

    /// <summary>The standard error of a share that was measured.</summary>
    public double ErrorOf(double share) => Math.Sqrt(share * (1 - share) / (road.Length * Proof));

    /// <summary>What random parties become when one member at a time is swapped for whoever wins most.</summary>
    public MonsterModel[][] Search(int starts)
    {
        var random = new Random(seed);
        MonsterModel[] lastForms =
        [
            .. tables.Species.Where(species => species.rarity >= LeastRarity
                && tables.Evolutions.All(offer => offer.beforeMonsterId != species.id || offer.limitCount != 0)),
        ];
        return [.. Enumerable.Range(0, starts).Select(_ => Improve(Draw(), lastForms))];

        MonsterModel[] Draw() =>
            [.. lastForms.OrderBy(_ => random.Next()).DistinctBy(species => tables.Kin(species.id).Min()).Take(PartyLineup.MonsterNumber)];
    }

    MonsterModel[] Improve(MonsterModel[] party, MonsterModel[] candidates)
    {
        double best = 0;
        for (int place = 0, kept = 0; kept < party.Length; place = (place + 1) % party.Length)
        {
            var (changed, share) = candidates
                .Select(species => With(party, place, species))
                .Where(changed => !changed.Any(one => changed.Count(other => tables.Kin(one.id).Contains(other.id)) > 1))
                .OrderByDescending(changed => Share(changed, Glance, seed))
                .Take(Finalists)
                .Select(changed => (changed, Share(changed, Look, seed)))
                .MaxBy(result => result.Item2);
            kept++;
            if (share <= best) continue;
            (party, best, kept) = (changed, share, 1);
        }
        return party;
    }

    /// <summary>A member who is wanted in another's place changes with them.</summary>
    static MonsterModel[] With(MonsterModel[] party, int place, MonsterModel species) =>
        Array.ConvertAll(party, member => member == party[place] ? species : member == species ? party[place] : member);

    double Share(MonsterModel[] party, int battles, int firstSeed) => ParallelEnumerable.Range(0, road.Length * battles).Average(battle =>
    {
        var (power, course, players) = road[battle / battles];
        var team = TeamOf(party, power, players[battle % players.Length]);
        return sparring.Fight(Referee.SideOf(team), course, firstSeed + battle, shunsHarm: true).IsWin ? 1 : 0;
    });

    /// <summary>Equally strong members, the first in front, as skilled as that player's.</summary>
    Team TeamOf(MonsterModel[] party, int power, Team player)
    {
        var monsters = Array.ConvertAll(
            party, species => Sparring.Raise(species, ParameterCalculator.CalculateLevelByMonsterAndBP(species, power / party.Length)));
        foreach (var (place, monster) in monsters.Index())
        {
            monster.id = (ulong)place + 1;
            monster.skillLevel = Math.Min(player.Monsters[place].skillLevel, tables.HighestSkillLevel(monster.monsterId));
        }
        var lineup = new UserMonsterPartyModel { formationId = sparring.FormationId };
        lineup.PlaceMonsters([.. monsters.Select(monster => monster.id)]);
        int level = player.Formations.First(formation => formation.formationId == player.Parties[0].formationId).level;
        var team = new Team([lineup], monsters, [], [new UserFormationModel { formationId = sparring.FormationId, level = level }]);
        return AdviceTrial.At(power, team, team.ShownPower(tables));
    }
}
