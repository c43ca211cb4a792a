namespace Quillmoor.DataBind;

/// <summary>A motion as it has been read. What is bound in its steps is worked out each time it starts.</summary>
/// <param name="Outline">The motion without its steps.</param>
sealed record MotionPlan(Motion Outline, Origin Origin, IReadOnlyList<StepPlan> Steps)
{
    /// <summary>The event that its end raises.</summary>
    public ModelPath? Done { get; init; }

    /// <summary>The elements that its steps move, by what their <see cref="MotionStep.Of"/> says.</summary>
    public Dictionary<string, Func<ViewInstance, SceneObject?>> Targets { get; } = [];

    /// <summary>How many holders stand above the element that it is written in; its paths count from there.</summary>
    public int Depth { get; init; }

    public Motion Make(ContextBehaviour? nearest)
    {
        try
        {
            return Outline with { Steps = [.. Steps.Select(step => step.Make(nearest))] };
        }
        catch (FormatException mistake)
        {
            Log.Error(Origin.Say(mistake.Message));
            return Outline;
        }
    }
}

/// <summary>One thing that a step says.</summary>
sealed record StepAttribute(string Name, Expression Value);

/// <summary>One step of a <see cref="MotionPlan"/>.</summary>
sealed class StepPlan(IReadOnlyList<StepAttribute> attributes)
{
    readonly MotionStep? constant = attributes.All(attribute => attribute.Value is Constant) ? Read(attributes, null) : null;

    public MotionStep Make(ContextBehaviour? nearest) => constant ?? Read(attributes, nearest);

    static MotionStep Read(IReadOnlyList<StepAttribute> attributes, ContextBehaviour? nearest) =>
        attributes.Aggregate(new MotionStep(), (step, attribute) => step.With(attribute.Name, attribute.Value.Text(nearest)));
}
