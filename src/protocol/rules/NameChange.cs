namespace Quillmoor.Protocol;

/// <summary>What a new name costs.</summary>
public static class NameChange
{
    const int FreeChanges = 1;
    const int Price = 1000;

    /// <summary>In paid gems, for a player who has changed their name so often before.</summary>
    public static int PriceAfter(int changes) => changes < FreeChanges ? 0 : Price;
}
