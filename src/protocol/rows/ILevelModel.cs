namespace Quillmoor.Protocol;

/// <summary>A row of a level table: of monsters, of stars, or of the player's ranks.</summary>
public interface ILevelModel
{
    int Level { get; }
    int NeedExp { get; }
}
