using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Said before a monster is raised that could evolve, and would lose its levels by that.</summary>
public static class EvolvingWarning
{
    /// <summary>Empty if it can't evolve now.</summary>
    public static string For(UserMonsterModel monster) =>
        monster.CanEvolve ? Texts.Format("GROW_OR_EVOLVE", monster.Species.GetName()) : "";

    /// <summary>Before spare ones of its kind are given away for a skill level, also if the items are still to be found.</summary>
    public static string ForSkill(UserMonsterModel monster) =>
        For(monster) is { Length: > 0 } now ? now
        : !monster.isToken && Master.GetEvolutions(monster.monsterId).Exists(form => form.limitCount == 0 && form.IsInDuration())
            ? Texts.Format("TRAIN_OR_EVOLVE", monster.Species.GetName())
            : "";
}
