namespace Quillmoor.Screens;

/// <summary>Opens the editor on the chosen quest party. Saved or not, the way leads back to the choice.</summary>
public sealed class PartyStateEdit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    QuestPartyEditContext? editor;

    protected override void OnEnter(object? argument)
    {
        // The filter lasts as long as the scene; search and direction start afresh.
        var filter = editor?.List.Filter ?? new();
        editor = new QuestPartyEditContext(Owner.Scene, MonsterPartyType.Quest, Owner.CurrentPartyNumber)
        {
            Quest = Owner.Quest,
            List = { Filter = filter },
            Finished = () => Owner.ChangeState(PartyStateType.Select),
        };
        Hub.Header.Close();
        Owner.Scene.Object.OpenWindow(editor);
    }

    protected override void OnExit() => editor?.Close();
}
