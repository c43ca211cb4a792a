namespace Quillmoor.Engine;

/// <summary>The game's four clocks: frames, game time (which a scene may speed up), real time, and the date.</summary>
public static class Time
{
    public const int UsualFrameRate = 30;

    /// <summary>In seconds. Thirty frames of a thirtieth must make one, however the floats were rounded.</summary>
    internal const float Tolerance = 1e-4f;

    static FrameTime Frame => Stage.Current.Time;

    public static int FrameCount => Frame.Count;

    /// <summary>Game seconds since the last frame.</summary>
    public static float DeltaTime => Frame.Delta;

    /// <summary>Real seconds since the last frame.</summary>
    public static float UnscaledDeltaTime => Frame.UnscaledDelta;

    /// <summary>Game seconds since the start.</summary>
    public static double Elapsed => Frame.Elapsed;

    /// <summary>Real seconds since the start.</summary>
    public static double UnscaledElapsed => Frame.UnscaledElapsed;

    /// <summary>Game seconds in a real one. It belongs to the scene: loading another sets it back.</summary>
    public static float Scale { get => Frame.Scale; set => Frame.Scale = value; }

    /// <summary>Frames in a second. It belongs to the scene: loading another sets it back.</summary>
    public static int TargetFrameRate { get => Frame.Rate; set => Frame.Rate = value; }

    /// <summary>The date. The machine's clock may be wrong: whoever knows better says so in <see cref="ClockError"/>.</summary>
    public static DateTime UtcNow => MachineUtcNow - ClockError;

    public static DateTime MachineUtcNow => Stage.Current.Platform.Clock.GetUtcNow().UtcDateTime;

    /// <summary>How far the machine's clock is ahead.</summary>
    public static TimeSpan ClockError { get => Frame.ClockError; set => Frame.ClockError = value; }
}

sealed class FrameTime
{
    public int Count { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Elapsed { get; private set; }
    public double UnscaledElapsed { get; private set; }
    public float Scale { get; set; } = 1;
    public int Rate { get; set; } = Time.UsualFrameRate;
    public TimeSpan ClockError { get; set; }

    public void Advance(float seconds)
    {
        Count++;
        UnscaledDelta = seconds;
        Delta = seconds * Scale;
        UnscaledElapsed += UnscaledDelta;
        Elapsed += Delta;
    }
}
