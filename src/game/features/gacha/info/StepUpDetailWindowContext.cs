namespace Quillmoor.Screens;

/// <summary>Every step of a step-up gacha, with what it may give.</summary>
public sealed partial class StepUpDetailWindowContext : Context
{
    public StepUpDetailWindowContext(StepUpModel stepUp) => List.AddRange(stepUp.Steps.Select(step => new StepUpDetailTitleContext(step)
    {
        IsComplete = stepUp.userCount >= step.stepupCount,
        IsNext = step == stepUp.Next,
    }));

    [PropertyName] public partial Collection<StepUpDetailTitleContext> List { get; }

    [EventMethod] void SelectOK() => Close();
}

/// <summary>One step, which unfolds to show its prizes.</summary>
public sealed partial class StepUpDetailTitleContext : Context
{
    public StepUpDetailTitleContext(StepUpCountModel step)
    {
        Step = Texts.Format("STEPUP_STEP", step.stepupCount);
        Description = step.GetDescription();
        Prizes = new StepUpDetailListContext(step);
    }

    [PropertyName] public partial string Step { get; set; }
    [PropertyName] public partial string Description { get; set; }
    [PropertyName] public partial bool IsComplete { get; set; }
    [PropertyName] public partial bool IsNext { get; set; }
    [PropertyName] public partial StepUpDetailListContext Prizes { get; set; }

    /// <summary>Whether it is unfolded.</summary>
    [PropertyName] public partial bool IsEnable { get; set; }

    [EventMethod] void OnSelect() => IsEnable = !IsEnable;
}

/// <summary>What one step may give.</summary>
public sealed partial class StepUpDetailListContext : Context
{
    public StepUpDetailListContext(StepUpCountModel step) =>
        List.AddRange(step.contents.Select(prize => new StepUpDetailListContentContext(prize)));

    [PropertyName] public partial Collection<StepUpDetailListContentContext> List { get; }
}

/// <summary>One prize of a step. Only monsters and plain items are marked as featured here.</summary>
public sealed class StepUpDetailListContentContext : GachaPrizeContext
{
    public StepUpDetailListContentContext(CommonGameObjectParam prize) : base(prize) =>
        IsPickedUp &= prize.Kind is GameObjectType.Monster or GameObjectType.Item;
}
