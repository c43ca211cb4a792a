namespace Quillmoor.UI;

/// <summary>Pauses the timeline of its element.</summary>
public sealed class PlayableDirectorPauseDataTrigger : DataTrigger
{
    public PlayableDirectorPauseDataTrigger() => Path = "Pause";

    protected override void OnInvoke() => Object.Get<TimelineDirector>()?.Pause();
}

/// <summary>Lets the timeline of its element go on.</summary>
public sealed class PlayableDirectorResumeDataTrigger : DataTrigger
{
    public PlayableDirectorResumeDataTrigger() => Path = "Resume";

    protected override void OnInvoke() => Object.Get<TimelineDirector>()?.Resume();
}

/// <summary>Raises its event when the timeline of its element stops playing, and in every frame that it stands at its end.</summary>
public sealed class PlayableDirectorStopCommand : Command, IUpdate
{
    bool wasPlaying;

    protected override void OnAwake()
    {
        if (Object.Get<TimelineDirector>() is not { } director) return;
        director.Played += () => Log.Info("played");
        director.Paused += () => Log.Info("paused");
        director.Stopped += () => Log.Info("stopped");
    }

    public void Update()
    {
        if (Object.Get<TimelineDirector>() is not { Timeline: not null } director) return;
        if ((wasPlaying && !director.IsPlaying) || director.Position >= director.Duration)
        {
            director.Pause();
            Execute();
        }
        wasPlaying = director.IsPlaying;
    }
}
