namespace Quillmoor.Protocol;

/// <summary>Names so many of one thing: the start of every reward, present and gacha content.</summary>
public class CommonGameObjectParam
{
    public GameObjectType gameObjectType;
    public int gameObjectId;
    public int gameObjectAmount;
}
