namespace Quillmoor.Screens;

/// <summary>Every reason why an evolution isn't possible.</summary>
public sealed partial class EvolutionErrorContext : Context
{
    public EvolutionErrorContext([TextKey] string titleKey, IEnumerable<string> reasons)
    {
        Title = Texts.Get(titleKey);
        Errors.AddRange(reasons.Select(text => new EvolutionErrorContentContext(text)));
    }

    [PropertyName] public partial string Title { get; set; }

    [PropertyName] public partial Collection<EvolutionErrorContentContext> Errors { get; }

    [EventMethod] void SelectBack() => Close();
}

public sealed partial class EvolutionErrorContentContext(string text) : Context
{
    [PropertyName] public partial string Text { get; set; } = text;
}
