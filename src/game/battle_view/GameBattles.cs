using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Ties a battle to the running game: its master tables, its log and its chance.</summary>
public static class GameBattles
{
    extension(BattleContext)
    {
        public static BattleContext Create() =>
            new(new Rulebook(Master, Log.Warning), new SeededChance(Chance.Rules.Range(0, int.MaxValue))) { TurnSkills = Quest.TurnSkills };
    }
}
