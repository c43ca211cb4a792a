/*
 * Pairs owned stars with the members of one saved party in a StarEquipDraft, and sends the result
 * only on a save. Taps on slots and cells go to the draft; then FilterAndSort reloads the list, or
 * ShowDraft merely repaints slots, cells, hint and HasChanges. PartyMonsterSlots, StarEquipSlots
 * and the draft's ids share one slot index, so StartFromSaved rebuilds them together. A refetch
 * may renew the members, start over or take stars off the draft.
 */
using System.Diagnostics.CodeAnalysis;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The window in which the player hangs stars above the five monsters of a saved party.</summary>
public sealed partial class StarEquipContext : Context
{
    static readonly SortMenu Orders = new(MonsterSortData.AllSpeedFirst, "StarEquipSortType", "StarEquipSortReverse") { IsPickList = true };

    readonly Component host;
    readonly MonsterPartyType partyType;
    readonly int partyNumber;
    StarEquipDraft draft;
    SeenParties seen;

    /// <param name="host">Runs the list's routines and the save.</param>
    /// <param name="partyType">The parties of this type must have been fetched.</param>
    /// <param name="partyNumber">From 1.</param>
    public StarEquipContext(Component host, MonsterPartyType partyType, int partyNumber)
    {
        this.host = host;
        this.partyType = partyType;
        this.partyNumber = partyNumber;
        PartyTitle = $"PARTY{partyNumber:D2}";
        PartyName = VersusParties.EventArena.Types.Contains(partyType)
            ? VersusParties.EventArena.NameOf(partyType)
            : $"{Texts.Get("PARTY_TEXT1")} {partyNumber}";
        // Must precede the list, whose PageShown handler, ShowDraft, reads the slots and the
        // draft.
        StartFromSaved();
        List = new(host, Orders, new StarSource(), (star, sortType) => new(star, sortType))
        {
            NewFilterDialog = () => new StarFilterContext(),
            SelectCell = OnSelectStar,
            HoldCell = cell => Hub.OpenStarDetail(cell.Star.UserStar),
            PageShown = ShowDraft,
        };
    }

    public Action? Saved { get; init; }

    [PropertyName] public partial string PartyTitle { get; set; }

    /// <summary>As all other pages call it.</summary>
    [PropertyName] public partial string PartyName { get; set; }

    [PropertyName] public partial Collection<StarEquipMonsterSlotContext> PartyMonsterSlots { get; }
    [PropertyName] public partial Collection<StarEquipSlotContext> StarEquipSlots { get; }
    [PropertyName] public partial LocalListContext<StarFacts, StarEquipListContentContext> List { get; set; }

    [PropertyName] public partial bool HasChanges { get; set; }
    [PropertyName] public partial bool HasStars { get; set; } = User.HasStars;

    /// <summary>What the next tap will do, or why the last one did nothing.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

