namespace Quillmoor.Screens;

/// <summary>Starts motions in each way that a view model can: by a value, by an event, and by an event that it waits for.</summary>
public sealed partial class GalleryAnimationsContext : GallerySteppingContext
{
    [PropertyName] public partial string Trigger { get; set; }
    [PropertyName] public partial bool IsWaiting { get; private set; }

    [ViewEvent] public partial void Play();
    [ViewEvent] public partial void PlayThrough(Action? done);
    [ViewEvent] public partial void SetRate(float rate);

    protected override void Fill()
    {
        (Trigger, IsWaiting) = (OneOf("", "Hop"), true);
        SetRate(Rate);
        Play();
        PlayThrough(() => IsWaiting = false);
    }
}
