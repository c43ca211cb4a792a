namespace Quillmoor.Screens;

/// <summary>The question before a try, whose gold is spent whatever comes of it.</summary>
public sealed partial class FormationUpgradeDialogContext : AwaitedContext
{
    [PropertyName] public partial int Gold { get; set; }
    [PropertyName] public partial int SuccessRate { get; set; }

    public bool IsDecided { get; private set; }

    [EventMethod("SelectDecide")]
    void OnDecide()
    {
        IsDecided = true;
        Close();
    }

    [EventMethod("SelectBack")] void OnBack() => Close();
}

/// <summary>Says that a try has failed.</summary>
public sealed partial class FormationUpgradeFailedDialogContext : AwaitedContext
{
    [EventMethod("SelectDecide")] void OnDecide() => Close();
}
