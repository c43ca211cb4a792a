namespace Quillmoor.Tests;

public enum Mood { Calm, Cross }

/// <summary>A page with one member of every kind.</summary>
public partial class PageModel : Context
{
    public List<string> Heard { get; } = [];

    [PropertyName] public partial int Gold { get; set; } = 5;
    [PropertyName("Title")] public partial string? Heading { get; set; }
    [PropertyName] public partial string Note { get; set; }
    [PropertyName] public partial float Rate { get; set; }
    [PropertyName] public partial bool IsLocked { get; set; }
    [PropertyName] public partial Mood Mood { get; set; }
    [PropertyName] public partial DateTime EndsAt { get; set; }
    [PropertyName] public partial TimeSpan Span { get; set; }
    [PropertyName] public partial ulong EndTicks { get; set; }
    [PropertyName] public partial RowModel? Chosen { get; set; }
    [PropertyName] public partial Collection<Context> Rows { get; }

    [EventMethod] void Back() => Heard.Add("Back");
    [EventMethod("Pick")] void OnPick(RowModel row) => Heard.Add("Pick " + row.Name);
    [EventMethod] void Ended() => Heard.Add("Ended");
    [EventMethod] void Turn(int page) => Heard.Add($"Turn {page}");
}

public partial class ShowModel : PageModel
{
    [PropertyName] public partial SceneObject? Anchor { get; }

    [EventMethod("Back")] void Leave() => Heard.Add("Leave");
    [EventMethod(Owed = true)] void End() => Heard.Add("End");
    [ViewEvent] public partial void Cheer(Action? done);
}

public partial class RowModel(string name) : MultiplePrefabContext, IScrollContentContext
{
    [PropertyName] public partial string Name { get; set; } = name;
    [PropertyName] public partial int Index { get; set; }
}

public sealed class GapModel : MultiplePrefabContext;

/// <summary>Can't be made without a real row.</summary>
public partial class FussyModel(RowModel row) : Context
{
    [PropertyName] public partial string Name { get; set; } = row.Name;
    [PropertyName] public partial int Count { get; set; }
}
