namespace Quillmoor.Shell;

/// <summary>The short name of the <see cref="SystemManager"/>, which all of the game has by a global <c>using static</c>.</summary>
public static class HubShortcut
{
    public static SystemManager Hub => SystemManager.Instance;
}
