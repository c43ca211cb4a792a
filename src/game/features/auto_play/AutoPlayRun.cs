namespace Quillmoor.Screens;

/// <summary>Why a run can't go on, in words for the player.</summary>
/// <param name="Text">The message over the result panel.</param>
/// <param name="Button">The label of its button, if that is not OK.</param>
public sealed record AutoPlayStop(string Text, string? Button = null)
{
    public static AutoPlayStop BoxFull => new(Texts.Get(AutoPlayTexts.BoxFull));
    public static AutoPlayStop CallFailed => new(Texts.Get(SystemTexts.AutoPlayCallFailed));

    /// <param name="energy">The name of what this kind of battle costs.</param>
    public static AutoPlayStop OutOf(string energy) => new(Texts.Format(AutoPlayTexts.OutOfEnergy, energy));
}

/// <summary>One run of auto-play, from its overlay to its result panel. A kind of run adds its stop rules and its energy.</summary>
/// <param name="overlay">Not yet open.</param>
/// <param name="party">Who fights; the panel shows them as they are at the end.</param>
public abstract class AutoPlayRun(AutoPlayContext overlay, UserMonsterPartyModel party)
{
    // A copy, as the saved party may be changed during the run.
    readonly UserMonsterPartyModel fighting = WireJson.Copy(party);
    readonly SeenParties seen = new(show: static () => { }, (party.partyType, party.partyNumber));
    AutoPlayResultContext? result;
    bool isFighting, isStoppedByHand;

    public AutoPlayContext Overlay => overlay;

    public AutoPlayCounts Counts { get; } = new();

    public bool ShowsResult => result is { IsShow: true, IsOnScreen: true };

    /// <param name="potions">How many the run may drink.</param>
    public void StartAutoPlay(int potions)
    {
        if (AutoPlayController.IsPlaying) throw new InvalidOperationException("Another run of auto-play has not ended.");
        Counts.Potions = potions;
        Counts.PotionsAtFirst = potions;
        AutoPlayController.Begin(this);
        Stage.Current.KeepsDisplayAwake = true;

        overlay.SelectStop = StopByHand;
        ShowCounters();
        UpdateOverlay();
        Hub.DialogContentParent.OpenWindow(overlay, "AutoPlay");
    }

    /// <summary>Call it as soon as a battle is paid for: it takes place even if the player stops the run now, and the panel says so.</summary>
    public void AutoPlayBeginBattle()
    {
        isFighting = true;
        ShowCounters();
    }

    /// <summary>Call it as soon as the server has paid, so that a stop at any later moment finds the win on the panel.</summary>
    public void AutoPlayAddWinCount(EggHatchResultModel[] hatchResults, RewardItemModel[] rewardItems)
    {
        isFighting = false;
        Counts.Wins++;
        Counts.LossesInARow = 0;
        overlay.AddAutoPlayReward(hatchResults, rewardItems);
        ShowCounters();
    }

    public void AutoPlayAddLoseCount()
    {
        isFighting = false;
        Counts.Losses++;
        Counts.LossesInARow++;
        ShowCounters();
    }

    /// <summary>The first of the rules that forbids another battle; null if the run may go on.</summary>
    public abstract AutoPlayStop? FindStop();

    /// <summary>Every way to stop: the overlay gives way to the result panel. A run that has ended stays as it is.</summary>
    /// <param name="stop">Null if the player has stopped it, or is told why by somebody else.</param>
    /// <param name="onResultClosed">Runs when the player closes the panel.</param>
    public void End(AutoPlayStop? stop = null, Action? onResultClosed = null)
    {
        if (!overlay.IsPlaying) return;
        StopAutoPlay();
        OpenAutoPlayResult(onResultClosed);
        if (stop is not null) Hub.OpenCommonDialog(new() { text = stop.Text, ok = stop.Button });
    }

    /// <summary>Before each battle: the player has sent out this party, and not what another device has made of it since.</summary>
    public IEnumerator EndIfPartyHasChanged() =>
        seen.UnlessChanged(goOn: static () => { }, tell: _ => End(new(Texts.Get("AUTOPLAY_PARTY_CHANGED"))));

    /// <summary>Ends the run without a result panel.</summary>
    public void StopAutoPlay()
    {
        Stage.Current.KeepsDisplayAwake = false;
        AutoPlayController.IsPlaying = false;
        overlay.IsPlaying = false;
        if (overlay.IsOnScreen) overlay.Close();
    }

    /// <inheritdoc cref="IAutoPlay.LeaveAfterResult"/>
    public void LeaveAfterResult(Action leave)
    {
        if (ShowsResult && result is { } panel) panel.CloseCallback = leave;
        else leave();
    }

    /// <summary>Drinks one of the run's potions.</summary>
    /// <param name="drunk">Runs only if the server has agreed.</param>
    /// <param name="potion">Says what else the server has to know.</param>
    public IEnumerator DrinkPotion(Action? drunk = null, ItemConsumeApi? potion = null) =>
        AutoPlayController.Instance.UsePotion(potion ?? new(), ShowCounters + drunk);

    internal void Update()
    {
        // An error that leads to the title or home closes every window, and the overlay with them, but doesn't stop the run.
        if (overlay.IsPlaying && !overlay.IsOnScreen) StopAutoPlay();

        if (overlay.IsPlaying) UpdateOverlay();
        else if (!ShowsResult) AutoPlayController.Run = null;
    }

    /// <summary>In every frame: the energy, and whatever else only this kind of run shows.</summary>
    protected abstract void UpdateOverlay();

    /// <summary>The panel with its heading and its way to share. Party, counts and finds are filled in afterwards.</summary>
    protected abstract AutoPlayResultContext CreateResult();

    void OpenAutoPlayResult(Action? callback)
    {
        result = CreateResult();
        result.CloseCallback = callback;
        ShowCounters();
        Hub.OverContentParent.OpenWindow(result, "AutoPlayResult");
    }

    void ShowCounters()
    {
        overlay.Show(Counts);
        if (result is null) return;
        result.Show(Counts, fighting, overlay.Rewards);
        result.IsBattleLeft = isFighting && isStoppedByHand;
    }

    void StopByHand()
    {
        isStoppedByHand = true;
        End();
    }
}
