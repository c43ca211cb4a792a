namespace Quillmoor.Protocol;

/// <summary>One present in the present box.</summary>
[Updatable]
public sealed partial class UserPresentModel : CommonGameObjectParam
{
    public int id;
    public int userId;
    public int presentId;
    public string messageJP = "";
    public string messageEN = "";
    public string iconAssetName = "";
    public string receivedAt = "";
    public string expiredAt = "";
    public string createdAt = "";
    public string updatedAt = "";

    /// <summary>It is a monster, or may become one as it is taken.</summary>
    public bool NeedsRoom => gameObjectType is GameObjectType.Monster or GameObjectType.GachaTicket;
}

/// <summary>One page of the present box.</summary>
[Updatable]
public sealed partial class PresentModel
{
    public int maxNumber;
    public UserPresentModel[] userPresents = [];
}
