namespace Quillmoor.Screens;

/// <summary>Every reason why an evolution isn't possible.</summary>
public sealed partial class EvolutionErrorContext : Context
{
    public EvolutionErrorContext(IEnumerable<string> reasons) =>
        Errors.AddRange(reasons.Select(text => new EvolutionErrorContentContext(text)));

    [PropertyName] public partial Collection<EvolutionErrorContentContext> Errors { get; }

    [EventMethod] void SelectBack() => Close();
}

public sealed partial class EvolutionErrorContentContext(string text) : Context
{
    [PropertyName] public partial string Text { get; set; } = text;
}
