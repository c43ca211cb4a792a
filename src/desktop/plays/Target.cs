namespace Quillmoor.Desktop;

/// <summary>What a step of a play points at: words on the screen, the words of a text key, or a name in a view file.</summary>
sealed record Target(TargetKind Kind, string Value)
{
    public const int Last = -1;

    /// <summary>Which of several, counted from 1 in reading order; null for the first that will do.</summary>
    public int? Ordinal { get; init; }

    /// <summary>Of several, the one that stands in the same cell, row or window as this.</summary>
    public Target? Beside { get; init; }

    public override string ToString()
    {
        string which = Ordinal switch { null => "", Last => "the last ", var n => $"number {n} of " };
        string what = Kind switch { TargetKind.Words => $"\"{Value}\"", TargetKind.Key => $"#{Value}", TargetKind.Name => Value };
        return Beside is null ? which + what : $"{which}{what} beside {Beside}";
    }
}

enum TargetKind { Words, Key, Name }
