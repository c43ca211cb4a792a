/*
 * Holds what the upgrade page shows: the party, the present level beside the next, the price and
 * the chance. Show copies all of this from a FormationStep in one go. The upgrade state then reads
 * the price, chance and level back from here, writes OwnedGold after a try, and keeps IsSuccess
 * raised until SelectDecide lowers it. CanUpgrade is worked out in Show alone, so a later change
 * of OwnedGold does not touch it until Show runs again.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One formation beside its next level, with the player's party standing in it.</summary>
public sealed partial class FormationUpgradeContext : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectUpgrade;

    /// <summary>The celebration of a success has ended.</summary>
    [EventMethod(Owed = true)] public Action? SelectDecide;

    [PropertyName] public partial Collection<FormationMemberContext> Members { get; }
    [PropertyName] public partial int VanguardNumber { get; set; } = -1;
    [PropertyName] public partial string Name { get; set; } = "";

    [PropertyName] public partial int BeforeLevel { get; set; }
    [PropertyName] public partial int AfterLevel { get; set; }
    [PropertyName] public partial int MaxLevel { get; set; }

    /// <summary>The stat that the front row has raised, and by how many percent.</summary>
    [PropertyName] public partial string VanguardStat { get; set; } = "";
    [PropertyName] public partial int BeforeVanguardEffect { get; set; }
    [PropertyName] public partial int AfterVanguardEffect { get; set; }
    [PropertyName] public partial string VanguardEffectText { get; set; } = "";

    [PropertyName] public partial string RearguardStat { get; set; } = "";
    [PropertyName] public partial int BeforeRearguardEffect { get; set; }
    [PropertyName] public partial int AfterRearguardEffect { get; set; }
    [PropertyName] public partial string RearguardEffectText { get; set; } = "";

    [PropertyName] public partial int SuccessRate { get; set; }
    [PropertyName] public partial int Gold { get; set; }
    [PropertyName] public partial int OwnedGold { get; set; }
    [PropertyName] public partial bool CanUpgrade { get; set; }

    /// <summary>True for as long as a success is celebrated.</summary>
    [PropertyName] public partial bool IsSuccess { get; set; }

    public void Show(FormationStep step, int ownedGold)
    {
        var now = step.Now;
        // At the highest level the present one stands on both sides: at level 10 of 10,
        // BeforeLevel and AfterLevel are both 10 and the effects are equal.
        var next = step.Next ?? now;
        PartyLineup party = QuestParties.Chosen ?? new();
        // An id whose monster isn't found still gets a row, with an empty name, so the rows keep
        // the number and order of the party's ids.
        Members.Renew(party.userMonsterIds.Select(User.GetUserMonster).Select(monster => new FormationMemberContext
        {
            AssetName = monster?.Species.iconAssetName ?? "",
        }));
        Name = step.Formation.Name;
        VanguardNumber = step.Formation.Model.vanguardNumber;
        BeforeLevel = now.level;
        AfterLevel = next.level;
        MaxLevel = step.MaxLevel;

        // Only the first effect of a row is shown. Its stat is taken from the present level; the
        // next level supplies nothing but its percent.
        VanguardStat = now.castedVanguardEffects.FirstOrDefault().Type.ToTextString();
        BeforeVanguardEffect = now.castedVanguardEffects.FirstOrDefault().Percent;
        AfterVanguardEffect = next.castedVanguardEffects.FirstOrDefault().Percent;
        VanguardEffectText = step.Formation.VanguardEffectText;

        RearguardStat = now.castedRearguardEffects.FirstOrDefault().Type.ToTextString();
        BeforeRearguardEffect = now.castedRearguardEffects.FirstOrDefault().Percent;
        AfterRearguardEffect = next.castedRearguardEffects.FirstOrDefault().Percent;
        RearguardEffectText = step.Formation.RearguardEffectText;

        SuccessRate = now.levelUpSuccessRate;
        Gold = now.needGoldToTryLevelUp;
        OwnedGold = ownedGold;
        // Compares with the Gold set just above, so the order matters. Owning exactly the price is
        // enough: 500 against 500 passes, 499 does not.
        CanUpgrade = ownedGold >= Gold;
    }
}

/// <summary>One place of the formation, and who stands there; nobody if the name is empty.</summary>
public sealed partial class FormationMemberContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";
}
