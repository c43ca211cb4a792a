namespace Quillmoor.Screens;

/// <summary>One of the row of lanterns that shows a winning streak.</summary>
public sealed partial class StreakLanternContext : Context
{
    const int InARow = 7;

    [PropertyName] public partial bool IsLit { get; set; }

    public static IEnumerable<StreakLanternContext> RowFor(int streak) =>
        Enumerable.Range(1, InARow).Select(number => new StreakLanternContext { IsLit = number <= streak });
}
