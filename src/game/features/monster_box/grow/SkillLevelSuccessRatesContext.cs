namespace Quillmoor.Screens;

/// <summary>The chances of one try at each of a monster's skill levels.</summary>
public sealed partial class SkillLevelSuccessRatesContext : Context
{
    [PropertyName] public partial Collection<SuccessRateContext> SuccessRates { get; }

    [EventMethod("SelectBackGrow")] void OnSelectBackGrow() => Close();
}

/// <summary>The step from one skill level to the next.</summary>
public sealed partial class SuccessRateContext : Context
{
    [PropertyName] public partial int BeforeLevel { get; set; }
    [PropertyName] public partial int AfterLevel { get; set; }

    /// <summary>In percent.</summary>
    [PropertyName] public partial float SuccessRate { get; set; }

    /// <summary>The monster stands before this step.</summary>
    [PropertyName] public partial bool IsNext { get; set; }
}
