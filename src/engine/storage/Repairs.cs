namespace Quillmoor.Engine;

/// <summary>What has been wrong with the player's files, until the player has been told.</summary>
public sealed class Repairs
{
    public static Repairs Current => Stage.Service<Repairs>();

    /// <summary>Whether a spare copy has had to stand in.</summary>
    public bool HasUsedCopy { get; set; }

    /// <summary>Whether something was damaged or gone that no copy could stand in for.</summary>
    public bool HasLackedCopy { get; set; }

    /// <summary>Whether the disk has refused something that the player has set. It is tried again with every save.</summary>
    public bool HasUnsavedSettings { get; set; }

    /// <summary>Whether the player knows that the disk refuses. They may go on without their settings.</summary>
    public bool HasToldOfTheDisk { get; set; }
}
