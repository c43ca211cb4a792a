namespace Quillmoor.Protocol;

/// <summary>A kind of tree that bears eggs.</summary>
[UnusedByGame]
[Updatable]
public sealed partial class WorldTreeModel
{
    public int id;
    public string name = "";
    public int giveBirthIntervalMinutes;
    public string modelAssetName = "";
    public string iconAssetName = "";
}

/// <summary>The player's tree.</summary>
public sealed class UserWorldTreeModel
{
    public ulong id;
    public int woirldTreeId;
    public int tokenId;
    public string lastGaveBirthAt = "";
    public int maxGiveBirthEggCount;
    public int remainingGiveBirthEggCount;
    public int expEggBirthIntervalSeconds;
}

/// <summary>The player's tree, and whether it can bear an egg now.</summary>
[UnusedByGame]
public sealed class UserWorldTreeStatus
{
    public UserWorldTreeModel userWorldTree = new();
    public bool canGiveBirth;
}
