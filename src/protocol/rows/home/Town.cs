namespace Quillmoor.Protocol;

/// <summary>The player's town.</summary>
public sealed class UserTownModel
{
    public int id;
    public string unique = "";
    public int rank;
}

/// <summary>Something that stands in the town.</summary>
[UnusedByGame]
[Updatable]
public sealed partial class TownItemModel
{
    public int Id;
    public string Name = "";
    public int X;
    public int Y;
}
