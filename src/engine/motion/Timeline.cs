using System.Xml;
using System.Xml.Linq;

namespace Quillmoor.Engine;

/// <summary>
/// Named tracks of things that happen at set times. A <c>Step</c> moves the object that its track is bound to;
/// any other element is a clip, whose meaning is up to whoever plays the timeline.
/// </summary>
/// <example><code>
/// &lt;Timeline time="700"&gt;
///   &lt;Track name="Owner"&gt;&lt;Step of="body" x="0 -60 0" time="480"/&gt;&lt;/Track&gt;
///   &lt;Track name="BattlePlayable"&gt;&lt;Shake after="240" time="200" strength="12"/&gt;&lt;/Track&gt;
/// &lt;/Timeline&gt;
/// </code></example>
public sealed record Timeline(string Name, float Seconds, IReadOnlyList<TimelineTrack> Tracks)
{
    /// <summary>Null, with a line in the log or the report, for a text that is no timeline.</summary>
    public static Timeline? TryParse(string text, string name, Action<string>? report = null)
    {
        XElement? reading = null;
        try
        {
            var root = XElement.Parse(text, LoadOptions.SetLineInfo);
            TimelineTrack[] tracks = [.. root.Elements().Select(ReadTrack)];
            reading = root;
            float least = root.Attributes().ToArray() switch
            {
                [] => 0,
                [{ Name.LocalName: "time" } time] => MotionStep.Milliseconds(time.Value),
                _ => throw new FormatException("A timeline has no settings but its 'time'."),
            };
            return new Timeline(name, tracks.Select(track => track.Seconds).Append(least).Max(), tracks);
        }
        catch (Exception mistake) when (mistake is XmlException or FormatException)
        {
            int? line = (mistake as XmlException)?.LineNumber ?? (reading as IXmlLineInfo)?.LineNumber;
            (report ?? Log.Error)($"{name}({line}): {mistake.Message}");
            return null;
        }

        TimelineTrack ReadTrack(XElement track)
        {
            reading = track;
            if (track.Name != "Track" || track.Attributes().ToArray() is not [{ Name.LocalName: "name" } trackName])
                throw new FormatException("Expected <Track name=\"…\">.");
            return new TimelineTrack(
                trackName.Value,
                [.. track.Elements("Step").Select(ReadStep)],
                [.. track.Elements().Where(clip => clip.Name != "Step").Select(ReadClip)]);
        }

        MotionStep ReadStep(XElement step) => (reading = step).Attributes().Aggregate(
            new MotionStep { Line = LineOf(step) }, (read, attribute) => read.With(attribute.Name.LocalName, attribute.Value));

        TimelineClip ReadClip(XElement clip) => new(clip.Name.LocalName, AttributesOf(clip)) { Line = LineOf(clip) };

        static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;

        IEnumerable<(string, string)> AttributesOf(XElement element) =>
            (reading = element).Attributes().Select(attribute => (attribute.Name.LocalName, attribute.Value));
    }

    public TimelineTrack? Track(string name) => Tracks.FirstOrDefault(track => track.Name == name);
}

public sealed record TimelineTrack(string Name, IReadOnlyList<MotionStep> Steps, IReadOnlyList<TimelineClip> Clips)
{
    public float Seconds =>
        Steps.Select(step => step.After + step.Seconds).Concat(Clips.Select(clip => clip.After + clip.Seconds)).Append(0).Max();
}

/// <summary>
/// Something of a <see cref="Kind"/> that begins <c>after</c> so many milliseconds, lasts a <c>time</c>, and has settings of its own.
/// </summary>
public sealed class TimelineClip
{
    readonly Dictionary<string, string> settings;
    readonly HashSet<string> known = [];

    public TimelineClip(string kind, IEnumerable<(string Name, string Value)> settings)
    {
        Kind = kind;
        this.settings = settings.ToDictionary();
        After = MotionStep.Milliseconds(Text("after") ?? "0");
        Seconds = MotionStep.Milliseconds(Text("time") ?? "0");
    }

    public string Kind { get; }
    public float After { get; }
    public float Seconds { get; }
    public int Line { get; init; }

    public string? Text(string setting)
    {
        known.Add(setting);
        return settings.GetValueOrDefault(setting);
    }

    /// <exception cref="FormatException">The setting is there and is no number.</exception>
    public float Number(string setting, float fallback = 0) => Text(setting) is { } text ? Words.Number(text) : fallback;

    /// <exception cref="FormatException">The setting is there and names no member.</exception>
    public T Choice<T>(string setting, T fallback) where T : struct, Enum =>
        Text(setting) is not { } text ? fallback
        : Words.Member<T>(text) ?? throw new FormatException($"'{text}' is none of: {string.Join(", ", Enum.GetNames<T>())}.");

    /// <exception cref="FormatException">There is a setting that nobody has asked for, such as a misspelt one.</exception>
    public void InsistAllWasRead()
    {
        if (settings.Keys.Except(known).FirstOrDefault() is { } unknown)
            throw new FormatException($"{Kind} has no '{unknown}'. It has: {string.Join(", ", known)}.");
    }
}
