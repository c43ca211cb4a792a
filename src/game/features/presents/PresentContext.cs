namespace Quillmoor.Screens;

/// <summary>A present in the box: what it is, what it is for, and how long it waits.</summary>
public sealed partial class PresentContext : Context
{
    public PresentContext(UserPresentModel present, ReceiveType list)
    {
        UserPresentId = present.id;
        Kind = present.Kind;
        NeedsRoom = present.NeedsRoom;
        Amount = present.gameObjectAmount;
        IconPathName = AssetUtility.GetAssetNameByPresentModel(present);
        Name = present.Name;
        Message = PlayerLanguage.Pick(present.messageJP, present.messageEN);
        IsNotReceived = list == ReceiveType.NotReceived;
        IsExistExpiredAt = present.expiredAt != "";
        IsWaitingTicket = IsNotReceived && !GoesInBulk;
        if (WireTime.Parse(present.expiredAt) is { } end)
            ExpiredAt = Texts.Format(PresentTexts.LabelAndTime, Texts.Get(PresentTexts.Until), end.ToLanguageTime().ToDisplayTime());
    }

    public int UserPresentId { get; }
    public GameObjectType Kind { get; }
    public bool NeedsRoom { get; }

    [PropertyName] public partial string IconPathName { get; set; }
    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial int Amount { get; set; }
    [PropertyName] public partial string Message { get; set; }
    [PropertyName] public partial bool IsNotReceived { get; set; }
    [PropertyName] public partial bool IsWaitingTicket { get; set; }

    [PropertyName] public partial bool IsExistExpiredAt { get; set; }
    [PropertyName] public partial string ExpiredAt { get; set; } = "";

    /// <summary>A ticket is drawn the moment it is taken, with its show: the player takes each by itself.</summary>
    public bool GoesInBulk => IsNotReceived && Kind != GameObjectType.GachaTicket;
}
