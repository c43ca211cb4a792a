using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The items that give battle energy back.</summary>
/// <param name="league">Whose energy they fill.</param>
public sealed class EnergyItemBox(ArenaPotionType league) : ConsumableBox(ItemEffectTarget.PvpEnergy)
{
    /// <summary>Goes on only while the energy is of use, and else tells the player why not: the box may lie open over the end.</summary>
    public Action<Action> UnlessOver { get; init; } = static goOn => goOn();

    /// <summary>For the calls that cost energy: another device may have spent what this one still shows.</summary>
    public (int Code, Action Offer) AgainstRefusal => (ServerErrorCode.NotEnoughPvpEnergy, Offer);

    /// <summary>Tells the player that the energy has run out, and opens on a yes.</summary>
    public void Offer() => Hub.OpenYesNoDialog(new()
    {
        text = Texts.Format(ShellTexts.RefillQuestion, Texts.Get(LeagueTexts.BattleEnergy)),
        selectYes = Open,
        isOver = () => HasEnergy,
    });

    protected override string? ShownRecoveryEnd => Standing?.endRecoveryEnergyAt;

    static int SeasonId => Pvp.GetMatchingUserPvpBattleSeasonId();

    LeagueStanding? Standing => league == ArenaPotionType.EventArena
        ? Pvp.ActiveUserEventArena
        : Pvp.GetUserPvpBattleSeasonBySeasonId(SeasonId);

    int? SecondsPerPoint => league == ArenaPotionType.EventArena
        ? Pvp.ActiveEventArena?.requiredSecondsForRecoveryEnergy
        : Pvp.GetActivePvpBattleSeasons().Find(row => row.id == SeasonId)?.requiredSecondsForRecoveryEnergy;

    /// <summary>A point may have come back by itself.</summary>
    bool HasEnergy =>
        WireTime.Parse(ShownRecoveryEnd ?? "") is not { } fullAt
        || fullAt.AddSeconds(((1 - Standing?.maxEnergy) * SecondsPerPoint) ?? 0) <= Time.UtcNow;

    protected override ulong TargetOf(ItemEffectModel effect) => (ulong)league;

    protected override IEnumerator Send(ItemConsumeApi use)
    {
        bool goesOn = false;
        UnlessOver(() => goesOn = true);
        if (goesOn) yield return base.Send(use);
    }

    protected override bool Lists(ItemModel item, ItemEffectModel effect) => effect.effectSubTarget == (int)ItemEffectSubTarget.FreeBattle;
}
