using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    readonly ParsedTime staminaFullAt = new();

    public GlobalHeaderContext Header { get; } = new();

    /// <summary>9999999, and from there on in millions: 12.34M. A view writes <c>{Gold:gold}</c>.</summary>
    public static string GetGoldText(int gold) => ValueFormats.ShortenGold(gold);

    /// <summary>Shows the purse, the hatched eggs and the rank as the server has last told them.</summary>
    public void UpdateHeader()
    {
        UpdatePurse();
        Header.EggCount = User.User.totalHatchedEggCount;
        UpdateHeaderByRank(User.User.rank);
    }

    /// <summary>Leaves the rank alone, which at home may be ahead of the server's.</summary>
    public void UpdatePurse()
    {
        var player = User.User;
        HeaderEffects.StopCounting(Header);
        Header.Gold = User.GoldWithHatched;
        Header.Gem = player.gem.GetTotalGemCount();
        Header.Point = player.point;
    }

    public void UpdateHeaderByRank(int rank)
    {
        if (Master.GetPlayerRank(rank) is not { } row) return;
        var player = User.User;
        Header.Rank = row.rank;
        Header.MaxStamina = row.maxEnergy;
        Header.CurrentStamina = player.energy;
        Header.CurrentExp = player.exp;
        Header.NextExp = row.requiredExpToNext;
        Header.ExpRate = row.RateOf(player.exp);
    }

    public void UpdateStamina()
    {
        if (Header.RequiredSecondsForRecovery == 0) return;
        var player = User.User;

        if (player.energy >= Header.MaxStamina) Header.ShowFullStamina(player.energy);
        else if (staminaFullAt.Of(player.endRecoveryEnergyAt) is { } fullAt) Header.ShowRecovery(fullAt, Time.UtcNow);
    }

    /// <summary>Makes the experience figure leap and sparkle.</summary>
    public void PerformExpUpEffect() => HeaderEffects.GainExp(Header);

    /// <summary>Flies an object to the header's coin, destroys it there and counts the gold up.</summary>
    public void PerformGoldUpEffect(SceneObject effect, int afterGold) => HeaderEffects.GainGold(Header, effect, afterGold);

    /// <summary>Opens a window that the header makes way for. If the header was there, it comes back when the window closes.</summary>
    public T OpenInPlaceOfHeader<T>(T window, SceneObject? layer = null) where T : Context
    {
        var page = SceneLoader.Current;
        if (Header.IsOpen) window.RegisterEvent(nameof(Context.Close), () =>
        {
            // The player may have left meanwhile, for a page that has no header.
            if (SceneLoader.Current == page) Header.Open();
        });
        Header.Close();
        return (layer ?? OverContentParent).OpenWindow(window);
    }

    public void OnSelectNotification() => Leave(SceneType.Notification);

    void SetUpHeader()
    {
        Header.SelectNotification += OnSelectNotification;
        Header.SelectHumberger += OnSelectHumberger;
        CacheEvents.Instance.Doubted += belongings.Doubt;
    }
}
