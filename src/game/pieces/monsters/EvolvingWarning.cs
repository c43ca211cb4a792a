using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Said before a monster is raised that will lose its levels when it evolves.</summary>
public static class EvolvingWarning
{
    /// <summary>Also if the items are still to be found, or an event has to return. Empty if it has no further form.</summary>
    public static string For(UserMonsterModel monster) =>
        monster.CanEvolve ? Texts.Format("GROW_OR_EVOLVE", monster.Species.GetName())
        : monster.CanTakeLimitedForm ? Texts.Format("GROW_OR_TAKE_LIMITED", monster.Species.GetName())
        : Master.GetEvolutions(monster.monsterId).Exists(form => !form.HasEnded())
            ? Texts.Format("TRAIN_OR_EVOLVE", monster.Species.GetName())
            : "";
}
