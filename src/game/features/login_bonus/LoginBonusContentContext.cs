namespace Quillmoor.Screens;

/// <summary>One day of a login bonus.</summary>
public sealed partial class LoginBonusContentContext : Context
{
    readonly LoginBonusContentModel reward;

    /// <param name="reward">What the day brings.</param>
    /// <param name="receiveCount">How many days of the series the player has had, the latest included.</param>
    public LoginBonusContentContext(LoginBonusContentModel reward, int receiveCount)
    {
        this.reward = reward;
        ObjectAssetName = AssetUtility.GetAssetNameByLoginBonusContentModel(reward);
        Amount = reward.gameObjectAmount;
        IsReceived = reward.order < receiveCount;
        IsCurrentReceive = reward.order == receiveCount;
        IsShowTips = reward.order == receiveCount + 1;
    }

    [PropertyName] public partial string ObjectAssetName { get; set; }
    [PropertyName] public partial int Amount { get; set; }
    [PropertyName] public partial bool IsReceived { get; set; }
    [PropertyName] public partial bool IsCurrentReceive { get; set; }

    /// <summary>Tomorrow's.</summary>
    [PropertyName] public partial bool IsShowTips { get; set; }

    /// <summary>The motion with which today's mark comes; in the calendar it is simply there.</summary>
    [PropertyName] public partial string StartTrigger { get; set; } = "";

    /// <summary>Only special series name their days.</summary>
    [PropertyName] public partial bool IsShowDays { get; set; }
    [PropertyName] public partial string DaysText { get; set; } = "";

    [EventMethod] void Select() => Hub.OpenLoginBonusDetail(reward);
}
