namespace Quillmoor.Screens;

/// <summary>The question before a try, whose gold is spent whatever comes of it.</summary>
public sealed partial class FormationUpgradeDialogContext : PriceQuestionContext
{
    [PropertyName] public partial int Gold { get; set; }
    [PropertyName] public partial int SuccessRate { get; set; }

    [EventMethod("SelectDecide")] void OnDecide() => Answer(true);

    [EventMethod("SelectBack")] void OnBack() => Answer(false);
}

/// <summary>Says that a try has failed.</summary>
public sealed partial class FormationUpgradeFailedDialogContext : AwaitedContext
{
    [EventMethod("SelectDecide")] void OnDecide() => Close();
}
