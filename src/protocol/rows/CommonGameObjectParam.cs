namespace Quillmoor.Protocol;

/// <summary>Names so many of one thing: the start of every reward, present and gacha content.</summary>
public class CommonGameObjectParam
{
    public int gameObjectType; // GameObjectType
    public int gameObjectId;
    public int gameObjectAmount;
}
