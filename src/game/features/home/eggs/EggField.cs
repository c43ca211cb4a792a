namespace Quillmoor.Screens;

/// <summary>
/// The fifteen nests. The first is the world tree's. Each of the others gets an egg when its time has come: the server's, if it has
/// hidden one there, or else a plain one.
/// </summary>
sealed class EggField
{
    public const int MaxPlaceEggsCount = Nests.UnderTheTree + Nests.OnTheField;

    /// <summary>So many nests come before the field's own, and never get a plain egg.</summary>
    public const int MaxUserEggsCount = Nests.UnderTheTree;

    readonly EggPlaceContext[] places = [.. Enumerable.Range(0, MaxPlaceEggsCount).Select(index => new EggPlaceContext(index))];
    readonly FilledEggs eggs;
    readonly EggTimers timers;

    public EggField(MainMenuContext home, FilledEggs eggs, EggTimers timers)
    {
        this.eggs = eggs;
        this.timers = timers;
        home.Eggs.AddRange(places);
    }

    /// <param name="laysEggs">Whether empty nests may fill.</param>
    public void Refresh(bool laysEggs)
    {
        foreach (var place in places)
        {
            int index = place.UserEggPlaceIndex;
            var egg = eggs.ReadyIn(index);
            bool isDue = index < MaxUserEggsCount ? egg is not null : timers.IsDue(index);
            if (!isDue) place.Empty();
            else if (laysEggs || !place.IsBlank) place.Lay(egg);
        }
    }

    /// <summary>Takes the egg out of its nest, which starts to wait for the next.</summary>
    public void Take(EggPlaceContext place)
    {
        if (place.Egg is { } egg) eggs.Open(egg);
        timers.Restart(place.UserEggPlaceIndex);
        place.Empty();
    }
}
