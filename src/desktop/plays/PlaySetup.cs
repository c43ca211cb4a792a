using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>How the game of a play starts.</summary>
sealed record PlaySetup
{
    public Account Account { get; init; }

    /// <summary>The play is played once in each.</summary>
    public string[] Languages { get; init; } = ["en"];

    public int Seed { get; init; } = 7;
    public DateTimeOffset Date { get; init; } = Sandbox.UsualStart;

    /// <summary>The pixels of an unseen game's screen, in place of the canvas's own 750 by 1334.</summary>
    public (int Width, int Height)? Window { get; init; }

    /// <summary>What a notch and a system bar hide of that screen.</summary>
    public Insets CoveredEdges { get; init; }

    /// <summary>A developers' page to open in place of the game.</summary>
    public string? Page { get; init; }

    /// <summary>Game and server start as with --dev.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Invented values name pictures that nobody has drawn: that isn't the game's fault.</summary>
    public bool AreValuesInvented { get; init; }

    /// <summary>A folder that outlasts the play, in place of a temporary one.</summary>
    public string? Home { get; init; }

    /// <summary>The address of a server that runs elsewhere, in place of the play's own.</summary>
    public string? OtherServer { get; init; }

    /// <summary>Listens to the unseen game.</summary>
    public SoundRecorder? Recorder { get; init; }
}
