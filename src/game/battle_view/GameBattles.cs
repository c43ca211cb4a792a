using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Ties a battle to the running game: its master tables, its log and its chance.</summary>
public static class GameBattles
{
    extension(BattleContext)
    {
        public static BattleContext Create() =>
            new(Rulebook.FromTables(), new SeededChance(Chance.Rules.Range(0, int.MaxValue))) { TurnSkills = Quest.TurnSkills };
    }

    extension(Rulebook)
    {
        /// <summary>A new one, of the tables as they are now.</summary>
        public static Rulebook FromTables() => new(Master, Log.Warning);
    }
}
