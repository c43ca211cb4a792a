using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A run of rated arena battles with the first attack party, which drinks energy potions to go on.</summary>
public sealed class EventArenaAutoPlay(UserMonsterPartyModel party) : AutoPlayRun(new EventArenaAutoPlayContext(), party)
{
    /// <summary>Null unless the arena is playing by itself.</summary>
    public static EventArenaAutoPlay? Playing => AutoPlayController.IsPlaying ? AutoPlayController.Run as EventArenaAutoPlay : null;

    public static AutoPlayStop NoOpponent => new(Texts.Get(AutoPlayTexts.NoOpponent));

    static bool NeedsPotion => Pvp.ActiveUserEventArena.currentEnergy == 0;

    static int DefeatsInARow => Master.GetOperationConfigIntValue("EVENTARENA_AUTOPLAY_STOP_LOSE_COUNT");

    /// <param name="start">Gets the number of potions that the run may drink.</param>
    public static AutoPlaySettingContext CreateAutoPlaySetting(Action<int> start) =>
        new(ItemEffectTarget.PvpEnergy, (int)ArenaPotionType.EventArena)
        {
            DescriptionText = Texts.Get("EVENTARENA_AUTOPLAY_DESCRIPTION"),
            WarningText = Texts.Format("EVENTARENA_AUTOPLAY_WARNING", DefeatsInARow),
            SelectStart = start,
        };

    public override AutoPlayStop? FindStop()
    {
        if (User.IsMonsterBoxFull) return AutoPlayStop.BoxFull;
        if (NeedsPotion && Counts.Potions == 0) return AutoPlayStop.OutOf(Texts.Get(LeagueTexts.BattleEnergy));
        if (Counts.LossesInARow >= DefeatsInARow) return new(Texts.Format(AutoPlayTexts.DefeatsInARow, DefeatsInARow));

        // The server's refusal would lead away, and take the result panel with it.
        return Pvp.ActiveEventArena?.IsDurationBattle() is true ? null : new(Texts.Get("EVENTARENA_AUTOPLAY_CLOSED"));
    }

    /// <summary>Before each battle: drinks a potion if it takes one, or ends the run if another device has left no way to fight on.</summary>
    public IEnumerator GetReady()
    {
        yield return new UserGetInfoApi { IsSilent = true }.SendRequest();
        yield return new EventArenaShowTopApi { IsSilent = true }
            .SendRequest(answer => Pvp.SetActiveUserEventArenaEvent(answer.userPvpBattleEvents));
        yield return EndIfPartyHasChanged();
        if (Playing == this && FindStop() is { } stop) End(stop);
        if (Playing == this && NeedsPotion) yield return DrinkPotion();
    }

    protected override void UpdateOverlay() =>
        Overlay.ShowStamina(Pvp.ActiveUserEventArena.currentEnergy, Pvp.ActiveUserEventArena.maxEnergy);

    protected override AutoPlayResultContext CreateResult() => new EventArenaAutoPlayResultContext();
}

/// <summary>The overlay of such a run.</summary>
public sealed class EventArenaAutoPlayContext : AutoPlayContext
{
    public EventArenaAutoPlayContext() : base("EventArenaAutoPlayShowReward", FunctionIdType.EventArenaAutoPlay)
    {
        StaminaText = Texts.Get(LeagueTexts.BattleEnergy);
        RewardButtonText = Texts.Get("EVENTARENA_AUTOPLAY_SHOW");
    }
}

/// <summary>Its result panel, which names no quest.</summary>
public sealed class EventArenaAutoPlayResultContext : AutoPlayResultContext
{
    public EventArenaAutoPlayResultContext() => Share = SnsShareManager.Instance.ShareEventArenaAutoPlayResult;
}
