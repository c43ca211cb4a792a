namespace Quillmoor.DataBind;

/// <summary>What a player at a desk expects of a button: that it answers the pointer, and that a key presses the way out.</summary>
static class HabitCheck
{
    const string OnlyButton = """A dialog's only button should answer Enter and Escape: give it key="close".""";

    static readonly string[] WordsForBack = ["BACK", "CLOSE", "CANCEL", "NO"];
    static readonly string[] IconsForBack = ["glyphs/back", "glyphs/close"];
    static readonly string[] WordsForOnwards = ["OK", "NEXT"];

    public static string? Complaint(Button button)
    {
        var element = button.Object;
        if (element.Size != default && !button.IsPlace && !element.SelfAndDescendants().Any(part => part.Get<Graphic>() is not null))
            return "Nothing in it is drawn, so it can't answer the pointer: put what it stands for inside it, or a <PointerGlow/>.";
        if (button.Key != ButtonKey.None || element.Get<ButtonFace>() is not { } face) return null;
        if (element.GetInParents<Dim>()?.Object.AllInChildren<Button>().Count() == 1)
            return OnlyButton;
        if (Says(face, WordsForBack) || (face.Text == "" && IconsForBack.Contains(face.Icon?.Name) && IsWayOut(element)))
            return """Escape should press this way out: give it key="back", or key="close" if it is the only button.""";
        return Says(face, WordsForOnwards)
            ? """Enter should press this: give it key="next", or key="close" if it is the only button."""
            : null;
    }

    /// <summary>The same for a dialog as it is shown now, which may hide all its buttons but one.</summary>
    public static (SceneObject Button, string Complaint)? ComplaintAbout(SceneObject dialog) =>
        ShownButtons(dialog).Take(2).ToList() is [{ Key: ButtonKey.None } only] ? (only.Object, OnlyButton) : null;

    static IEnumerable<Button> ShownButtons(SceneObject element) =>
        element.Get<Button>() is { } button ? [button] : element.Children.Where(child => child.ActiveSelf).SelectMany(ShownButtons);

    static bool Says(ButtonFace face, string[] keys) => keys.Any(key => face.Text == Texts.Get(key));

    /// <summary>The same signs also turn a page back and empty a field.</summary>
    static bool IsWayOut(SceneObject element) => element.Name.Contains("Back") || element.Name.Contains("Close");
}
