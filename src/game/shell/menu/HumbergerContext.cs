namespace Quillmoor.Shell;

/// <summary>The side menu: who is playing, the volumes, and the ways to everything that has no button of its own.</summary>
public sealed partial class HumbergerContext : Context
{
    public Action? SelectTutorial;

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string WalletAddress { get; set; } = "";
    [PropertyName] public partial bool IsJapanese { get; set; }
}
