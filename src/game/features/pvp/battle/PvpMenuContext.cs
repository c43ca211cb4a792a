namespace Quillmoor.Screens;

/// <summary>The screen of a match. Its footer holds the player's parties, to choose the next from, or the log.</summary>
public sealed partial class PvpMenuContext : DuelHudContext
{
    [EventMethod] public Action? SelectAutoMode;

    [PropertyName] public partial Collection<PvpPartyContext> Partys { get; }

    /// <summary>The player has chosen a party, which comes at the start of the next team turn.</summary>
    [PropertyName] public partial bool IsChangeParty { get; set; }
    [PropertyName] public partial int ChangePartyNumber { get; set; }

    /// <summary>The parties change by themselves, and none can be chosen.</summary>
    [PropertyName] public partial bool IsAutoMode { get; set; }

    [PropertyName] public partial bool IsLogMode { get; set; }

    /// <summary>Null until the first party has arrived.</summary>
    public PvpPartyContext? ActiveParty => Partys.FirstOrDefault(row => row.IsActive);

    /// <summary>Party 1 begins in the middle, 2 on the left and 3 on the right.</summary>
    public void ShowParties(PvpUserParty side)
    {
        var footer = Holder?.Object.GetInChildren<FooterPartyAnchors>();
        Partys.Refill(side.PvpBattleParties.Select(party => new PvpPartyContext(party)
        {
            Anchor = party.PartyNumber switch { 1 => footer?.Center, 2 => footer?.Left, 3 => footer?.Right, _ => null },
        }));
    }

    /// <summary>The row of the party that takes the field swaps places with that of the party that leaves it.</summary>
    public void Activate(int partyNumber)
    {
        IsPartyLeaving = false;

        // Chosen or not, it is here now.
        if (ChangePartyNumber == partyNumber) Choose(null);
        var previous = ActiveParty;
        foreach (var row in Partys)
        {
            row.IsActive = row.PartyNumber == partyNumber;

            // A choice that was made during this change is still to come.
            row.IsSelected &= IsChangeParty;
        }

        if (previous is not null && ActiveParty is { } next) (previous.Anchor, next.Anchor) = (next.Anchor, previous.Anchor);
    }

    /// <param name="party">Null takes the choice back.</param>
    public void Choose(PvpPartyContext? party)
    {
        foreach (var row in Partys) row.IsSelected = row == party;
        ChangePartyNumber = party?.PartyNumber ?? 0;
        IsChangeParty = party is not null;
    }

    public int? TakeChosenParty()
    {
        if (!IsChangeParty) return null;
        IsChangeParty = false;
        return ChangePartyNumber;
    }

    /// <summary>The party that fights is there already: to tap it takes another choice back. One that leaves can be called back.</summary>
    [EventMethod("SelectParty")]
    public void ChangeParty(PvpPartyContext tapped)
    {
        if (!IsAutoMode) Choose(tapped.IsSelected || (tapped.IsActive && !IsPartyLeaving) ? null : tapped);
    }

    [EventMethod] void SelectLog() => IsLogMode = !IsLogMode;
}
