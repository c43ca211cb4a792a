namespace Quillmoor.Screens;

/// <summary>A page after a duel, headed by the player's party and a rate that counts up or down.</summary>
public abstract partial class RateContext : Context
{
    protected const float PauseBeforeCount = 1;
    const float CountSeconds = 1;

    [EventMethod] public Action? SelectClick;

    [PropertyName] public partial bool IsWin { get; set; }
    [PropertyName] public partial PvpPlayerContext MyPlayer { get; set; } = new();

    /// <summary>What stands over the rate.</summary>
    [PropertyName] public partial string RateTitle { get; set; } = Texts.Get("DUEL_RATE");

    [PropertyName] public partial string PLAYER_RATE_TEXT { get; set; } = "";

    /// <summary>A <see cref="CrownColorType"/>.</summary>
    [PropertyName] public partial int CrownColor { get; set; }

    /// <summary>What is still to be added to the rate.</summary>
    [PropertyName] public partial int RateDiff { get; set; }

    /// <summary>Lets the first tap close the page and go on. Later ones do nothing.</summary>
    public void CloseOnClick(Action goOn) => SelectClick = () =>
    {
        SelectClick = null;
        Close();
        goOn();
    };

    /// <summary>Counts the change into the rate, quickly at first.</summary>
    /// <param name="showRest">Gets what is left of the change, down to 0.</param>
    protected Tween Count(int rate, int change, Action<int> showRest) => Tween.Float(null, 0, 1, CountSeconds, share =>
    {
        int shown = (int)(rate + change * share);
        PLAYER_RATE_TEXT = $"{shown}";
        showRest(rate + change - shown);
    }).Eased(Ease.OutQuart);
}
