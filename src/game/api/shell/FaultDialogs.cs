namespace Quillmoor.Api;

/// <summary>
/// Tells of what fails between game and server. Calls and loads often fail together, and the player reads of it once:
/// the later ones share the dialog that is open, and its answer.
/// </summary>
sealed class FaultDialogs : Singleton<FaultDialogs>
{
    readonly List<DialogParameter> open = [];

    public static bool IsAnyOpen => Instance.Find(_ => true) is not null;

    /// <summary>For a fault after which the caller tries again. Whatever an open dialog says, it does for this one too.</summary>
    public static DialogParameter BeforeRetry(DialogParameter fault) => Instance.Find(_ => true) ?? Instance.Open(fault);

    /// <summary>For any other, which shares only a dialog that says the same.</summary>
    public static DialogParameter Tell(DialogParameter fault) =>
        Instance.Find(dialog => dialog.text == fault.text) ?? Instance.Open(fault);

    DialogParameter? Find(Predicate<DialogParameter> says)
    {
        open.RemoveAll(static dialog => !dialog.IsOpen);
        return open.Find(says);
    }

    DialogParameter Open(DialogParameter fault)
    {
        open.Add(fault);
        return ShellServices.Open(fault);
    }
}
