/*
 * Edits a party on a PartyDraft and sends it to the server only on saving. Taps, exchanges, picks
 * from the box and a change of formation alter the draft or the formation, and ShowDraft then
 * redraws the places, the hint and the marks in the box. Finished runs after a successful save, or
 * directly when the player goes back.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The editor of a party of any type and number: five places above, the box below. Only saving changes anything.</summary>
public sealed partial class QuestPartyEditContext : PartyContext
{
    /// <summary>The party has been saved, or the player leaves without that.</summary>
    [EventMethod("SelectBack")] public Action? Finished;

    readonly Component host;
    readonly MonsterPartyType partyType;
    readonly PartyDraft draft;
    PartyFormation formation;
    /// <summary>
    /// Stays true once set, even if the player rearranges the party afterwards, and goes into the
    /// report of the save.
    /// </summary>
    bool hasUsedRecommend;

    /// <param name="host">Runs the editor's routines, which end with it.</param>
    /// <param name="partyType">With the number, the party that is edited.</param>
    /// <param name="partyNumber">From 1.</param>
    public QuestPartyEditContext(Component host, MonsterPartyType partyType, int partyNumber)
    {
        (this.host, this.partyType, CurrentPartyNumber) = (host, partyType, partyNumber);
        var saved = User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, partyNumber);
        formation = PartyFormation.Of(saved);
        // A party that was never saved falls back to a new model, so the draft is built in the
        // same way for both.
        draft = new PartyDraft((saved ?? new()).userMonsterIds.Select(User.GetUserMonster));
        // ShowDraft marks only the cells that the list holds at that moment, so MarkCells has to
        // run again for each page shown.
        List = new MonsterListContext(host, "PartySortType") { SelectMonster = OnSelectMonster, PageShown = MarkCells };
    }

    [PropertyName] public partial MonsterListContext List { get; set; }
    [PropertyName] public partial bool CanRemove { get; set; }

    /// <summary>What the next tap will do, or why the last one did nothing.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

    int SelectedFormationId => formation.Model.id;

    [ViewEvent] public partial void Refuse();

    public override void Open()
    {
        ShowDraft();
        List.Load();
        base.Open();
    }

    public override void Close()
    {
        List.StopLoading();
        base.Close();
    }

    void OnSelectMonster(QuestMonsterBoxListContentContext cell)
    {
        // Both refusals leave the draft as it was. ShowDraft writes a hint of its own, so the one
        // about kin has to come after it. NoTarget keeps the hint from ShowDraft, which for a full
        // party is PARTY_HINT_FULL.
        var result = draft.Pick(cell.UserMonster);
        ShowDraft();
        if (result == PickResult.KinInParty) Hint = Texts.Get("PARTY_HINT_KIN");
        if (result is PickResult.KinInParty or PickResult.NoTarget) Refuse();
    }

    void Change(Action edit)
    {
        edit();
        ShowDraft();
    }

    void ShowDraft()
    {
        Show(formation, draft.Places);
        foreach (var place in PartyMonsters)
        {
            // An empty marked place is drawn active, a taken one selected. After a removal
            // MarkedPlace is NoPlace while Target stays, so nothing is drawn as marked although
            // the next pick still goes there.
            bool isMarked = place.Index == draft.MarkedPlace;
            (place.IsActive, place.IsSelected) = (isMarked && !place.IsExist, isMarked && place.IsExist);
        }

        CanRemove = draft.IsTargetTaken;
        // The first match wins: with a member of a full party as the target, the hint speaks of
        // replacing, not of the party being full.
        Hint = Texts.Get(draft switch
        {
            { IsTargetTaken: true } => "PARTY_HINT_REPLACE",
            { IsFull: true } => "PARTY_HINT_FULL",
            { SelectedMonsterViewIndex: PartyDraft.NoPlace } => "PARTY_HINT_PLACE",
            _ => "PARTY_HINT_PICK",
        });
        MarkCells();
    }

    void MarkCells()
    {
        foreach (var cell in List.Monsters)
        {
            var monster = cell.UserMonster;
            cell.IsSelected = draft.GetIsSelectedByUserMonsterId(monster.id);
            (cell.IsAvailable, cell.IsLimited) = (draft.IsAvailable(monster), IsBarred(monster));
        }
    }

    void OnSelectFormation(PartyFormation chosen)
    {
        formation = chosen;
        // The formation has to be set before this, because Change redraws with it. Deselect lets
        // go of a taken target but keeps a marked empty place.
        Change(draft.Deselect);
    }

    IEnumerator UpdateMonsterParty()
    {
        // An empty place is sent as 0. The request reads ids[0] to ids[4], so a draft with fewer
        // than five places would throw here.
        ulong[] ids = [.. draft.Places.Select(monster => monster?.id ?? 0)];
        var save = new MonsterPartySaveApi
        {
            Request =
            {
                partyType = (int)partyType, partyNumber = CurrentPartyNumber, formationId = SelectedFormationId,
                userMonsterId1 = ids[0], userMonsterId2 = ids[1], userMonsterId3 = ids[2],
                userMonsterId4 = ids[3], userMonsterId5 = ids[4],
            },
        };
        save.Request.Check();
        yield return save.SendConnecting();
        // After a failed request, or an answer without a party, Finished is not called, and the
        // draft stays as the player left it.
        if (!save.Succeeded || save.Answer.userMonsterParty is not { } saved) yield break;

        AnalyticsEvents.EditParty(saved.id, saved.formationId, ids.Select(id => (int)id), hasUsedRecommend);
        Finished.SafeInvoke();
    }

    [EventMethod("SelectMonsterView")] void OnSelectMonsterView(QuestMonsterPlaceContext place) => Change(() => draft.Tap(place.Index));
    [EventMethod("SelectRemoveTarget")] void OnSelectRemoveTarget() => Change(draft.RemoveTarget);
    [EventMethod("Exchange")] void OnExchange(int fromIndex, int toIndex) => Change(() => draft.Exchange(fromIndex, toIndex));

    [EventMethod("SelectMonsterViewDetail")]
    void OnSelectMonsterViewDetail(QuestMonsterPlaceContext place)
    {
        if (place.UserMonster is { } monster) QuestPartyEditMonsterDetailContext.Show(monster, this);
    }

    [EventMethod("SelectFormationChange")]
    void OnSelectFormationChange()
    {
        var choice = new QuestFormationSelectContext(SelectedFormationId) { SelectFormation = OnSelectFormation };
        this.OpenOver(choice);
    }

    [EventMethod("SelectRecommend")]
    void OnSelectRecommend()
    {
        hasUsedRecommend = true;
        // The draft is filled in the callback, so it takes the monsters that the list holds by
        // then, not those at the time of the tap.
        List.UpdateForRecommend(() => Change(() => draft.PlaceMonstersBasedOnFirstFive(List.Monsters.Select(cell => cell.UserMonster))));
    }

    [EventMethod("SelectSave")] void OnSelectSave() => host.StartCoroutine(UpdateMonsterParty());
}
