namespace Quillmoor.Screens;

/// <summary>Opens the editor on the chosen quest party. Saved or not, the way leads back to the choice.</summary>
public sealed class PartyStateEdit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Owner.PartyEditContext = new QuestPartyEditContext(Host, MonsterPartyType.Quest, Owner.CurrentPartyNumber)
        {
            Quest = Owner.Quest,
            List = { Filter = Owner.FilterContext },
            Finished = () => Owner.ChangeState(PartyStateType.Select),
        };
        Hub.Header.Close();
        Show(Owner.PartyEditContext);
    }

    protected override void OnExit()
    {
        if (Owner.PartyEditContext is { } editor) Owner.FilterContext = editor.List.Filter;
    }
}