    /// <summary>
    /// Looked up at each use, so it follows the cache after a refetch. A party that isn't found
    /// reads as a new model, not null.
    /// </summary>
    UserMonsterPartyModel Party => User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, partyNumber) ?? new();

    /// <summary>
    /// The first arm that matches wins, so a lack of members or stars hides the hints about taps.
    /// An empty list means that no star fits only while no filter or name narrows it; otherwise the
    /// chosen slot's usual hint stays.
    /// </summary>
    string NextStepKey => draft switch
    {
        _ when !StarEquipSlots.Any(slot => slot.IsShow) => "STAR_EQUIP_NO_MEMBERS",
        _ when !HasStars => "STARBOX_EMPTY",
        { SelectedSlotIndex: not null } when List is { IsEmpty: true, FilteredAny: false, FilteredName: "" } => "STAR_EQUIP_NONE_FITS",
        { SelectedSlotIndex: { } slot } => draft.EquippedStarIds[slot] == 0 ? "STAR_EQUIP_PICK_STAR" : "STAR_EQUIP_REPLACE",
        { SelectedStar: not null } => StarEquipSlots.Any(slot => slot.IsHighlighted) ? "STAR_EQUIP_PICK_SLOT" : "STAR_EQUIP_NO_FIT",
        _ => "STAR_EQUIP_START",
    };

    [ViewEvent] public partial void Refuse();

    public override void Open()
    {
        FilterAndSort();
        base.Open();
        this.OnRefetched(() =>
        {
            // With unchanged parties the draft survives and its members are renewed. With changed
            // ones an untouched draft starts over, while an edited one is kept, and SelectSave
            // consults seen before sending it.
            if (!seen.HaveChanged) RenewMembers();
            else if (!HasChanges) StartFromSaved();
            // Needs the renewed cast times, since RemoveLost checks against them: a star of cast
            // time 5 leaves a slot whose monster now has 7, unless the slot came with that star.
            draft.RemoveLost(star => HolderOf(star) is not null);
            HasStars = User.HasStars;
            FilterAndSort();
        });
    }

    public override void Close()
    {
        // The list's routines run on host, not on this window, so they have to be stopped here.
        List.StopLoading();
        base.Close();
    }

    /// <summary>
    /// Drops all edits and the selection. The slots are filled before the draft is made, because it
    /// takes its cast times from them.
    /// </summary>
    [MemberNotNull(nameof(draft), nameof(seen))]
    void StartFromSaved()
    {
        seen = new(StartAnew, (partyType, partyNumber));
        var monsters = Array.ConvertAll(Party.userMonsterIds, User.GetUserMonster);
        PartyMonsterSlots.Refill(monsters.Select(monster => new StarEquipMonsterSlotContext(monster)));
        StarEquipSlots.Refill(monsters.Select((monster, slot) => new StarEquipSlotContext(slot, monster)));
        draft = new([.. StarEquipSlots.Select(slot => slot.EquipCastTime)], Party.equippedUserStarEvolutionMonsterIds);
    }

    /// <summary>They are still the same, but may have evolved.</summary>
    void RenewMembers()
    {
        var monsters = Array.ConvertAll(Party.userMonsterIds, User.GetUserMonster);
        PartyMonsterSlots.Renew(monsters.Select(monster => new StarEquipMonsterSlotContext(monster)));
        // A place without a monster gets 0, and then the draft accepts only the star that the slot
        // came with.
        foreach (var slot in StarEquipSlots) slot.EquipCastTime = monsters[slot.SlotIndex]?.Species.GetStarCastTime() ?? 0;
        // The draft has a list of its own and must be handed the new times too. Its stars and
        // selection stay.
        draft.CastTimes = [.. StarEquipSlots.Select(slot => slot.EquipCastTime)];
    }

    void StartAnew()
    {
        StartFromSaved();
        FilterAndSort();
    }

    void FilterAndSort()
    {
        ShowDraft();
        // Offered captures the chosen slot and the stars in the others, so a change of either
        // needs a new source. Without a chosen slot it lets every star through.
        List.Source = new StarSource(draft.Offered());
        List.Load();
    }

    void ShowDraft()
    {
        foreach (var slot in StarEquipSlots) UpdateEquipSlotDisplay(slot);
        foreach (var cell in List.Cells)
        {
            cell.ShowFlag = draft.EquippedStarIds.Contains(cell.UserStarId);
            cell.IsSelected = draft.SelectedStar?.Id == cell.UserStarId;
            SetStarAvailable(cell);
        }

        HasChanges = draft.HasChanged;
        // Comes after the slots are updated: the hint for a selected star depends on whether any
        // slot is highlighted.
        Hint = Texts.Get(NextStepKey);
    }

    void UpdateEquipSlotDisplay(StarEquipSlotContext slot)
    {
        slot.Show(User.GetUserStar(draft.EquippedStarIds[slot.SlotIndex]));
        slot.IsHighlighted = draft.IsHighlighted(slot.SlotIndex);
    }

    /// <summary>
    /// A star is available when no sister party holds it and no other slot has a different star of
    /// its kind. With one of two twins in slot 0, the second is unavailable while slot 3 or no slot
    /// is chosen, but available while slot 0 is, since it would replace the first.
    /// </summary>
    void SetStarAvailable(StarEquipListContentContext cell)
    {
        var holder = HolderOf(cell.UserStarId);

        // One in the chosen slot makes way for it.
        bool hasTwinHere = draft.EquippedStarIds.Where((id, slot) => id != cell.UserStarId && slot != draft.SelectedSlotIndex)
            .Any(id => User.GetUserStar(id)?.starEvolutionMonsterId == cell.StarEvolutionMonsterId);
        cell.IsAvailable = holder is null && !hasTwinHere;
        cell.MarkPvpParty(holder?.partyNumber ?? 0);
    }

    /// <summary>The sister party that keeps the star from this one. Only those of ranked matches do.</summary>
    UserMonsterPartyModel? HolderOf(ulong star) => !VersusParties.Pvp.Types.Contains(partyType) ? null : VersusParties.Pvp.Numbers
        .Where(number => number != partyNumber)
        .Select(number => User.GetUserMonsterPartyByTypeAndPartyNumber(partyType, number))
        .FirstOrDefault(other => other?.equippedUserStarEvolutionMonsterIds.Contains(star) == true);

    /// <summary>
    /// An unavailable star never reaches the draft, and its hint lasts until ShowDraft writes the
    /// next one. TapStar is true only when the chosen slot took the star; that ends the slot's
    /// selection and widens the offer, so the list must reload. Selecting a star changes only marks
    /// and highlights.
    /// </summary>
    void OnSelectStar(StarEquipListContentContext cell)
    {
        if (!cell.IsAvailable)
        {
            Hint = Texts.Get(cell.IsInAnyParty ? "STAR_EQUIP_IN_OTHER_PARTY" : "STAR_EQUIP_TWIN");
            Refuse();
        }
        else if (draft.TapStar(cell.Star)) FilterAndSort();
        else ShowDraft();
    }

    IEnumerator Leave()
    {
        if (HasChanges)
        {
            var question = Hub.OpenYesNoDialog(new() { text = Texts.Get("STAR_EQUIP_ABANDON_ASK") });
            yield return question;
            if (!question.IsYes) yield break;
        }

        Close();
    }

    static void AskToChooseAnew(string news) => Hub.OpenCommonDialog(new() { text = $"{news}\n{Texts.Get("STAR_EQUIP_ANEW")}" });

    IEnumerator SaveStarEquip()
    {
        // Edits a clone, so the cached party keeps its stars if the save fails. The window then
        // stays open with the draft as it was.
        var edited = Party.DeepClone();
        edited.EquipStars(draft.EquippedStarIds);
        var save = new MonsterPartySaveApi();
        save.Request.Fill(edited);
        yield return save.SendConnecting();
        if (!save.Succeeded) yield break;

        Close();
        Saved.SafeInvoke();
    }

    [EventMethod]
    void SelectStarEquipSlot(StarEquipSlotContext slot)
    {
        // False only when a selected star doesn't fit this slot; the star then stays selected for
        // another try. Choosing or emptying a slot changes the offer, hence the reload.
        if (draft.TapSlot(slot.SlotIndex))
        {
            FilterAndSort();
        }
        else
        {
            ShowDraft();
            Refuse();
        }
    }

    [EventMethod]
    void SelectSave()
    {
        // Taps are ignored while the window is off screen. The save runs on host because it closes
        // this window before it calls Saved.
        if (this.IsOnScreen) host.StartCoroutine(seen.UnlessChanged(
            goOn: () => host.StartCoroutine(SaveStarEquip()), tell: AskToChooseAnew));
    }

    [EventMethod]
    void SelectBack()
    {
        if (this.IsOnScreen) host.StartCoroutine(Leave());
    }
}
