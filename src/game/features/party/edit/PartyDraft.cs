namespace Quillmoor.Screens;

/// <summary>What became of a monster that the player has picked from the list.</summary>
public enum PickResult { Placed, Removed, KinInParty, NoRoom }

/// <summary>A party while it is edited: who stands where, and which place the next pick goes to. No two of a group stand in it.</summary>
public sealed class PartyDraft
{
    public const int NoPlace = -1;

    readonly UserMonsterModel?[] places;

    public PartyDraft(IEnumerable<UserMonsterModel?> monsters)
    {
        places = [.. monsters];
        Target = FirstEmptyPlace;
    }

    public IReadOnlyList<UserMonsterModel?> Places => places;

    /// <summary>The place that the next pick fills, or whose monster it replaces.</summary>
    public int Target { get; private set; }

    public bool IsFull => FirstEmptyPlace == NoPlace;

    public bool IsTargetTaken => Target != NoPlace && places[Target] is not null;

    int FirstEmptyPlace => Array.IndexOf(places, null);

    public bool Contains(UserMonsterModel monster) => PlaceOf(monster) != NoPlace;

    /// <summary>Whether the monster is a member, or no member is of its group.</summary>
    public bool IsAvailable(UserMonsterModel monster) => Contains(monster) || !PlacesOfKin(monster).Any();

    /// <summary>A member moves to the target, or leaves if there is none. Others join, if need be on the first empty place.</summary>
    public PickResult Pick(UserMonsterModel monster)
    {
        if (Contains(monster))
        {
            places[PlaceOf(monster)] = null;
            if (Target == NoPlace) return PickResult.Removed;
        }
        else if (PlacesOfKin(monster).Any(place => place != Target)) return PickResult.KinInParty;
        else if (Target == NoPlace && IsFull) return PickResult.NoRoom;

        places[Target == NoPlace ? FirstEmptyPlace : Target] = monster;
        Target = FirstEmptyPlace;
        return PickResult.Placed;
    }

    /// <summary>Makes a place the target. The second tap on a taken one empties it.</summary>
    public void Tap(int place)
    {
        if (place == Target) RemoveTarget();
        Target = place;
    }

    public void RemoveTarget()
    {
        if (Target != NoPlace) places[Target] = null;
    }

    public void Exchange(int from, int to)
    {
        (places[from], places[to]) = (places[to], places[from]);
        if (Target == from || Target == to) Target = NoPlace;
    }

    /// <summary>Lets go of a member that was about to be replaced. An empty target stays.</summary>
    public void Deselect()
    {
        if (IsTargetTaken) Target = NoPlace;
    }

    /// <summary>Starts over with the first of the candidates that can stand together.</summary>
    public void FillWith(IEnumerable<UserMonsterModel> candidates)
    {
        Array.Clear(places);
        foreach (var monster in candidates.TakeWhile(_ => !IsFull).Where(IsAvailable)) places[FirstEmptyPlace] = monster;
        Target = NoPlace;
    }

    int PlaceOf(UserMonsterModel monster) => Array.FindIndex(places, member => member?.id == monster.id);

    IEnumerable<int> PlacesOfKin(UserMonsterModel monster)
    {
        var group = Caches.Master.GetMonsterGroup(monster.monsterId);
        return Enumerable.Range(0, places.Length).Where(place => places[place] is { } member && group.Contains(member.monsterId));
    }
}
