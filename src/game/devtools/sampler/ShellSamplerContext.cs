/*
 * Shows a page of buttons that open shared windows and play effects with fixed sample values. Show
 * turns the entries of Windows into buttons, attaches the page to a new scene object and fills the
 * header and the cached user by hand. Pressing a button runs Select, which invokes the entry's
 * delegate. Windows that offer a choice are given delegates made by Says, and these write what was
 * pressed into Answer.
 */
namespace Quillmoor.Shell;

/// <summary>A developers' page with a button for each shared window. It needs neither a login nor any download.</summary>
public sealed partial class ShellSamplerContext : Context
{
    /// <summary>What was pressed in the latest window.</summary>
    [PropertyName] public partial string Answer { get; set; } = "";

    [PropertyName] public partial Collection<SelectItemContext> Samples { get; }

    public static void Show()
    {
        var page = new ShellSamplerContext();
        // The dictionary's key becomes the button's caption, so the keys must differ, and a new
        // entry in Windows needs no other change to appear.
        page.Samples.AddRange(page.Windows().Select(window => new SelectItemContext { Text = window.Key, OnSelectEvent = window.Value }));
        new SceneObject("Sampler").AddView(page);

        var header = Hub.Header;
        header.Rank = 28;
        header.CurrentExp = 1240;
        header.NextExp = 1600;
        // The rate is set apart from the two experience numbers it roughly matches (1240 / 1600 =
        // 0.775), so changing those calls for changing it too.
        header.ExpRate = 0.77f;
        header.MaxStamina = 120;
        header.RequiredSecondsForRecovery = 30;
        header.Gem = 1250;
        header.Gold = 248300;
        // Stamina is given by the time at which it will be full. At 30 seconds a point, 17 minutes
        // are 1020 seconds or 34 points, which leaves 86 of 120, the figure OpenRankUp starts
        // from.
        Caches.User.User.endRecoveryEnergyAt = WireTime.Format(Time.UtcNow.AddMinutes(17));
        header.ShowTitle(Texts.Get("HUMBERGER_TITLE"), "quest");
    }

    [EventMethod] void Select(SelectItemContext sample) => sample.OnSelectEvent.SafeInvoke();

    /// <summary>
    /// Building the dictionary opens nothing; each window is made when its button is pressed. For
    /// "Connecting", the press creates the scope at once, and the delayed call disposes of it after
    /// 3 seconds.
    /// </summary>
    Dictionary<string, Action> Windows() => new()
    {
        ["Common"] = () => Hub.OpenCommonDialog(new() { text = Texts.Get("SHARE_SAVED"), selectOk = Says("ok") }),
        ["Question"] = () => Hub.OpenYesNoDialog(new()
        {
            title = Texts.Get(ShellTexts.LanguageTitle),
            text = Texts.Get(ShellTexts.ToJapaneseQuestion),
            selectYes = Says("yes"),
            selectNo = Says("no"),
        }),
        ["Error"] = () => Hub.OpenErrorDialog(new()
        {
            title = Texts.Get(SystemTexts.ErrorTitle),
            text = Texts.Get(SystemTexts.DownloadFailed),
            isCancelEnable = true,
            selectCancel = Says("no"),
        }),
        ["Info"] = () =>
            Hub.OpenInfoDialog(new() { text = Texts.Get(ShellTexts.NoItems), isCancelEnable = true, selectCancel = Says("back") }),
        ["Document"] = Hub.OnSelectEula,
        ["Page"] = Hub.OnSelectFundSettlementAct,
        ["Choices"] = () => Hub.OpenSelectItemList(Texts.Get("RANK"), Enumerable.Range(1, 5).Select(Choice), Says("none")),
        ["Amounts"] = OpenItemBox,
        ["Promotion"] = OpenRankUp,
        ["Receipt"] = OpenReceipt,
        ["Share"] = () => SnsShareManager.Instance.Share(Texts.Get(ShellTexts.ShareArenaRun), StorePage.PublicLink),
        ["Connecting"] = () => Tween.DelayedCall(null, 3, new ConnectingScope().Dispose),
        ["Gains"] = Gain,
    };

    /// <summary>
    /// Returns a delegate and changes nothing itself: Says("yes") sets Answer to "[yes]" only once
    /// the window invokes it.
    /// </summary>
    Action Says(string answer) => () => Answer = $"[{answer}]";

    /// <summary>
    /// Called with 1 to 5, so the list opens with "No. 2" ticked.
    /// </summary>
    SelectItemContext Choice(int number) => new() { Text = $"No. {number}", IsCheck = number == 2, OnSelectEvent = Says($"{number}") };

    static void OpenItemBox()
    {
        var box = Hub.CreateItemBoxContext();
        box.Title = Texts.Get(ShellTexts.ItemBoxTitle);
        // CountText and InputRangeMax describe the same stock of 12 and have to be changed
        // together.
        box.Items.Add(new ItemBoxContentContext
        {
            Name = Texts.Get("STAMINA"),
            Description = Texts.Get("STAMINA_MAX"),
            CountText = "12",
            DoesHave = true,
            UseButtonText = Texts.Get(ShellTexts.Use),
            IsAvailable = true,
            IsSelectableAmount = true,
            UseAmountDisplay = 1,
            InputRangeMax = 12,
            IsActivePlus = true,
        });
        box.Open();
    }

    static void OpenRankUp()
    {
        // The numbers fit one another: the rank raises the maximum from 120 to 121, and the new
        // maximum is added to the 86 in hand, which makes 207.
        var window = Hub.OverContentParent.OpenWindow(new RankUpContext
        {
            BeforeRank = 28,
            AfterRank = 29,
            BeforeMaxStamina = 120,
            AfterMaxStamina = 121,
            BeforeCurrentStamina = 86,
            AfterCurrentStamina = 207,
        });
        // The handler is the window's own Close, so it can be assigned only once the window
        // exists.
        window.SelectOK = window.Close;
    }

    static void OpenReceipt()
    {
        var window = new ConfirmationOfReceiptContext { TITLE = Texts.Get("GEM"), IconPathName = "toys/gem", Amount = 50 };
        window.SelectOKEvent = window.Close;
        Hub.OverContentParent.OpenWindow(window);
    }

    /// <summary>
    /// Places a coin picture in the middle of the overlay as the object the gold effect is given.
    /// The gold passed is the header's figure at the time of the press plus 500, so 248800 while
    /// the header holds 248300.
    /// </summary>
    static void Gain()
    {
        var coin = new SceneObject("Coin", Hub.OverContentParent) { At = Place.Centered, Width = 64, Height = 64 };
        coin.Add<PictureLoader>().Show("toys/coin");
        Hub.PerformGoldUpEffect(coin, Hub.Header.Gold + 500);
        Hub.PerformExpUpEffect();
    }
}
