namespace Quillmoor.Screens;

/// <summary>One player of a duel: who it is, and how its parties fare.</summary>
public sealed partial class PvpPlayerContext : Context
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string PLAYER_RATE_TEXT { get; set; } = "";

    /// <summary>A <see cref="CrownColorType"/>.</summary>
    [PropertyName] public partial int CrownColor { get; set; }

    /// <summary>The party on the field, and its battle power.</summary>
    [PropertyName] public partial int PartyNumber { get; set; }
    [PropertyName] public partial int BP { get; set; }

    /// <summary>How many parties of the other side it has beaten.</summary>
    [PropertyName] public partial int WinCount { get; set; }

    [PropertyName] public partial bool IsMyPlayer { get; set; }
    [PropertyName] public partial bool HasWon { get; set; }
    [PropertyName] public partial Collection<PartyLeafContext> Leaves { get; }

    /// <summary>It has no score worth telling.</summary>
    [PropertyName] public partial bool HasOneParty { get; set; }

    /// <summary>After the duel, the party that was on the field at its end.</summary>
    [PropertyName] public partial Collection<PartyLeafContext> Members { get; }

    public void Introduce(PvpUserParty side, int rate, int crownColor)
    {
        Name = side.Name;
        PLAYER_RATE_TEXT = $"{rate}";
        CrownColor = crownColor;
        PartyNumber = 0;
        BP = 0;
        WinCount = 0;
        HasOneParty = side.PvpBattleParties is [_];
        Leaves.Refill(side.PvpBattleParties.Select((party, place) => new PartyLeafContext
        {
            LeaderAssetName = party.Units.FirstOrDefault()?.MonsterModel.iconAssetName ?? "",
            Place = place,
            Beat = place % 2,
        }));
    }

    public void ShowOutcome(PvpBattleParty last, bool hasWon)
    {
        HasWon = hasWon;
        Members.Refill(last.Units.Select((unit, place) =>
            new PartyLeafContext { LeaderAssetName = unit.MonsterModel.iconAssetName, IsBeaten = unit.IsDead, Beat = place % 2 }));
    }

    public void ShowLeaves(PvpUserParty side)
    {
        foreach (var (leaf, party) in Leaves.Zip(side.PvpBattleParties))
        {
            leaf.IsBeaten = party.State == PvpBattlePartyState.AllDead;
            leaf.IsActive = !leaf.IsBeaten && party.PartyNumber == side.CurrentPartyNumber;
        }
    }
}

/// <summary>A party as a leaf, which wilts when it is beaten, and as its first monster.</summary>
public sealed partial class PartyLeafContext : Context
{
    [PropertyName] public partial string LeaderAssetName { get; set; } = "";
    [PropertyName] public partial bool IsActive { get; set; }
    [PropertyName] public partial bool IsBeaten { get; set; }

    /// <summary>From 0 on, in the order in which the parties fight.</summary>
    [PropertyName] public partial int Place { get; set; }

    /// <summary>0 or 1: the winners hop in two alternating groups.</summary>
    [PropertyName] public partial int Beat { get; set; }
}
