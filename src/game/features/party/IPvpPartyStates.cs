namespace Quillmoor.Screens;

/// <summary>Whoever gives the party scene its states for ranked matches.</summary>
public interface IPvpPartyStates
{
    void RegisterWith(PartyStateManager scene);
}
