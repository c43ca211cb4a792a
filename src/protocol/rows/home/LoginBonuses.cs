namespace Quillmoor.Protocol;

/// <summary>A series of rewards, one for each day of play.</summary>
[Updatable]
public sealed partial class LoginBonusModel
{
    public ulong id;
    public LoginBonusType type;
    public string nameJP = "";
    public string nameEN = "";
    public string textJP = "";
    public string textEN = "";
    public bool loopFlag;
    public string bannerAssetName = "";
    public string comebackAssetName = "";
    public int priority;
    public string startAt = "";
    public string endAt = "";

    public bool IsDuration(DateTime now) => Period.Of(startAt, endAt).Contains(now);
}

/// <summary>One day's reward.</summary>
[Updatable]
public sealed partial class LoginBonusContentModel : CommonGameObjectParam
{
    public ulong id;
    public int loginBonusId;
    public int order;
    public string iconAssetName = "";
}

/// <summary>A login bonus, and how many of its rewards the player has had.</summary>
[Updatable]
public sealed partial class LoginBonusReceiveResultModel
{
    public LoginBonusModel loginBonus = new();
    public LoginBonusContentModel[] loginBonusContents = [];
    public int receiveCount;
}
