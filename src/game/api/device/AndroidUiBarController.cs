namespace Quillmoor.Api;

/// <summary>Where a phone would hide its navigation bar. A window has none, so all that is left is the line in the log.</summary>
public static class AndroidUiBarController
{
    public static void Initialize() => Stage.Service<SystemBars>();

    public static void ShowStatusBar()
    {
        if (Stage.Find<SystemBars>() is not null) Log.Info("AAR: Hide Navigation Bar, Show Status Bar ");
    }

    sealed class SystemBars;
}
