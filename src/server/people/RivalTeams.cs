namespace Quillmoor.Server;

/// <summary>The teams of the made-up players, each built when it is first asked for. They follow from the tables alone.</summary>
sealed class RivalTeams(MonsterTables tables)
{
    readonly Dictionary<(int Rival, MonsterPartyType Type, TeamRules Rules), Team> built = [];

    public Team Of(Rival rival, MonsterPartyType type, TeamRules rules)
    {
        var key = (rival.id, type, rules);
        return built.GetValueOrDefault(key) ?? (built[key] = new RivalTeamBuilder(tables, rival, type, rules).Build());
    }
}
