namespace Quillmoor.Screens;

/// <summary>What became of a monster that the player has picked from the list.</summary>
public enum PickResult { Placed, Removed, KinInParty, InOtherParty, NoTarget }

/// <summary>A party while it is edited: who stands where, and which place the next pick goes to. It keeps to its rule.</summary>
public sealed class PartyDraft
{
    public const int NoPlace = -1;

    readonly ulong[] monsterIds;
    readonly UserMonsterModel?[] places;
    readonly PartyRule rule;

    /// <param name="monsterIds">By place; 0 for an empty one.</param>
    /// <param name="rule">Who may stand in the party.</param>
    public PartyDraft(ulong[] monsterIds, PartyRule rule)
    {
        this.monsterIds = monsterIds;
        this.rule = rule;
        places = Array.ConvertAll(monsterIds, Caches.User.GetUserMonster);
        ActivateFirstEmptyPlace();
    }

    /// <summary>Whether every change makes the first empty place the target. Otherwise only a pick does.</summary>
    public bool AlwaysAimsAtFirstEmptyPlace { get; set; }

    /// <summary>
    /// What is saved. A member whom this device doesn't know looks like an empty place, and stays until another takes it.
    /// </summary>
    public IReadOnlyList<ulong> MonsterIds => monsterIds;

    public IReadOnlyList<UserMonsterModel?> Places => places;

    /// <summary>The target: the place that the next pick fills, or whose monster it replaces.</summary>
    public int SelectedMonsterViewIndex { get; private set; }

    /// <summary>The place that is drawn as the target. A place that has just been emptied stays the target, but unmarked.</summary>
    public int MarkedPlace { get; private set; }

    public bool IsFull => FirstEmptyPlace == NoPlace;

    public bool IsTargetTaken => SelectedMonsterViewIndex != NoPlace && places[SelectedMonsterViewIndex] is not null;

    int FirstEmptyPlace => Array.IndexOf(places, null);

    public bool GetIsSelectedByUserMonsterId(ulong id) => PlaceOf(id) != NoPlace;

    /// <summary>Whether the monster is a member, or the rule lets it join those who would stay.</summary>
    public bool IsAvailable(UserMonsterModel monster) =>
        GetIsSelectedByUserMonsterId(monster.id) || (IsFree(monster) && !MeetsKin(monster));

    /// <summary>Puts the monster on the target. Without one, a member leaves the party and nobody joins.</summary>
    public PickResult Pick(UserMonsterModel monster)
    {
        if (GetIsSelectedByUserMonsterId(monster.id))
        {
            DisplaceMonsterByPlaceIndex(PlaceOf(monster.id));
            if (SelectedMonsterViewIndex == NoPlace)
            {
                AfterChange();
                return PickResult.Removed;
            }
        }
        else if (!IsFree(monster)) return PickResult.InOtherParty;
        else if (MeetsKin(monster)) return PickResult.KinInParty;
        else if (SelectedMonsterViewIndex == NoPlace) return PickResult.NoTarget;

        PlaceMonster(SelectedMonsterViewIndex, monster);
        ActivateFirstEmptyPlace();
        return PickResult.Placed;
    }

    /// <summary>Makes a place the target. The second tap on a taken one empties it.</summary>
    public void Tap(int place)
    {
        if (place == SelectedMonsterViewIndex && IsTargetTaken) RemoveTarget();
        else Aim(place);
    }

    public void RemoveTarget()
    {
        if (!IsTargetTaken) return;
        DisplaceMonsterByPlaceIndex(SelectedMonsterViewIndex);
        MarkedPlace = NoPlace;
        AfterChange();
    }

    /// <summary>Whoever has left the box, or joined another party that keeps them out of this one, leaves an empty place.</summary>
    public void RemoveLost()
    {
        for (int place = 0; place < places.Length; place++)
            if (places[place] is { } member && !(Caches.User.HasInBox(member.id) && IsFree(member))) DisplaceMonsterByPlaceIndex(place);
        AfterChange();
    }

    /// <summary>Swaps two places. If one of them was the marked target, there is no target afterwards.</summary>
    public void Exchange(int from, int to)
    {
        (places[from], places[to]) = (places[to], places[from]);
        (monsterIds[from], monsterIds[to]) = (monsterIds[to], monsterIds[from]);
        if (MarkedPlace == from || MarkedPlace == to) Aim(NoPlace);

        // A place that has been emptied is the target without a mark. If the swap has put somebody there, the next pick replaces them.
        if (IsTargetTaken) MarkedPlace = SelectedMonsterViewIndex;
        AfterChange();
    }

    /// <summary>Leaves no target, unless that is an empty place that is marked.</summary>
    public void Deselect()
    {
        Aim(IsTargetTaken ? NoPlace : MarkedPlace);
        AfterChange();
    }

    /// <summary>
    /// Starts over with the first candidates that may stand together. The same members as before stay in the places that the player has
    /// given them: in others they may be weaker.
    /// </summary>
    public void PlaceMonstersBasedOnFirstFive(IEnumerable<UserMonsterModel> candidates)
    {
        UserMonsterModel?[] before = [.. places];
        DisplaceAllMonsters();
        foreach (var monster in candidates.TakeWhile(_ => !IsFull))
            if (IsFree(monster) && (rule.AllowsKin || !PlacesOfKin(monster).Any())) PlaceMonster(FirstEmptyPlace, monster);
        if (places.ToHashSet().SetEquals(before))
            for (int place = 0; place < places.Length; place++) PlaceMonster(place, before[place]);
        if (Array.Exists(places, member => member is not null)) Aim(NoPlace);
        AfterChange();
    }

    void AfterChange()
    {
        if (AlwaysAimsAtFirstEmptyPlace) ActivateFirstEmptyPlace();
    }

    void PlaceMonster(int place, UserMonsterModel? monster)
    {
        places[place] = monster;
        monsterIds[place] = monster?.id ?? 0;
    }

    void DisplaceMonsterByPlaceIndex(int place) => PlaceMonster(place, null);

    void DisplaceAllMonsters()
    {
        for (int place = 0; place < places.Length; place++) DisplaceMonsterByPlaceIndex(place);
    }

    void ActivateFirstEmptyPlace() => Aim(FirstEmptyPlace);

    void Aim(int place) => SelectedMonsterViewIndex = MarkedPlace = place;

    bool IsFree(UserMonsterModel monster) => rule.OtherPartyOf(monster) == 0;

    /// <summary>Kin on the target is no hindrance: the monster would replace it.</summary>
    bool MeetsKin(UserMonsterModel monster) =>
        !rule.AllowsKin && PlacesOfKin(monster).Any(place => place != SelectedMonsterViewIndex);

    int PlaceOf(ulong id) => Array.FindIndex(places, member => member?.id == id);

    IEnumerable<int> PlacesOfKin(UserMonsterModel monster)
    {
        var group = Caches.Master.GetMonsterGroup(monster.monsterId);
        return Enumerable.Range(0, places.Length).Where(place => places[place] is { } member && group.Contains(member.monsterId));
    }
}
