using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The last page before a battle: the opponent whom the matching has found, and the choice of attack type.</summary>
public abstract partial class BattlePartySelectContext : Context
{
    const int PlacesOnTop = 3;

    [EventMethod] public Action? SelectBattleStart;

    readonly VersusParties parties;

    /// <param name="parties">Of ranked matches, or of the arena.</param>
    /// <param name="type">The type to begin with. The defence counts as the first attack type.</param>
    protected BattlePartySelectContext(VersusParties parties, MonsterPartyType type)
    {
        this.parties = parties;
        HasOneParty = parties.PartiesOfAType == 1;
        OwnPlayerName = User.User.name;
        TargetPlayerName = Pvp.GetMatchingUser().name;
        TargetPlayerRate = $"{Pvp.GetOpponentPlayerRate()}";
        TargetCrownColor = Pvp.GetOpponentPlayerCrownColor();
        TargetMonsters.AddRange(Icons(Pvp.GetMatchingUserMonsterParty, Pvp.GetMatchingUserMonsterId, Pvp.GetMatchingUserStar));
        TargetLeader = LeaderOf(TargetMonsters);
        Split(TargetMonsters, TargetMonstersTop, TargetMonstersBottom);
        ShowOwnSide(type == parties.Attack2 ? type : parties.Attack1);
    }

    [PropertyName] public partial string TargetPlayerName { get; set; }
    [PropertyName] public partial string TargetPlayerRate { get; set; }
    [PropertyName] public partial int TargetCrownColor { get; set; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> TargetMonsters { get; }

    [PropertyName] public partial string OwnPlayerName { get; set; }
    [PropertyName] public partial int OwnPlayerRate { get; set; }
    [PropertyName] public partial int OwnCrownColor { get; set; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> OwnMonsters { get; }

    /// <summary>The figures that face each other: the first monster of either side. Empty for a side without any.</summary>
    [PropertyName] public partial string TargetLeader { get; set; }
    [PropertyName] public partial string OwnLeader { get; set; } = "";

    /// <summary>Five faces a side stand larger, three above two.</summary>
    [PropertyName] public partial bool HasOneParty { get; set; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> TargetMonstersTop { get; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> TargetMonstersBottom { get; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> OwnMonstersTop { get; }
    [PropertyName] public partial Collection<BattlePartySelectMonsterIconContext> OwnMonstersBottom { get; }

    [PropertyName] public partial bool IsAttack2 { get; set; }

    /// <summary>Whether somebody stands in each party of the chosen type.</summary>
    [PropertyName] public partial bool PartyExist { get; set; }

    /// <summary>
    /// Also if another device has emptied both types: the server refuses, gives the energy back and so leads out of this page.
    /// </summary>
    [PropertyName] public partial bool CanGoOn { get; set; }
    [PropertyName] public partial string BattleStartButtonText { get; set; } = "";

    public MonsterPartyType CurrentPartyType => IsAttack2 ? parties.Attack2 : parties.Attack1;

    /// <summary>Shows the parties that the player has now: another device may have changed them.</summary>
    public void Renew() => ShowOwnSide(CurrentPartyType);

    /// <summary>The player has tapped one of the two types.</summary>
    protected virtual void OnAttackChosen() { }

    void Choose(MonsterPartyType type)
    {
        ShowOwnSide(type);
        OnAttackChosen();
    }

    void ShowOwnSide(MonsterPartyType type)
    {
        IsAttack2 = type == parties.Attack2;
        PartyExist = parties.IsComplete(type);
        CanGoOn = PartyExist || !(parties.IsComplete(parties.Attack1) || parties.IsComplete(parties.Attack2));
        BattleStartButtonText = Texts.Format("PVP_PARTY_SELECT_BATTLE", parties.NameOf(type));
        OwnMonsters.Refill(Icons(number => VersusParties.Find(type, number), User.GetUserMonsterId, User.GetUserStar));
        OwnLeader = LeaderOf(OwnMonsters);
        Split(OwnMonsters, OwnMonstersTop, OwnMonstersBottom);
    }

    static string LeaderOf(IEnumerable<BattlePartySelectMonsterIconContext> side) =>
        side.FirstOrDefault(place => !place.IsEmpty)?.MonsterId ?? "";

    void Split(
        Collection<BattlePartySelectMonsterIconContext> party,
        Collection<BattlePartySelectMonsterIconContext> top, Collection<BattlePartySelectMonsterIconContext> bottom)
    {
        if (!HasOneParty) return;
        top.Refill(party.Take(PlacesOnTop));
        bottom.Refill(party.Skip(PlacesOnTop));
    }

    IEnumerable<BattlePartySelectMonsterIconContext> Icons(
        Func<int, PartyLineup?> findParty, Func<ulong, int> findSpecies, Func<ulong, UserStarModel?> findStar) =>
        from number in parties.Numbers
        let party = findParty(number) ?? new UserBattleMonsterPartyModel()
        from place in party.userMonsterIds.Zip(party.equippedUserStarEvolutionMonsterIds, (monster, star) => (monster, star))
        select new BattlePartySelectMonsterIconContext(number, findSpecies(place.monster), findStar(place.star));

    [EventMethod("SelectAttack1")] void OnSelectAttack1() => Choose(parties.Attack1);
    [EventMethod("SelectAttack2")] void OnSelectAttack2() => Choose(parties.Attack2);
}
