namespace Quillmoor.Screens;

/// <summary>Said before a monster is raised that could evolve, and would lose its levels by that.</summary>
public static class EvolvingWarning
{
    /// <summary>Empty if it can't evolve now.</summary>
    public static string For(UserMonsterModel monster) =>
        monster.CanEvolve ? Texts.Format("GROW_OR_EVOLVE", monster.Species.GetName()) : "";
}
