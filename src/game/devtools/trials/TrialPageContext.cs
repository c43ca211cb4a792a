namespace Quillmoor.Screens;

/// <summary>A page of buttons, each of which tries one thing.</summary>
public sealed partial class TrialPageContext : ToolPageContext
{
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial Collection<SelectItemContext> Trials { get; }

    public void Offer(string label, Action trial) => Trials.Add(new() { Text = label, OnSelectEvent = trial });

    [EventMethod] void Select(SelectItemContext trial) => trial.OnSelectEvent.SafeInvoke();
}
