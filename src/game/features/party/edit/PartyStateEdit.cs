namespace Quillmoor.Screens;

/// <summary>Opens the editor on the chosen quest party. Saved or not, the way leads back to the choice.</summary>
public sealed class PartyStateEdit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Owner.PartyEditContext = new QuestPartyEditContext(Owner.Scene, MonsterPartyType.Quest, Owner.CurrentPartyNumber)
        {
            Quest = Owner.Quest,
            List = { Filter = Owner.FilterContext },
            Finished = () => Owner.ChangeState(PartyStateType.Select),
        };
        Hub.Header.Close();
        Owner.Scene.Object.OpenWindow(Owner.PartyEditContext);
    }

    protected override void OnExit()
    {
        if (Owner.PartyEditContext is not { } editor) return;
        Owner.FilterContext = editor.List.Filter;
        editor.Close();
    }
}
