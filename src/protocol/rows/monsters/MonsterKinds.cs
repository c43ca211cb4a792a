namespace Quillmoor.Protocol;

/// <summary>An element, with the ones it is weak and strong against.</summary>
[Updatable]
public sealed partial class MonsterElementTypeModel
{
    public int id;
    public string name = "";
    public int weakType;
    public int strongType;
    public string nameTag = "";
}

/// <summary>Puts a species into a group of related ones.</summary>
[Updatable]
public sealed partial class MonsterGroupModel
{
    public int groupId;
    public int monsterId;
}
