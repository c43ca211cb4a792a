namespace Quillmoor.Engine;

/// <summary>What a motion can change of an object. Files write <c>x</c>, <c>scale-y</c>.</summary>
public enum Channel { X, Y, Scale, ScaleX, ScaleY, Turn, Alpha }

/// <summary>A named piece of animation, as a person writes it in a file. An <see cref="Animator"/> plays it.</summary>
public sealed record Motion(string Name, IReadOnlyList<MotionStep> Steps)
{
    public bool Loops { get; init; }

    /// <summary>The motion that follows this one.</summary>
    public string? Then { get; init; }

    public float Seconds => Steps.Count == 0 ? 0 : Steps.Max(step => step.After + step.Seconds);
}

/// <summary>
/// Changes of one object over one stretch of a motion. One value is where to go; several are run through evenly, each leg eased.
/// </summary>
public sealed record MotionStep
{
    static readonly Dictionary<string, Channel> ChannelNames = new()
    {
        ["x"] = Channel.X,
        ["y"] = Channel.Y,
        ["scale"] = Channel.Scale,
        ["scale-x"] = Channel.ScaleX,
        ["scale-y"] = Channel.ScaleY,
        ["turn"] = Channel.Turn,
        ["alpha"] = Channel.Alpha,
    };

    /// <summary>The name of the object to change; null for the one that plays the motion.</summary>
    public string? Of { get; init; }

    public IReadOnlyList<(Channel Channel, float[] Values)> Changes { get; init; } = [];

    /// <summary>Seconds from the motion's start.</summary>
    public float After { get; init; }

    public float Seconds { get; init; }

    public Ease Ease { get; init; }

    /// <summary>What is heard when the step begins.</summary>
    public string? Sound { get; init; }

    /// <summary>
    /// The seconds that the sound needs to swell before its blow falls: so much earlier it is heard, whatever the game's speed.
    /// </summary>
    public float Lead { get; init; }

    /// <summary>Where a timeline's file has it.</summary>
    public int Line { get; init; }

    /// <summary>The same step, but nothing rises further than this above where it rests.</summary>
    public MotionStep RisingAtMost(float height)
    {
        return this with { Changes = [.. Changes.Select(change => change with { Values = Lowered(change) })] };

        float[] Lowered((Channel Channel, float[] Values) change) =>
            change.Channel == Channel.Y ? [.. change.Values.Select(y => Math.Max(y, -height))] : change.Values;
    }

    /// <summary>The same step with an attribute that a file gives it, where times are milliseconds.</summary>
    /// <exception cref="FormatException">The attribute is unknown, or its value of the wrong kind.</exception>
    public MotionStep With(string name, string value) => name switch
    {
        "of" => this with { Of = value },
        "after" => this with { After = Milliseconds(value) },
        "time" => this with { Seconds = Milliseconds(value) },
        "ease" => this with { Ease = Easing.Parse(value) },
        "sound" => this with { Sound = value },
        "lead" => this with { Lead = Milliseconds(value) },
        _ when ChannelNames.TryGetValue(name, out var channel) => this with { Changes = [.. Changes, (channel, Words.Numbers(value))] },
        _ => throw new FormatException(
            $"A step has no '{name}'. It has: of, after, time, ease, sound, lead, {string.Join(", ", ChannelNames.Keys)}."),
    };

    internal static float Milliseconds(string text) =>
        Words.Number(text) is >= 0 and var milliseconds ? milliseconds / 1000 : throw new FormatException($"A time can't be {text}.");
}
