using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Art;

/// <summary>A score that is yet to be recorded.</summary>
sealed class SoundDraft(Score score, bool loops) : IDraft
{
    const string BattleSounds = "sounds/battle";

    /// <summary>
    /// Each instrument, from a low, long and soft note to a high, short and loud one. Any change to how it plays makes one of them sound
    /// different.
    /// </summary>
    static readonly Lazy<Dictionary<Instrument, string>> TuningNotes = new(() => Orchestra.All.Values.AsParallel().ToDictionary(
        instrument => instrument,
        instrument => Hash([.. Enumerable.Range(0, 6)
            .SelectMany(octave => instrument.Play(33 + 12 * octave, 1.2 / (1 + octave), 0.4f * (1 + octave), octave % instrument.Takes))
            .SelectMany(sample => BitConverter.GetBytes((short)(1000 * sample)))])));

    /// <summary>The same for how notes are mixed, as far as something short can show it: a quiet recording and a loud one.</summary>
    static readonly Lazy<string> SoundCheck = new(() =>
    {
        Note Play(string instrument, double start, double length) =>
            new(new Voice(Orchestra.All[instrument], 1, 0.5f, 0), Pitch: 57, start, length, Strength: 1);
        Note[] notes = [Play("strings", 0, 3), Play("horn", 0, 1) with { IsSlurred = true }, Play("drum", 1, 0.2), Play("drum", 2, 0.2)];
        return string.Concat(new[] { 0.5f, 2 }
            .Select(loudness => Hash(new Recording(new Score("", notes, Seconds: 4, loudness, Room: 0.2f)).ToWav(loops: true))));
    });

    public AssetKind Kind => AssetKind.Sound;

    public string Fingerprint
    {
        get
        {
            var text = new StringBuilder(SoundCheck.Value)
                .Append(CultureInfo.InvariantCulture, $"{loops} {score.Seconds} {score.Entry} {score.Loudness} {score.Room}");
            foreach (var (voice, pitch, start, length, strength, isSlurred) in score.Notes)
                text.Append(CultureInfo.InvariantCulture,
                    $"|{TuningNotes.Value[voice.Instrument]} {voice.Level} {strength} {voice.Pan} {pitch} {start} {length} {isSlurred}");
            return Hash(Encoding.UTF8.GetBytes(text.ToString()));
        }
    }

    /// <summary>All sounds come with the program. A battle's are in the store as well, where timelines ask for them by name.</summary>
    public static List<PackEntry> Entries(string recipes) =>
    [
        .. ScoresIn(recipes, "music").Select(score => Entry(Shelf.Builtin, $"sounds/bgm/{score.Name}.wav", score, loops: true)),
        .. ScoresIn(recipes, "sounds").Concat(ScoresIn(recipes, BattleSounds))
            .Select(score => Entry(Shelf.Builtin, $"sounds/se/{score.Name}.wav", score, loops: false)),
        .. ScoresIn(recipes, BattleSounds).Select(score => Entry(Shelf.Bundle, $"Sounds/SE/{score.Name}", score, loops: false)),
    ];

    public static IEnumerable<Score> ScoresIn(string recipes, string folder) =>
        WrittenFiles.In(Path.Combine(recipes, folder), ".score").SelectMany(ScoreReader.Read);

    public byte[] Make() => new Recording(score).ToWav(loops);

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    static PackEntry Entry(Shelf shelf, string name, Score score, bool loops) => new(shelf, name, new(() => new SoundDraft(score, loops)));
}
