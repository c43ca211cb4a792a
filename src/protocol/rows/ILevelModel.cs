namespace Quillmoor.Protocol;

/// <summary>A row of a level table: of monsters, of stars, or of the player's ranks.</summary>
public interface ILevelModel
{
    int Level { get; }

    /// <summary>The experience that leads from this level to the next.</summary>
    int NeedExp { get; }
}
