namespace Quillmoor.Screens;

/// <summary>What became of a monster that the player has picked from the list.</summary>
public enum PickResult { Placed, Removed, KinInParty, NoTarget }

/// <summary>A party while it is edited: who stands where, and which place the next pick goes to. No two of a group stand in it.</summary>
public sealed class PartyDraft
{
    public const int NoPlace = -1;

    readonly UserMonsterModel?[] places;

    public PartyDraft(IEnumerable<UserMonsterModel?> monsters)
    {
        places = [.. monsters];
        Aim(FirstEmptyPlace);
    }

    public IReadOnlyList<UserMonsterModel?> Places => places;

    /// <summary>The place that the next pick fills, or whose monster it replaces.</summary>
    public int Target { get; private set; }

    /// <summary>The target, as far as it is drawn as one: a place that has just been emptied is not.</summary>
    public int MarkedPlace { get; private set; }

    public bool IsFull => FirstEmptyPlace == NoPlace;

    public bool IsTargetTaken => Target != NoPlace && places[Target] is not null;

    int FirstEmptyPlace => Array.IndexOf(places, null);

    public bool Contains(UserMonsterModel monster) => PlaceOf(monster) != NoPlace;

    /// <summary>Whether the monster is a member, or no member is of its group.</summary>
    public bool IsAvailable(UserMonsterModel monster) => Contains(monster) || !PlacesOfKin(monster).Any();

    /// <summary>Puts the monster on the target. Without one, a member leaves the party and nobody joins.</summary>
    public PickResult Pick(UserMonsterModel monster)
    {
        if (Contains(monster))
        {
            places[PlaceOf(monster)] = null;
            if (Target == NoPlace) return PickResult.Removed;
        }
        else if (PlacesOfKin(monster).Any(place => place != Target)) return PickResult.KinInParty;
        else if (Target == NoPlace) return PickResult.NoTarget;

        places[Target] = monster;
        Aim(FirstEmptyPlace);
        return PickResult.Placed;
    }

    /// <summary>Makes a place the target. The second tap on a taken one empties it.</summary>
    public void Tap(int place)
    {
        if (place == Target && IsTargetTaken) RemoveTarget();
        else Aim(place);
    }

    public void RemoveTarget()
    {
        if (IsTargetTaken) (places[Target], MarkedPlace) = (null, NoPlace);
    }

    public void Exchange(int from, int to)
    {
        (places[from], places[to]) = (places[to], places[from]);
        if (Target == from || Target == to) Aim(NoPlace);
    }

    /// <summary>Lets go of the target, unless it is an empty place that is marked.</summary>
    public void Deselect() => Aim(IsTargetTaken ? NoPlace : MarkedPlace);

    /// <summary>Starts over with the first of the candidates that can stand together.</summary>
    public void FillWith(IEnumerable<UserMonsterModel> candidates)
    {
        Array.Clear(places);
        foreach (var monster in candidates.TakeWhile(_ => !IsFull).Where(IsAvailable)) places[FirstEmptyPlace] = monster;
        if (places[0] is not null) Aim(NoPlace);
    }

    void Aim(int place) => Target = MarkedPlace = place;

    int PlaceOf(UserMonsterModel monster) => Array.FindIndex(places, member => member?.id == monster.id);

    IEnumerable<int> PlacesOfKin(UserMonsterModel monster)
    {
        var group = Caches.Master.GetMonsterGroup(monster.monsterId);
        return Enumerable.Range(0, places.Length).Where(place => places[place] is { } member && group.Contains(member.monsterId));
    }
}
