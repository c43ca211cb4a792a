namespace Quillmoor.Screens;

/// <summary>The monsters that earn a bonus. A tap on one unfolds its tables.</summary>
public sealed partial class QuestBonusWindowContext : Context
{
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string Note { get; set; } = Texts.Get(PartyTexts.AboutDropBonus);
    [PropertyName] public partial string ButtonText { get; set; } = "";
    [PropertyName] public partial Collection<Context> List { get; }

    public void Add(QuestBonusMonsterContext monster, params QuestBonusMagnificationContext[] tables)
    {
        monster.Select = () =>
        {
            monster.IsEnable = !monster.IsEnable;
            foreach (var table in tables) table.IsShow = monster.IsEnable;
        };
        List.AddRange([monster, .. tables]);
    }

    [EventMethod("SelectOK")] void OnSelectOK() => Close();
}

/// <summary>A monster, and the range of its bonus.</summary>
public sealed partial class QuestBonusMonsterContext : Context
{
    [EventMethod("OnSelect")] public Action? Select;

    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial string MonsterName { get; set; } = "";
    [PropertyName] public partial string Magnification { get; set; } = "";

    /// <summary>Whether its table is unfolded.</summary>
    [PropertyName] public partial bool IsEnable { get; set; }
}

/// <summary>A monster's bonus by its limit breaks, in up to two rows.</summary>
public sealed partial class QuestBonusMagnificationContext : Context
{
    const int StepsInARow = 6;

    /// <param name="title">Says what the bonus is on.</param>
    /// <param name="steps">The only one counts always.</param>
    public QuestBonusMagnificationContext(string title, IReadOnlyCollection<(int LimitOverCount, string Magnification)> steps)
    {
        Title = title;
        foreach (var (count, magnification) in steps)
        {
            (UpperList.Count < StepsInARow ? UpperList : LowerList).Add(new()
            {
                Count = steps.Count == 1 ? Texts.Get(PartyTexts.Always) : Texts.Format(PartyTexts.LimitOverCount, count),
                Magnification = magnification,
            });
        }
    }

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial Collection<QuestBonusMagnificationContentContext> UpperList { get; }
    [PropertyName] public partial Collection<QuestBonusMagnificationContentContext> LowerList { get; }
    [PropertyName] public partial bool IsShow { get; set; }
}

/// <summary>One step of a bonus: its condition and its factor.</summary>
public sealed partial class QuestBonusMagnificationContentContext : Context
{
    [PropertyName] public partial string Count { get; set; } = "";
    [PropertyName] public partial string Magnification { get; set; } = "";
}
