using System.Globalization;

namespace Quillmoor.Art;

/// <summary>Reads a file of one or more scores; docs/sound.md has the notation.</summary>
sealed class ScoreReader
{
    const int MiddleC = 60;

    /// <summary>A person leans on the first note of a bar, a little less on those on its beats, and least on those between.</summary>
    const float OnBeat = 0.94f, OffBeat = 0.82f;

    /// <summary>By how many decibels an octave a voice grows as it climbs, and softens as it sinks.</summary>
    const float Climbing = 3;

    /// <summary>By how many decibels a voice grows towards the middle of a phrase that lasts so many seconds, and lets go again.</summary>
    const float Swelling = 3, LongPhrase = 4;

    const double GraceSeconds = 0.07;
    const float MostBarSeconds = 60, MostBreath = 0.2f;

    readonly Dictionary<string, Voice> voices = [];
    readonly HashSet<string> playing = [];
    readonly List<Note> notes = [];
    readonly List<(double Start, double Seconds)> sections = [];
    readonly Dynamics dynamics = new();
    string name = "";
    double barSeconds = 1, sectionStart, swing = 0.5, breath, entry;
    double? beats;
    float loudness = 1, room = 0.2f;
    Chord[][] chords = [];
    int sectionBars;

    double End => sectionStart + sectionBars * barSeconds;

    /// <exception cref="TableException">A line can't be read.</exception>
    public static List<Score> Read(string path) => Read(Path.GetFileName(path), File.ReadAllText(path));

    public static List<Score> Read(string file, string text)
    {
        List<ScoreReader> pieces = [];
        string[] lines = text.Split('\n', StringSplitOptions.TrimEntries);
        foreach (var (index, line) in lines.Index().Where(each => each.Item is not ("" or ['#', ..])))
        {
            try
            {
                if (Words(line) is ["piece", var name]) pieces.Add(new ScoreReader { name = name });
                else (pieces.LastOrDefault() ?? throw new FormatException("A score begins with 'piece NAME'.")).ReadLine(line);
            }
            catch (FormatException mistake)
            {
                throw new TableException(file, index + 1, mistake.Message);
            }
        }

        return [.. pieces.Select(piece =>
            new Score(piece.name, piece.Phrased(), piece.End, piece.loudness, piece.room) { Entry = piece.entry })];
    }

    List<Note> Phrased()
    {
        var middles = notes.GroupBy(note => note.Voice).ToDictionary(own => own.Key, own => own.Average(note => note.Pitch));
        return [.. notes.Select(note =>
        {
            float octaves = (float)(note.Pitch - middles[note.Voice]) / 12;
            double late = Lateness(note.Start);
            return note with
            {
                Start = note.Start + late,
                Length = note.Length + Lateness(note.Start + note.Length) - late,
                Strength = note.Strength * Gain(Climbing * octaves + dynamics.At(note.Start, End)),
                Voice = note.Voice with { Pan = Math.Clamp(note.Voice.Pan + note.Voice.Instrument.Breadth * octaves, -1, 1) },
            };
        })];
    }

    /// <summary>By how many seconds players are late. They linger where a section begins and ends, and hurry in its middle.</summary>
    double Lateness(double time)
    {
        var (start, seconds) = sections.FindLast(section => section.Start <= time);
        return seconds == 0 ? 0 : breath * seconds / Math.Tau * Math.Sin(Math.Tau * (time - start) / seconds);
    }

    static float Gain(float decibels) => MathF.Pow(10, decibels / 20);

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static float Number(string word, float most) => Number(word) is >= 0 and var number && number <= most
        ? number
        : throw new FormatException($"'{word}' has to be between 0 and {most}.");

    static string[][] Bars(string text) => [.. text.Split('|').Select(Words).Where(bar => bar.Length > 0)];

    void ReadLine(string line)
    {
        if (line.Split(':', 2) is [var player, var bars])
        {
            if (player == "chords") BeginSection(Bars(bars));
            else if (!playing.Add(player)) throw new FormatException($"'{player}' has its bars in this section already.");
            else Play(voices.GetValueOrDefault(player) ?? throw new FormatException($"No voice is called '{player}'."), Bars(bars));
            return;
        }

        switch (Words(line))
        {
            case ["tempo", var perMinute, "in", var count]:
                beats = Number(count);
                SetBar(60 / Number(perMinute) * Number(count));
                break;
            case ["swing", var share]:
                swing = Number(share);
                if (swing is not (> 0 and < 1)) throw new FormatException("The swing is the first half's share of a beat, such as 0.6.");
                break;
            case ["breath", var share]: breath = Number(share, MostBreath); break;
            case ["bar", var milliseconds]: SetBar(Number(milliseconds) / 1000); break;
            case ["loudness", var share]: loudness = Number(share, most: 2); break;
            case ["room", var share]: room = Number(share, most: 1); break;
            case ["entry"]: entry = End; break;
            case ["voice", var voice, var instrument, .. var settings]:
                voices[voice] = settings.Aggregate(new Voice(Orchestra.All.Named(instrument, "instrument"), 1, 0, MiddleC), With);
                break;
            default:
                throw new FormatException(
                    "A line is one of: piece, tempo N in N, swing, breath, bar, loudness, room, voice, entry, chords: or NAME:.");
        }
    }

