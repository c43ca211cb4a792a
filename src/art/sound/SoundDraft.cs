using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Art;

/// <summary>A score that is yet to be recorded.</summary>
sealed class SoundDraft(Score score, bool loops) : IDraft
{
    const string BattleSounds = "sounds/battle";

    /// <summary>A short note of each instrument, in all its takes. Any change to the code that plays it makes it sound different.</summary>
    static readonly Lazy<Dictionary<Instrument, string>> TuningNotes = new(() => Orchestra.All.Values.AsParallel().ToDictionary(
        instrument => instrument,
        instrument =>
        {
            var note = new Note(new Voice(instrument, 1, 0.5f, 0), 69, Start: 0, Length: 0.3, Strength: 0.8f);
            return Convert.ToHexString(SHA256.HashData(new Recording(new Score("", [note, note, note], 0.3, 1, 0.2f)).ToWav(loops: true)));
        }));

    public AssetKind Kind => AssetKind.Sound;

    public string Fingerprint
    {
        get
        {
            var text = new StringBuilder().Append(CultureInfo.InvariantCulture, $"{loops} {score.Seconds} {score.Loudness} {score.Room}");
            foreach (var (voice, pitch, start, length, strength) in score.Notes)
                text.Append(CultureInfo.InvariantCulture,
                    $"|{TuningNotes.Value[voice.Instrument]} {voice.Level} {strength} {voice.Pan} {pitch} {start} {length}");
            return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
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
        Path.Combine(recipes, folder) is var path && Directory.Exists(path)
            ? Directory.GetFiles(path).Order().SelectMany(ScoreReader.Read)
            : [];

    public byte[] Make() => new Recording(score).ToWav(loops);

    static PackEntry Entry(Shelf shelf, string name, Score score, bool loops) => new(shelf, name, new(() => new SoundDraft(score, loops)));
}
