namespace Quillmoor.Screens;

/// <summary>Starts motions in each way that a view model can: by a value, by an event, and by an event that it waits for.</summary>
public sealed partial class GalleryAnimationsContext : GallerySteppingContext
{
    const string Swing = """<Timeline><Track name="Moon"><Step x="-60 60 -60" time="2400"/></Track></Timeline>""";

    public GalleryAnimationsContext() => DirectorProperty.OnValueChangedEvent += _ => Rewind();

    [PropertyName] public partial TimelineDirector? Director { get; }
    [PropertyName] public partial string Trigger { get; set; }
    [PropertyName] public partial bool IsWaiting { get; private set; }

    [ViewEvent] public partial void Play();
    [ViewEvent] public partial void PlayThrough(Action? done);
    [ViewEvent] public partial void SetRate(float rate);
    [ViewEvent] public partial void Pause();
    [ViewEvent] public partial void Resume();

    protected override void Fill()
    {
        Trigger = OneOf("", "Hop");
        IsWaiting = true;
        SetRate(Rate);
        Play();
        PlayThrough(() => IsWaiting = false);
        if (IsOn) Resume();
        else Pause();
    }

    /// <summary>A pause counts as a stop too, and must not start the timeline again.</summary>
    [EventMethod]
    void Rewind()
    {
        if (!IsOn) return;
        Director?.Timeline = Timeline.TryParse(Swing, nameof(Swing));
        Director?.Play();
    }
}
