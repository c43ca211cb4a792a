namespace Quillmoor.Shell;

/// <summary>A notice that the law asks for. The log tells whether it has reached the player.</summary>
public sealed class TermsWebViewContext : WebPageContext
{
    protected override void OnStarted(Uri address) => Log.Info($"CallOnStarted[{address}]");

    protected override void OnEnded(Uri address) => Log.Info(HasFailed ? $"CallOnError[{address}]" : $"CallOnLoaded[{address}]");
}
