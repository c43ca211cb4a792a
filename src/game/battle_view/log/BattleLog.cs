namespace Quillmoor.Screens;

/// <summary>A battle's log in its two forms: the wave that is being fought, newest on top, and the whole battle in its order.</summary>
public sealed class BattleLog(Collection<Context> onScreen)
{
    readonly HashSet<(int OwnerBattleId, PassiveEffectType)> grown = [];

    public List<Context> Whole { get; } = [];

    /// <summary>What the screen says before anything has happened. The whole log begins with the first wave.</summary>
    public void Open(string title) => onScreen.Insert(0, BattleLogUtility.GetLogContentSystemContext(title));

    /// <summary>Takes the last wave off the screen's log, and heads the next.</summary>
    public void BeginWave(string heading)
    {
        if (Whole.Count > 0)
        {
            onScreen.Clear();
            Whole.Add(BattleLogUtility.GetEmptyLogContext());
        }

        Announce(heading);
    }

    /// <summary>Shows under the heading on top who has come. Only the screen does, where nobody has acted yet.</summary>
    public void Present(BattleSide side, IEnumerable<MonsterModel> newcomers) =>
        onScreen.Insert(Math.Min(1, onScreen.Count), new LogContentArrivalContext(side, newcomers));

    public void Announce(string text) => Publish([BattleLogUtility.GetLogContentSystemContext(text)]);

    /// <summary>Like <see cref="Announce"/>, with room around it.</summary>
    public void AnnounceApart(string text) => Publish([BattleLogUtility.GetLogContentSystemMarginedContext(text)]);

    /// <summary>The row is the last of the whole log, and stands at this index on the screen.</summary>
    public void Insert(int index, Context row)
    {
        Whole.Add(row);
        onScreen.Insert(Math.Min(index, onScreen.Count), row);
    }

    /// <summary>The rows go on top together, and keep their order among themselves.</summary>
    public void Publish(IReadOnlyList<Context> rows)
    {
        Whole.AddRange(rows);
        onScreen.InsertRange(rows.Index());
    }

    /// <summary>An event's bonus grows with each turn of each monster, in five stats. The log says so once, until one of them grows again.</summary>
    public bool TellsGrowth(PassiveResult growth)
    {
        var stat = (growth.OwnerBattleId, growth.PassiveEffectType);
        if (grown.Count > 0 && grown.Add(stat)) return false;
        grown.Clear();
        return grown.Add(stat);
    }

    public void Clear()
    {
        grown.Clear();
        Whole.Clear();
        onScreen.Clear();
    }
}
