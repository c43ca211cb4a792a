namespace Quillmoor.Api;

/// <summary>Describes one of the shell's dialogs. A routine that yields it waits until the dialog has closed.</summary>
public abstract class DialogParameter : IWait
{
    /// <summary>Enough for a line that needs no answer.</summary>
    public const float SecondsForALine = 1.5f;

    public string? title;
    public string? text;

    /// <summary>Set by the shell, after the chosen button's action has run.</summary>
    public bool isClosed;

    /// <summary>Set by the shell when the dialog's scene is left, and nobody will answer any more.</summary>
    public bool isAbandoned;

    /// <summary>The player's answer: true once they have pressed Yes or OK.</summary>
    public bool IsYes { get; set; }

    public bool IsOpen => !isClosed && !isAbandoned;

    public bool KeepWaiting => !isClosed;

    /// <summary>Who waits must not go on in the next scene, but has to give back what it holds.</summary>
    public bool IsGivenUp => isAbandoned;
}

/// <summary>A message with one button. An empty label, here and below, stands for the usual one.</summary>
public sealed class CommonDialogParameter : DialogParameter
{
    public string? ok;

    /// <summary>Bad news: it looks like an error, with no friend peeking over it.</summary>
    public bool isTrouble;

    /// <summary>After so long it presses its own button: it says nothing that needs an answer. 0 if it waits for the player.</summary>
    public float secondsToRead;
    public Action? selectOk;
}

/// <summary>An error with one button, or with two.</summary>
public sealed class ErrorDialogParameter : DialogParameter
{
    public string? yes;
    public string? no;
    public bool isCancelEnable;
    public Action? selectOk;
    public Action? selectCancel;
}

/// <summary>A question.</summary>
public sealed class YesNoDialogParameter : DialogParameter
{
    public string? yes;
    public string? no;
    public Action? selectYes;
    public Action? selectNo;

    /// <summary>In place of a text that would grow old while the question stands open.</summary>
    public Func<string>? textNow;

    /// <summary>Yes destroys something for good, and looks it.</summary>
    public bool isDestructive;

    /// <summary>No gives something up for good, so no key presses it.</summary>
    public bool isNoFinal;

    /// <summary>Once it holds, nothing is left to say yes to: the question is taken back, and neither answer's action runs.</summary>
    public Func<bool>? isOver;

    /// <summary>Runs then, to say why if the player wouldn't know.</summary>
    public Action? whenOver;
}

/// <summary>Something to know, with either button or both.</summary>
public sealed class InfoDialogParameter : DialogParameter
{
    public string? yes;
    public string? no;
    public bool isCancelEnable;
    public bool isOKEnable;
    public Action? selectOk;
    public Action? selectCancel;
}

/// <summary>A long text to read.</summary>
public sealed class ScrollDialogParameter : DialogParameter
{
    public Action? selectYes;
}
