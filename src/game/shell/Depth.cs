namespace Quillmoor.Shell;

/// <summary>What lies over what, from back to front. Scenes lie behind it all.</summary>
enum Depth
{
    Content = 100,
    Header,
    Reminder,
    Menu,
    OverContent,
    TouchFilter,
    Fade,
    Connecting,
    DebugPanel,

    // Over the fade: a call can fail while the screen is covered.
    Dialog,
    OverConnecting,
    Touch,
}
