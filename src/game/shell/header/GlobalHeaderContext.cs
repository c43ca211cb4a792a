namespace Quillmoor.Shell;

/// <summary>The bar at the top of most screens: rank, stamina, purse, hatched eggs, the screen's title, bell and menu.</summary>
public sealed partial class GlobalHeaderContext : Context
{
    [EventMethod] public Action? SelectNotification;
    [EventMethod] public Action? SelectHumberger;

    /// <summary>What the screen is called while a page that lies over it has the title; null at other times.</summary>
    (string Title, string IconAssetName)? covered;

    int secondsToFull = -1;

    public int Gold
    {
        get;
        set
        {
            field = value;
            SetGoldText(value);
        }
    }

    public int Gem
    {
        get;
        set
        {
            field = value;
            GemText = SystemManager.GetGoldText(value);
        }
    }

    [PropertyName] public partial string GoldText { get; set; } = "0";
    [PropertyName] public partial string GemText { get; set; } = "0";
    [PropertyName] public partial int Point { get; set; }
    [PropertyName] public partial int EggCount { get; set; }

    [PropertyName] public partial int Rank { get; set; }
    [PropertyName] public partial int CurrentExp { get; set; }
    [PropertyName] public partial int NextExp { get; set; }
    [PropertyName] public partial float ExpRate { get; set; }

    [PropertyName] public partial bool IsStamina { get; set; } = true;
    [PropertyName] public partial int CurrentStamina { get; set; }
    [PropertyName] public partial int MaxStamina { get; set; }
    [PropertyName] public partial float StaminaRate { get; set; }
    [PropertyName] public partial string RecoveryTime { get; set; } = "";
    [PropertyName] public partial bool IsFull { get; set; }

    /// <summary>For one point. Stamina stands still until the home has set this.</summary>
    public int RequiredSecondsForRecovery { get; set; }

    [PropertyName] public partial bool IsTitle { get; set; }
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string IconAssetName { get; set; } = "";
    [PropertyName] public partial bool IsMainMenuScene { get; set; }

    /// <summary>Whether the side menu is open.</summary>
    [PropertyName] public partial bool IsHumberger { get; set; }

    [PropertyName] public partial SceneObject? ExpTrans { get; }
    [PropertyName] public partial SceneObject? ExpValueTrans { get; }
    [PropertyName] public partial SceneObject? GoldTrans { get; }

    public bool IsOpen { get; private set; }

    public override void Open()
    {
        // The title shows no header, and is there sooner without.
        if (Holder is null) SystemManager.NewSafeLayer(Depth.Header).AddView(this);
        IsOpen = true;
        base.Open();
    }

    public override void Close()
    {
        IsOpen = false;
        base.Close();
    }

    /// <summary>Names the screen and opens the header. The icon is a picture of the folder headers.</summary>
    public void ShowTitle(string title, [PictureName("headers/")] string iconAssetName)
    {
        if (covered is null) (Title, IconAssetName) = (title, iconAssetName);
        else covered = (title, iconAssetName);
        IsTitle = true;
        Open();
    }

    /// <summary>Names a page that lies over the screen. What the screen is called by then shows after <see cref="UncoverTitle"/>.</summary>
    public void CoverTitle(string title, [PictureName("headers/")] string iconAssetName)
    {
        var screen = (Title, IconAssetName);
        ShowTitle(title, iconAssetName);
        covered = screen;
    }

    public void UncoverTitle()
    {
        (Title, IconAssetName) = covered ?? (Title, IconAssetName);
        covered = null;
    }

    /// <summary>With what has grown back since the server told it.</summary>
    public int StaminaOf(UserModel player, int max) =>
        player.energy < max && RequiredSecondsForRecovery > 0 && WireTime.Parse(player.endRecoveryEnergyAt) is { } fullAt
            ? StaminaCalculator.CalculateCurrentStamina(max, fullAt, RequiredSecondsForRecovery)
            : player.energy;

    internal void ShowFullStamina(int stamina)
    {
        CurrentStamina = stamina;
        RecoveryTime = "MAX";
        StaminaRate = 1;
        IsFull = true;
        secondsToFull = -1;
    }

    internal void ShowRecovery(DateTime fullAt, DateTime now)
    {
        if (now >= fullAt)
        {
            ShowFullStamina(MaxStamina);
            return;
        }

        CurrentStamina = StaminaCalculator.CalculateCurrentStamina(MaxStamina, fullAt, RequiredSecondsForRecovery, now);
        IsFull = false;

        // Called in every frame, and makes a new text once a second.
        int seconds = (int)(fullAt - now).TotalSeconds;
        if (seconds == secondsToFull) return;
        secondsToFull = seconds;
        RecoveryTime = StaminaCalculator.CalculateFullRecoveryTime(fullAt, now);
        StaminaRate = StaminaCalculator.CalculateStaminaGauge(fullAt, RequiredSecondsForRecovery, MaxStamina, now);
    }

    void SetGoldText(int gold) => GoldText = SystemManager.GetGoldText(gold);
}
