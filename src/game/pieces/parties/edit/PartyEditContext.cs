using System.Diagnostics.CodeAnalysis;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The editor of a party of any type and number: five places above, the box below. Only saving changes anything.</summary>
public abstract partial class PartyEditContext : PartyContext
{
    /// <summary>The editors of the party scene remember one order between them.</summary>
    protected static readonly SortMenu PartySorting = new(MonsterSortData.All, "PartySortType");

    const double SecondsOfDoubleClick = 0.4;

    /// <summary>Leaves without saving. If there is anything to save, the player has been asked.</summary>
    public Action? SelectBack;

    /// <summary>The server has stored the party. After a refusal the editor just stays as it is.</summary>
    public Action<UserMonsterPartyModel>? Saved;

    /// <summary>The player lets the game choose.</summary>
    public Action? Recommended;

    readonly Component host;
    readonly MonsterPartyType partyType;
    PartyDraft draft;
    PartyFormation formation;
    SeenParties seen;
    int savedFormationId;
    ulong[] savedMonsterIds;

    /// <summary>Whom the latest pick has put into the party, and when: the second half of a double-click doesn't take them out again.</summary>
    (ulong MonsterId, double Time) joined;

    /// <param name="host">Runs the editor's routines, which end with it.</param>
    /// <param name="partyType">With the number, the party that is edited.</param>
    /// <param name="partyNumber">From 1.</param>
    /// <param name="rule">Who may stand in it.</param>
    /// <param name="sorting">The orders of the list.</param>
    protected PartyEditContext(Component host, MonsterPartyType partyType, int partyNumber, PartyRule rule, SortMenu sorting)
    {
        this.host = host;
        this.partyType = partyType;
        CurrentPartyNumber = partyNumber;
        PartyName = $"{Texts.Get(PartyTexts.Party)} {partyNumber}";
        Rule = rule;
        StartFromSaved();
        List = new MonsterListContext(host, sorting, new MonsterSource { Narrow = rule.Narrow }, MakeCell)
        {
            SelectCell = OnSelectMonster,
            PageShown = MarkCells,
        };
    }

    [PropertyName] public partial MonsterListContext List { get; set; }
    [PropertyName] public partial bool CanRemove { get; set; }

    [PropertyName] public partial string PartyName { get; set; }

    /// <summary>Stands above the party's name, where there are several types.</summary>
    [PropertyName] public partial string TypeName { get; set; } = "";

    /// <summary>What the next tap will do, or why the last one did nothing.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

    protected bool AlwaysAimsAtFirstEmptyPlace
    {
        get;
        init => draft.AlwaysAimsAtFirstEmptyPlace = field = value;
    }

    int SelectedFormationId => formation.Model.id;

    bool HasChanged => SelectedFormationId != savedFormationId || !draft.MonsterIds.SequenceEqual(savedMonsterIds);

    [ViewEvent] public partial void Refuse();

    public override void Open()
    {
        ShowDraft();
        List.Load();
        base.Open();
    }

    /// <summary>
    /// Another device may have changed the party, which then shows as it is now, unless the player has begun to change it here. Whoever is
    /// gone leaves an empty place.
    /// </summary>
    public void Renew()
    {
        if (seen.HaveChanged && !HasChanged) StartFromSaved();
        draft.RemoveLost();
        ShowDraft();
        List.Reload();
    }

    public override void Close()
    {
        List.StopLoading();
        base.Close();
    }

    protected virtual QuestMonsterBoxListContentContext MakeCell(MonsterFacts monster, SortType sortType) => new(monster, sortType);

    protected virtual QuestFormationSelectContext MakePicker(int formationId) => new(formationId);

