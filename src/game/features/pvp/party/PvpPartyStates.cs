/*
 * Adds the four states of ranked matches to the party scene's manager, each built on that manager
 * and filed under the type by which a change of state names it.
 */
namespace Quillmoor.Screens;

/// <summary>The states with which the party scene serves ranked matches.</summary>
sealed class PvpPartyStates : IPvpPartyStates
{
    public void RegisterWith(PartyStateManager scene)
    {
        scene.Register(PartyStateType.PvPSelect, new PartyStatePvPSelect(scene));
        scene.Register(PartyStateType.PvPEdit, new PartyStatePvPEdit(scene));
        scene.Register(PartyStateType.PvPMatching, new PartyStatePvPMatching(scene));
        scene.Register(PartyStateType.PvpPartySelect, new PartyStatePvpPartySelect(scene));
    }
}
