using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The editor of a party of any type and number: five places above, the box below. Only saving changes anything.</summary>
public sealed partial class QuestPartyEditContext : PartyContext
{
    /// <summary>The party has been saved, or the player leaves without that.</summary>
    public Action? Finished;

    readonly Component host;
    readonly MonsterPartyType partyType;
    readonly PartyDraft draft;
    PartyFormation formation;
    bool hasUsedRecommend;

    /// <param name="host">Runs the editor's routines, which end with it.</param>
    /// <param name="partyType">With the number, the party that is edited.</param>
    /// <param name="partyNumber">From 1.</param>
    public QuestPartyEditContext(Component host, MonsterPartyType partyType, int partyNumber)
    {
        (this.host, this.partyType, CurrentPartyNumber) = (host, partyType, partyNumber);
        var saved = User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, partyNumber);
        formation = PartyFormation.Of(saved);
        draft = new PartyDraft((saved ?? new()).userMonsterIds.Select(User.GetUserMonster));
        List = new MonsterListContext(host, "PartySortType") { SelectMonster = Pick, PageShown = MarkCells };
    }

    [PropertyName] public partial MonsterListContext List { get; set; }
    [PropertyName] public partial bool CanRemove { get; set; }

    /// <summary>What the next tap will do, or why the last one did nothing.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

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

    void Pick(QuestMonsterBoxListContentContext cell)
    {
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
            bool isMarked = place.Index == draft.MarkedPlace;
            (place.IsActive, place.IsSelected) = (isMarked && !place.IsExist, isMarked && place.IsExist);
        }

        CanRemove = draft.IsTargetTaken;
        Hint = Texts.Get(draft switch
        {
            { IsTargetTaken: true } => "PARTY_HINT_REPLACE",
            { IsFull: true } => "PARTY_HINT_FULL",
            { Target: PartyDraft.NoPlace } => "PARTY_HINT_PLACE",
            _ => "PARTY_HINT_PICK",
        });
        MarkCells();
    }

    void MarkCells()
    {
        foreach (var cell in List.Monsters)
        {
            var monster = cell.UserMonster;
            (cell.IsSelected, cell.IsAvailable, cell.IsLimited) = (draft.Contains(monster), draft.IsAvailable(monster), IsBarred(monster));
        }
    }

    void ChangeFormation(PartyFormation chosen)
    {
        formation = chosen;
        Change(draft.Deselect);
    }

    IEnumerator UpdateMonsterParty()
    {
        ulong[] ids = [.. draft.Places.Select(monster => monster?.id ?? 0)];
        var save = new MonsterPartySaveApi
        {
            Request =
            {
                partyType = (int)partyType, partyNumber = CurrentPartyNumber, formationId = formation.Model.id,
                userMonsterId1 = ids[0], userMonsterId2 = ids[1], userMonsterId3 = ids[2],
                userMonsterId4 = ids[3], userMonsterId5 = ids[4],
            },
        };
        save.Request.Check();
        yield return save.SendConnecting();
        if (!save.Succeeded || save.Answer.userMonsterParty is not { } saved) yield break;

        AnalyticsEvents.EditParty(saved.id, saved.formationId, ids.Select(id => (int)id), hasUsedRecommend);
        Finished.SafeInvoke();
    }

    [EventMethod] void SelectMonsterView(QuestMonsterPlaceContext place) => Change(() => draft.Tap(place.Index));
    [EventMethod] void SelectRemoveTarget() => Change(draft.RemoveTarget);
    [EventMethod] void Exchange(int fromIndex, int toIndex) => Change(() => draft.Exchange(fromIndex, toIndex));

    [EventMethod]
    void SelectMonsterViewDetail(QuestMonsterPlaceContext place)
    {
        if (place.UserMonster is { } monster) QuestPartyEditMonsterDetailContext.Show(monster);
    }

    [EventMethod]
    void SelectFormationChange()
    {
        var choice = new QuestFormationSelectContext(formation) { SelectFormation = ChangeFormation };
        Hub.OverContentParent.OpenWindow(choice);
    }

    [EventMethod]
    void SelectRecommend()
    {
        hasUsedRecommend = true;
        List.ShowStrongest(() => Change(() => draft.FillWith(List.Monsters.Select(cell => cell.UserMonster))));
    }

    [EventMethod] void SelectSave() => host.StartCoroutine(UpdateMonsterParty());
    [EventMethod] void SelectBack() => Finished.SafeInvoke();
}
