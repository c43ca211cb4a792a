namespace Quillmoor.Screens;

/// <summary>The ribbon that sweeps across the home before a hatch show.</summary>
public sealed partial class HatchingBannerContext : Context
{
    public bool HasOpened { get; private set; }

    [EventMethod(Owed = true)] void Opened() => HasOpened = true;
}
