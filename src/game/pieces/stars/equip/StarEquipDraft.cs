namespace Quillmoor.Screens;

/// <summary>
/// The stars of a party while the player chooses them. A slot and a star are paired by tapping one and then the other, in either order;
/// a star fits a slot of its own cast time. The one that a slot came with fits, too: its monster may have learnt another since.
/// </summary>
/// <param name="castTimes">Of each slot's monster; 0 where no star fits.</param>
/// <param name="starIds">Of each slot; 0 for none.</param>
public sealed class StarEquipDraft(IReadOnlyList<int> castTimes, IEnumerable<ulong> starIds)
{
    readonly ulong[] savedStarIds = [.. starIds];
    readonly ulong[] equippedStarIds = [.. starIds];

    /// <summary>As they are now: a monster may evolve on another device.</summary>
    public IReadOnlyList<int> CastTimes { get; set; } = castTimes;

    public IReadOnlyList<ulong> EquippedStarIds => equippedStarIds;
    public bool HasChanged => !equippedStarIds.SequenceEqual(savedStarIds);

    /// <summary>It waits for a star. At most one of this and <see cref="SelectedStar"/> is set.</summary>
    public int? SelectedSlotIndex { get; private set; }

    /// <summary>It waits for a slot.</summary>
    public StarFacts? SelectedStar { get; private set; }

    public bool IsHighlighted(int slot) => slot == SelectedSlotIndex || SelectedStar is { } star && Fits(star, slot);

    /// <summary>The stars that the list is to offer now. A worker may ask it: it doesn't follow later changes.</summary>
    public Func<StarFacts, bool> Offered()
    {
        if (SelectedSlotIndex is not { } slot) return _ => true;
        HashSet<ulong> elsewhere = [.. equippedStarIds.Where((_, other) => other != slot)];
        return star => Fits(star, slot) && !elsewhere.Contains(star.Id);
    }

    /// <summary>A second tap on a slot takes its star off.</summary>
    /// <returns>Whether the tap has changed anything.</returns>
    public bool TapSlot(int slot)
    {
        if (SelectedStar is { } star && !Fits(star, slot)) return false;

        if (SelectedStar is not null || slot == SelectedSlotIndex) DoEquipStar(SelectedStar?.Id ?? 0, slot);
        else SelectedSlotIndex = slot;
        return true;
    }

    /// <returns>Whether the star has been equipped.</returns>
    public bool TapStar(StarFacts star)
    {
        if (SelectedSlotIndex is not { } slot)
        {
            SelectedStar = SelectedStar?.Id == star.Id ? null : star;
            return false;
        }

        if (!Fits(star, slot)) return false;
        DoEquipStar(star.Id, slot);
        return true;
    }

    /// <summary>Takes off those that the player no longer has, that another party has taken, or that no longer fit.</summary>
    public void RemoveLost(Func<ulong, bool> isTaken)
    {
        foreach (var (slot, id) in equippedStarIds.Index())
        {
            bool stays = Caches.User.GetUserStar(id) is { deleteFlag: 0 } star && !isTaken(id) && Fits(id, star.Kind.GetEquipCastTime(), slot);
            if (!stays) equippedStarIds[slot] = 0;
        }
        if (SelectedStar is { IsOwned: false }) SelectedStar = null;
    }

    bool Fits(StarFacts star, int slot) => Fits(star.Id, star.CastTime, slot);

    bool Fits(ulong id, int? castTime, int slot) => savedStarIds[slot] == id || (CastTimes[slot] != 0 && castTime == CastTimes[slot]);

    void DoEquipStar(ulong userStarId, int slot)
    {
        equippedStarIds.AsSpan().Replace(userStarId, 0ul);
        equippedStarIds[slot] = userStarId;
        GoToIdle();
    }

    void GoToIdle()
    {
        SelectedSlotIndex = null;
        SelectedStar = null;
    }
}
