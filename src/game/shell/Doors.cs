namespace Quillmoor.Shell;

/// <summary>For the buttons that lead to a part of the moor that can't be visited.</summary>
public static class Doors
{
    /// <summary>Says kindly that there is no way in; the player stays where they are. A routine may yield the result.</summary>
    public static IWait NotOpenYet(Action? onClosed = null) => Hub.OpenCommonDialog(
        new() { title = Texts.Get("DOOR_TITLE"), text = Texts.Get("DOOR_TEXT"), selectOk = onClosed });
}
