namespace Quillmoor.Screens;

/// <summary>Opens the editor on the chosen party of ranked matches.</summary>
public sealed class PartyStatePvPEdit(PartyStateManager owner) : PartyStateEdit(owner)
{
    protected override PartyStateType Choice => PartyStateType.PvPSelect;

    protected override PartyEditContext CreateEditor() =>
        new PvpPartyEditContext(Host, Owner.CurrentPvpPartyType, Owner.CurrentPvpPartyNumber);
}
