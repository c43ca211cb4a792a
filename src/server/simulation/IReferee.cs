namespace Quillmoor.Server;

/// <summary>How a quest's battle went.</summary>
/// <param name="Actions">The turns that all units have had.</param>
/// <param name="Fallen">How many of the party were down at the end.</param>
public readonly record struct QuestBout(bool IsWin, int Actions, int Fallen);

/// <summary>Fights a simulated player's battles: their rules are the client's, which the server does not know.</summary>
public interface IReferee
{
    /// <summary>The team's first party against the quest.</summary>
    /// <param name="shunsHarm">Whether the player says No to healing that hurts. Else every skill is used as soon as it is ready.</param>
    QuestBout Fight(Team team, QuestTables tables, Quest quest, int rareWaveId, int seed, bool shunsHarm = false);

    /// <summary>In the arena if there is an event. Its bonus monsters are left out: they only ever help the attacker.</summary>
    bool WinsMatch(Team attack, Team defence, int turnLimit, EventArenaEventModel? arena, int seed);
}
