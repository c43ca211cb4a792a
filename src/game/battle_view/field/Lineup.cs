namespace Quillmoor.Screens;

/// <summary>Where a unit's feet stand, counted from the middle of its side with y upwards, and how large it is drawn.</summary>
public readonly record struct Stand(Vector2 Home, float Scale)
{
    const float LowestForTwoRows = -260;

    /// <summary>Whether two rows of icons fit between the plate and what comes next.</summary>
    public bool HasRoomBelow => Scale == 1 && Home.Y > LowestForTwoRows;
}

/// <summary>Gives the units of a side their places and sizes, so that every plate lies free under its own monster.</summary>
public static class Lineup
{
    /// <summary>What a unit of full size and its plate take up of their line.</summary>
    const float RoomForAUnit = 230;

    const float CrowdedScale = 0.73f, FollowerScale = 0.84f;

    // Bosses are enemies, so their front is to the left.
    static readonly Stand Boss = new(new(10, -66), 1.45f), LoneBoss = new(new(-16, -130), 2);
    static readonly Vector2[] Guards = [new(-88, -274), new(-88, 244), new(76, -274), new(76, 244)];
    static readonly Vector2[] Followers = [.. Guards[2..], .. Guards[..2]];

    /// <summary>For each number of winners, how large they are and where they stand, first those in front, from left to right.</summary>
    static readonly (float Scale, Vector2[] Homes)[] Winners =
    [
        (2.5f, [new(0, -230)]),
        (1.72f, [new(-106, -200), new(106, -200)]),
        (1.5f, [new(-125, -275), new(125, -275), new(0, -55)]),
        (1.5f, [new(-125, -285), new(125, -285), new(-125, -50), new(125, -50)]),
        (1.26f, [new(-90, -275), new(90, -275), new(-147, -80), new(0, -80), new(147, -80)]),
    ];

    /// <summary>The same for those who have won beside a boss. It stands behind them all, in the last place.</summary>
    static readonly (float Scale, Vector2[] Homes)[] WinningFollowers =
    [
        (1.45f, [new(-128, -315), new(62, -100)]),
        (1.3f, [new(-143, -315), new(143, -315), new(0, -95)]),
        (1.15f, [new(0, -365), new(-156, -305), new(156, -305), new(0, -90)]),
        (1.1f, [new(-75, -365), new(75, -365), new(-160, -265), new(160, -265), new(0, -90)]),
    ];

    const float WinningBoss = 2;

    /// <summary>
    /// A boss takes the middle of its side, and the others stand above and below it in the order of their slots: behind it if it has the first.
    /// </summary>
    /// <param name="formation">The side's places, by slot.</param>
    /// <param name="slots">Those that are taken.</param>
    /// <param name="slot">The one that is asked for.</param>
    /// <param name="bossSlot">Null if the side has no boss.</param>
    public static Stand Of(FormationData formation, IReadOnlyList<int> slots, int slot, int? bossSlot)
    {
        if (slot == bossSlot) return slots.Count == 1 ? LoneBoss : Boss;
        if (bossSlot is not null)
        {
            var others = bossSlot == 0 ? Followers : Guards;
            return new(others[slots.Count(other => other < slot && other != bossSlot)], FollowerScale);
        }

        var home = formation.Positions[slot];
        bool isCrowded = slots.Select(other => formation.Positions[other])
            .Any(place => place != home && place.X == home.X && Math.Abs(place.Y - home.Y) < RoomForAUnit);
        return new(home, isCrowded ? CrowdedScale : 1);
    }

    /// <summary>
    /// Winners stand around the middle of the whole field, as for a photograph, and fill what a usual window shows of it once it has grown.
    /// </summary>
    /// <param name="place">From 0 on, first those in front, and last a boss.</param>
    public static Stand OfWinner(int place, int count, bool hasBoss)
    {
        var (scale, homes) = hasBoss && count > 1 ? WinningFollowers[count - 2] : Winners[count - 1];
        bool isBoss = hasBoss && count > 1 && place == count - 1;
        return new(homes[place], isBoss ? WinningBoss : scale);
    }
}
