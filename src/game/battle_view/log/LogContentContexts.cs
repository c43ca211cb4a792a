namespace Quillmoor.Screens;

/// <summary>The layouts of the battle log's rows, as the list counts its templates.</summary>
public enum LogRowLayout { System, Player, Enemy, Block, SystemWithMargin, Arrival }

/// <summary>A row of the battle log that tells what somebody did.</summary>
public partial class LogContentActionContext : Context, IScrollContentContext
{
    [PropertyName] public partial int Index { get; set; } = (int)LogRowLayout.Player;
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsSkill { get; set; }

    /// <summary>It tells of a passive effect or a party's skill, in small words.</summary>
    [PropertyName] public partial bool IsAside { get; set; }

    /// <summary>Its result is a list of names, which its text has already told.</summary>
    [PropertyName] public partial bool IsTotal { get; set; }

    [PropertyName] public partial string SkillIcon { get; set; } = "";
    [PropertyName] public partial string OwnerIcon { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial string ResultText { get; set; } = "";

    public override void Init()
    {
        base.Init();
        Index = 0;
        ElementType = ElementType.None;
        IsSkill = false;
        IsTotal = false;
        IsAside = false;
        ResultText = "";
        Text = "";
        OwnerIcon = "";
        SkillIcon = "";
    }
}

/// <summary>A row of the battle log that stands between the actions: a wave's heading, the outcome.</summary>
public partial class LogContentSystemContext : Context, IScrollContentContext
{
    [PropertyName] public partial int Index { get; set; }
    [PropertyName] public partial string Text { get; set; } = "";
}

/// <summary>A row of the battle log on the screen that shows who has come onto the field.</summary>
public partial class LogContentArrivalContext : Context, IScrollContentContext
{
    public LogContentArrivalContext(BattleSide side, IEnumerable<MonsterModel> newcomers)
    {
        IsOpponent = side == BattleSide.Enemy;
        Newcomers.Refill([.. newcomers.Select(monster => new LogNewcomerContext { Icon = monster.iconAssetName, Name = monster.GetName() })]);
    }

    public int Index => (int)LogRowLayout.Arrival;
    [PropertyName] public partial bool IsOpponent { get; set; }
    [PropertyName] public partial Collection<LogNewcomerContext> Newcomers { get; }
}

/// <summary>One of those who have come onto the field.</summary>
public partial class LogNewcomerContext : Context
{
    [PropertyName] public partial string Icon { get; set; } = "";
    [PropertyName] public partial string Name { get; set; } = "";
}