    [MemberNotNull(nameof(draft), nameof(formation), nameof(seen), nameof(savedMonsterIds))]
    void StartFromSaved()
    {
        var saved = User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, CurrentPartyNumber);
        seen = new(Renew, (partyType, CurrentPartyNumber));
        formation = PartyFormation.Of(saved);
        draft = new PartyDraft((saved ?? new()).userMonsterIds, Rule) { AlwaysAimsAtFirstEmptyPlace = AlwaysAimsAtFirstEmptyPlace };
        savedFormationId = SelectedFormationId;
        savedMonsterIds = [.. draft.MonsterIds];
    }

    void OnSelectMonster(QuestMonsterBoxListContentContext cell)
    {
        ulong id = cell.UserMonster.id;
        if (id == joined.MonsterId && Time.UnscaledElapsed < joined.Time + SecondsOfDoubleClick) return;

        var result = draft.Pick(cell.UserMonster);
        if (result == PickResult.Placed) joined = (id, Time.UnscaledElapsed);
        ShowDraft();
        if (result == PickResult.KinInParty) Hint = Texts.Get("PARTY_HINT_KIN");
        if (result == PickResult.InOtherParty) Hint = Texts.Format("PARTY_HINT_OTHER", Rule.OtherPartyOf(cell.UserMonster));
        if (result is not (PickResult.Placed or PickResult.Removed)) Refuse();
    }

    void Change(Action edit)
    {
        edit();
        ShowDraft();
    }

    void ShowDraft()
    {
        Show(formation, draft.Places, Array.ConvertAll(FillIn(new()).equippedUserStarEvolutionMonsterIds, User.GetUserStar));
        foreach (var place in PartyMonsters)
        {
            bool isMarked = place.Index == draft.MarkedPlace;
            place.IsActive = isMarked && !place.IsExist;
            place.IsSelected = isMarked && place.IsExist;
        }

        CanRemove = draft.IsTargetTaken;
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
        foreach (var cell in List.Cells)
        {
            var monster = cell.UserMonster;
            cell.IsSelected = draft.GetIsSelectedByUserMonsterId(monster.id);
            cell.IsAvailable = draft.IsAvailable(monster);
            cell.IsLimited = Rule.IsLimited(monster);
            cell.Matchup = Opposition.MatchupOf(cell.ElementType);
        }
    }

    void OnSelectFormation(PartyFormation chosen)
    {
        formation = chosen;
        Change(draft.Deselect);
    }

    /// <summary>What saving would ask for now, with the stars that it would keep.</summary>
    MonsterPartySaveRequest FillIn(MonsterPartySaveRequest request)
    {
        var edited = new UserMonsterPartyModel
        {
            partyType = partyType,
            partyNumber = CurrentPartyNumber,
            formationId = SelectedFormationId,
        };
        edited.PlaceMonsters(draft.MonsterIds);
        request.Fill(edited);
        request.Check();
        return request;
    }

    /// <summary>
    /// The names of the members who had a star, and lose it because they stand on another place. Whoever has evolved since may not be able
    /// to take it up again.
    /// </summary>
    IEnumerable<string> LosingTheirStar()
    {
        var saved = User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, CurrentPartyNumber) ?? new();
        ulong[] kept = FillIn(new()).equippedUserStarEvolutionMonsterIds;
        return
            from place in saved.userMonsterIds.Zip(saved.equippedUserStarEvolutionMonsterIds, (monster, star) => (monster, star))
            where place.star != 0 && !kept.Contains(place.star)
            join member in Members on place.monster equals member.id
            let name = member.Species.GetName()
            select User.GetUserStar(place.star) is { } star && !member.Species.CanTake(star.Kind)
                ? Texts.Format("PARTY_STAR_LOSS_FOR_GOOD", name)
                : name;
    }

    IEnumerator UpdateMonsterParty()
    {
        string losing = string.Join(Texts.Get("PARTY_STAR_LOSS_AND"), LosingTheirStar());
        if (losing != "" && !HideStar)
        {
            var question = Hub.OpenYesNoDialog(new() { text = Texts.Format("PARTY_STAR_LOSS_ASK", losing) });
            yield return question;
            if (!question.IsYes) yield break;
        }

        var save = new MonsterPartySaveApi();
        FillIn(save.Request);
        yield return save.SendConnecting();
        if (save.Succeeded && save.Answer.userMonsterParty is { } saved) Saved.SafeInvoke(saved);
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
        var picker = MakePicker(SelectedFormationId);
        picker.SelectFormation = OnSelectFormation;
        this.OpenOver(picker);
    }

    [EventMethod("SelectRecommend")]
    void OnSelectRecommend()
    {
        Recommended.SafeInvoke();
        List.UpdateForRecommend(PlaceBest);
    }

    void PlaceBest()
    {
        Change(() => draft.PlaceMonstersBasedOnFirstFive(List.Cells.Select(cell => cell.UserMonster)));
        if (List.Cells.Count == 0 || List.Cells.Any(cell => cell.IsAvailable)) return;
        Hint = Texts.Get("PARTY_HINT_NOBODY_FREE");
        Refuse();
    }

    [EventMethod("SelectBack")]
    void OnSelectBack()
    {
        if (HasChanged) Hub.OpenYesNoDialog(new() { text = Texts.Get("PARTY_ABANDON_ASK"), selectYes = SelectBack });
        else SelectBack.SafeInvoke();
    }

    [EventMethod("SelectSave")] void OnSelectSave() => host.StartCoroutine(seen.UnlessChanged(goOn: Save, tell: AskToReplace));

    void Save() => host.StartCoroutine(UpdateMonsterParty());

    void AskToReplace(string news)
    {
        if (HasChanged) Hub.OpenYesNoDialog(new() { text = $"{news}\n{Texts.Get("PARTY_REPLACE_ASK")}", selectYes = Save });
        else Hub.OpenCommonDialog(new() { text = news });
    }
}
