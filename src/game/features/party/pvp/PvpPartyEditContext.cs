namespace Quillmoor.Screens;

/// <summary>The editor of one of the nine parties of ranked matches.</summary>
public sealed class PvpPartyEditContext : PartyEditContext
{
    public PvpPartyEditContext(Component host, MonsterPartyType type, int partyNumber)
        : base(host, type, partyNumber, new PvpPartyRule(type, partyNumber), PartySorting) =>
        TypeName = VersusParties.Pvp.NameOf(type);
}
