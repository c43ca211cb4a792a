namespace Quillmoor.Screens;

/// <summary>Opens the editor on the chosen quest party. Saved or not, the way leads back to the choice.</summary>
public class PartyStateEdit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    PartyEditContext? editor;

    // Once the player has let the game choose, all later saves of this scene are reported as helped.
    bool useRecommend;

    protected virtual PartyStateType Choice => PartyStateType.Select;

    protected virtual PartyEditContext CreateEditor() => new QuestPartyEditContext(Host, Owner.CurrentPartyNumber, Owner.Quest)
    {
        Land = Owner.PartySelectContext.Land,
        Opposition = Owner.PartySelectContext.Opposition,
    };

    protected override void OnEnter(object? argument)
    {
        editor = CreateEditor();
        editor.List.Filter = Owner.FilterContext;
        editor.Recommended = () => useRecommend = true;
        editor.Saved = OnSaved;
        editor.SelectBack = () => Owner.ChangeState(Choice);
        Hub.Header.Close();
        Show(editor);
    }

    protected override void OnRefetched() => editor?.Renew();

    protected override void OnExit()
    {
        if (editor is not null) Owner.FilterContext = editor.List.Filter;
    }

    void OnSaved(UserMonsterPartyModel party)
    {
        AnalyticsEvents.EditParty(party.id, party.formationId, party.userMonsterIds.Select(id => (int)id), useRecommend);
        Owner.ChangeState(Choice);
    }
}
