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

    protected override string? ShownRecoveryEnd => league == ArenaPotionType.EventArena
        ? Pvp.ActiveUserEventArena.endRecoveryEnergyAt
        : SeasonStanding?.endRecoveryEnergyAt;

    static int SeasonId => Pvp.GetMatchingUserPvpBattleSeasonId();

    static UserPvpBattleSeasonModel? SeasonStanding => Pvp.GetUserPvpBattleSeasonBySeasonId(SeasonId);

    /// <summary>A point may have come back by itself.</summary>
    bool HasEnergy => league == ArenaPotionType.EventArena
        ? HasPoint(Pvp.ActiveUserEventArena.maxEnergy, Pvp.ActiveEventArena?.requiredSecondsForRecoveryEnergy)
        : HasPoint(SeasonStanding?.maxEnergy, Pvp.GetActivePvpBattleSeasons().Find(row => row.id == SeasonId)?.requiredSecondsForRecoveryEnergy);

    protected override ulong TargetOf(ItemEffectModel effect) => (ulong)league;

    protected override IEnumerator Send(ItemConsumeApi use)
    {
        bool goesOn = false;
        UnlessOver(() => goesOn = true);
        if (goesOn) yield return base.Send(use);
    }

    protected override bool Lists(ItemModel item, ItemEffectModel effect) => effect.effectSubTarget == (int)ItemEffectSubTarget.FreeBattle;

    bool HasPoint(int? most, int? secondsPerPoint) =>
        WireTime.Parse(ShownRecoveryEnd ?? "") is not { } fullAt
        || fullAt.AddSeconds(((1 - most) * secondsPerPoint) ?? 0) <= Time.UtcNow;
}