    void SetBar(float seconds)
    {
        if (sectionBars > 0) throw new FormatException("The length of a bar stands before the first of them.");
        if (seconds is not (> 0 and < MostBarSeconds)) throw new FormatException("A bar has to last a while, and less than a minute.");
        barSeconds = seconds;
    }

    static Voice With(Voice voice, string setting) => setting.Split('=') switch
    {
        ["level", var level] => voice with { Level = Number(level, most: 4) },
        ["pan", var pan] => voice with { Pan = Math.Clamp(Number(pan), -1, 1) },
        ["from", var floor] when Pitch.TryParse(floor) is { } pitch => voice with { Floor = pitch },
        _ => throw new FormatException($"'{setting}' is none of level=0.5, pan=-0.3, from=c3."),
    };

    void BeginSection(string[][] bars)
    {
        sectionStart = End;
        chords = [.. bars.Select((bar, index) =>
            dynamics.Take(bar, sectionStart + index * barSeconds, barSeconds).Select(Chord.Parse).ToArray())];
        sectionBars = chords.Length;
        sections.Add((sectionStart, End - sectionStart));
        playing.Clear();
    }

    /// <summary>A line shorter than the section's chords is repeated.</summary>
    void Play(Voice voice, string[][] bars)
    {
        if (chords.Length == 0) sectionBars = Math.Max(sectionBars, bars.Length);
        else if (bars.Length == 0 || chords.Length % bars.Length != 0)
            throw new FormatException($"{bars.Length} bars don't fit into {chords.Length}.");

        int sounding = 0, phrase = notes.Count;
        for (int bar = 0; bar < Math.Max(bars.Length, chords.Length); bar++)
        {
            string[] steps = bars[bar % bars.Length];
            double beatsInBar = beats ?? steps.Length / 2.0;
            foreach (var (step, word) in steps.Index())
            {
                double beat = step * beatsInBar / steps.Length;
                double start = sectionStart + (bar + Swung(beat) / beatsInBar) * barSeconds;
                double end = sectionStart + (bar + Swung((step + 1) * beatsInBar / steps.Length) / beatsInBar) * barSeconds;
                float strength = step == 0 ? 1 : beat == Math.Floor(beat) ? OnBeat : OffBeat;
                var chord = chords.Length == 0 ? null : chords[bar][step * chords[bar].Length / steps.Length];
                if (word == ".")
                {
                    Swell(phrase);
                    phrase = notes.Count;
                }

                if (word == "-") HoldLast(sounding, end);
                else sounding = Strike(word, voice, chord, start, end, strength);
            }
        }

        Swell(phrase);
    }

    /// <summary>Shapes what a voice has played since its last rest. Whoever blows slurs what goes by steps.</summary>
    void Swell(int first)
    {
        if (first == notes.Count) return;
        double start = notes[first].Start, seconds = notes[^1].Start + notes[^1].Length - start;
        float most = Swelling * (float)Math.Min(1, seconds / LongPhrase);
        for (int i = first; i < notes.Count; i++)
        {
            float height = (float)Math.Sin(Math.PI * (notes[i].Start - start) / seconds) - 0.5f;
            bool isStep = i > first && Math.Abs(notes[i].Pitch - notes[i - 1].Pitch) is 1 or 2;
            notes[i] = notes[i] with
            {
                Strength = notes[i].Strength * Gain(most * height),
                IsSlurred = isStep && notes[i].Voice.Instrument.IsBlown,
            };
        }
    }

    /// <returns>How many notes now sound together.</returns>
    int Strike(string word, Voice voice, Chord? chord, double start, double end, float strength)
    {
        string[] ornament = word.Split('~');
        foreach (string grace in ornament[..^1])
        {
            notes.AddRange(PitchesOf(grace, voice, chord).Select(pitch => new Note(voice, pitch, start, GraceSeconds, strength)));
            start += GraceSeconds;
        }

        if (start >= end) throw new FormatException($"'{word}' is too short for its grace notes.");
        int[] pitches = PitchesOf(ornament[^1], voice, chord);
        notes.AddRange(pitches.Select(pitch => new Note(voice, pitch, start, end - start, strength)));
        return pitches.Length;
    }

    /// <summary>Where the music swings, the first half of a beat is the longer one.</summary>
    double Swung(double beat)
    {
        double whole = Math.Floor(beat), part = beat - whole;
        return whole + (part < 0.5 ? 2 * part * swing : 1 - 2 * (1 - part) * (1 - swing));
    }

    void HoldLast(int count, double end)
    {
        for (int i = notes.Count - count; i < notes.Count; i++) notes[i] = notes[i] with { Length = end - notes[i].Start };
    }

    static int[] PitchesOf(string word, Voice voice, Chord? chord) => word switch
    {
        "." => [],
        "x" => [voice.Floor],
        "*" when chord is not null => chord.Close(voice.Floor),
        _ when chord is not null && int.TryParse(word, CultureInfo.InvariantCulture, out int degree) => [chord.Tone(degree, voice.Floor)],
        _ => [.. word.Split('+')
            .Select(note => Pitch.TryParse(note) ?? throw new FormatException($"'{note}' is no note like c4, f#5 or bb3."))],
    };
}
