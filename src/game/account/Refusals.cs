namespace Quillmoor.Screens;

/// <summary>For the calls on the way in, after whose failure the player must be led somewhere.</summary>
static class Refusals
{
    /// <summary>Until the player has read and closed what the pipeline had to say.</summary>
    public static IWait UntilRead() => new WaitUntil(() => Hub.DialogContentParent.Children.Count == 0);

    /// <summary>Waits until the pipeline's own dialog is closed. If the player is still on this page then, tells what has failed.</summary>
    public static IEnumerator Explain([TextKey] string textKey)
    {
        yield return UntilRead();
        if (!ShellServices.IsGoingBackToTitle) yield return Say(textKey);
    }

    public static IWait Say([TextKey] string textKey) => Hub.OpenErrorDialog(new() { text = Texts.Get(textKey) });
}
