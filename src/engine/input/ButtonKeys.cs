namespace Quillmoor.Engine;

/// <summary>Which keys press a button. None does unless the button says so, which keeps them off all that spends or deletes.</summary>
[Flags]
public enum ButtonKey
{
    None = 0,

    /// <summary>Enter and Space.</summary>
    Next = 1,

    /// <summary>Escape.</summary>
    Back = 2,

    /// <summary>All three, for a window's one way out. A button that is only for Escape comes first.</summary>
    Close = Next | Back,

    /// <summary>No key, but each click is heard at once: for what spends nothing and still needs a look, as the yes to a skill.</summary>
    Click = 4,
}

/// <summary>Finds the button that a key means: of those that a tap would reach, the one in front.</summary>
static class ButtonKeys
{
    /// <summary>Says whether there is one.</summary>
    public static bool Press(ButtonKey key, IEnumerable<SceneObject> among)
    {
        var buttons = FrontToBack(among).Where(button => button.Key.HasFlag(key) && CanBeTapped(button.Object)).ToList();
        var meant = buttons.Find(button => button.Key == key) ?? buttons.FirstOrDefault();
        meant?.Click();
        return meant is not null;
    }

    public static bool CanBeTapped(SceneObject target) => Stage.Service<Pointer>().TargetAt(target.CanvasRect.Center) == target;

    static IEnumerable<Button> FrontToBack(IEnumerable<SceneObject> objects) => objects
        .Where(candidate => candidate.ActiveSelf)
        .Reverse()
        .SelectMany(candidate => FrontToBack(candidate.Children).Concat(HitTest.Handlers<Button>(candidate)));
}
