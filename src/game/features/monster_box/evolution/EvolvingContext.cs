namespace Quillmoor.Screens;

/// <summary>A window that shows what a monster can become, one thing at a time, and what that takes.</summary>
public abstract partial class EvolvingContext : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectEvolution;
    [EventMethod] public Action? SelectLeft;
    [EventMethod] public Action? SelectRight;

    [PropertyName] public partial PortraitContext Before { get; set; } = new();
    [PropertyName] public partial Collection<EvolutionNeedItemViewContext> NeedItems { get; }
    [PropertyName] public partial bool IsEnableLeftArrow { get; set; }
    [PropertyName] public partial bool IsEnableRightArrow { get; set; }

    /// <summary>It is known whether the monster can become what is shown.</summary>
    [PropertyName] public partial bool IsChecked { get; set; }
}

/// <summary>The window of a monster's next forms.</summary>
public sealed partial class EvolutionContext : EvolvingContext
{
    [PropertyName] public partial EvolutionMonsterViewContext AfterMonster { get; set; } = new();
}

/// <summary>The window of a monster's stars.</summary>
public sealed partial class StarEvolutionContext : EvolvingContext
{
    [PropertyName] public partial StarEvolutionMonsterViewContext AfterStar { get; set; } = new();
}
