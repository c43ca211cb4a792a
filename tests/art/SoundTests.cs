using Quillmoor.Protocol;

namespace Quillmoor.Art.Tests;

public sealed class SoundTests
{
    [Fact]
    public void A_score_holds_notes_follows_chords_and_repeats_short_lines()
    {
        var score = ScoreReader.Read(
            "test", "piece Test\nbar 1000\nvoice a flute\nvoice b bass from=f2\nchords: C | F G\na: c5+e5 - | - .\nb: 1 5").Single();
        Assert.Equal(
            [(72, 0, 1.5), (76, 0, 1.5), (48, 0, 0.5), (55, 0.5, 0.5), (41, 1, 0.5), (50, 1.5, 0.5)],
            score.Notes.Select(note => (note.Pitch, note.Start, note.Length)));
        Assert.Equal(2, score.Seconds);
    }

    [Fact]
    public void Swing_moves_what_lies_between_the_beats_and_a_grace_note_comes_first()
    {
        var score = ScoreReader.Read("test", "piece Test\ntempo 60 in 2\nswing 0.6\nvoice a flute\na: c4 d4 e5~f5 -").Single();
        Assert.Equal(
            [(60, 0, 0.6), (62, 0.6, 0.4), (76, 1, 0.07), (77, 1.07, 0.93)],
            score.Notes.Select(note => (note.Pitch, Math.Round(note.Start, 3), Math.Round(note.Length, 3))));
    }

    [Fact]
    public void Players_linger_where_a_section_begins_and_ends_and_it_lasts_as_long_as_ever()
    {
        const string Section = "chords: C | C | C | C\na: c5";
        var score = ScoreReader.Read("test", $"piece Test\nbar 1000\nbreath 0.1\nvoice a flute\n{Section}\n{Section}").Single();
        Assert.Equal([0, 1.064, 2, 2.936, 4, 5.064, 6, 6.936], score.Notes.Select(note => Math.Round(note.Start, 3)));
        Assert.Equal([1.064, 0.936, 0.936, 1.064, 1.064, 0.936, 0.936, 1.064], score.Notes.Select(note => Math.Round(note.Length, 3)));
        Assert.Equal(8, score.Seconds);
    }

    [Fact]
    public void Marks_make_all_louder_or_softer_and_the_last_swell_leads_to_the_beginning()
    {
        const string Marked = "chords: p C | < C | C | f C | C > C | C";
        var score = ScoreReader.Read("test", $"piece Test\nbar 1000\nvoice a flute\n{Marked}\na: c5 . . .").Single();
        double[] decibels = [.. score.Notes.Select(note => Math.Round(20 * Math.Log10(note.Strength / score.Notes[3].Strength), 1))];
        Assert.Equal([-5, -5, -2.5, 0, 0, -1.7], decibels);
    }

    [Fact]
    public void A_voice_grows_towards_the_middle_of_a_phrase()
    {
        var score = ScoreReader.Read("test", "piece Test\nbar 1000\nvoice a flute\na: c5 | c5 | c5 | c5 | .").Single();
        float[] strengths = [.. score.Notes.Select(note => note.Strength)];
        Assert.True(strengths[0] < strengths[1] && strengths[1] < strengths[2] && strengths[2] > strengths[3]);
    }

    [Fact]
    public void Whoever_blows_slurs_steps_and_tongues_leaps_and_repeated_notes()
    {
        const string Bar = "c5 d5 d5 g5 f#5 . e5 f5";
        var score = ScoreReader.Read("test", $"piece Test\nbar 1000\nvoice a flute\nvoice b harp\na: {Bar}\nb: {Bar}").Single();
        Assert.Equal([1, 4, 6], score.Notes.Index().Where(each => each.Item.IsSlurred).Select(each => each.Index));
    }

    [Fact]
    public void Equal_notes_are_no_copies_of_one_wave()
    {
        const int Second = Instrument.Rate, Heard = Second / 4, Latest = Second / 100;
        var score = ScoreReader.Read("test", "piece Test\nbar 1000\nroom 0\nvoice a flute\na: c5 . | c5 .").Single();
        double[] left = [.. new Recording(score).Samples.Where((_, i) => i % 2 == 0).Select(sample => (double)sample)];
        double Product(int one, int other) => Enumerable.Range(0, Heard).Sum(i => left[one + i] * left[other + i]);

        // Wherever the second is laid over the first.
        int first = Second / 10;
        double likeness = Enumerable.Range(first + Second - Latest, 2 * Latest)
            .Max(second => Product(first, second) / Math.Sqrt(Product(first, first) * Product(second, second)));
        Assert.InRange(likeness, 0.5, 0.99);
    }

    [Fact]
    public void A_room_moves_no_octave_of_chimes_to_one_side()
    {
        const int Lowest = 72, Octaves = 2;
        double LeanOf(int pitch)
        {
            var chime = new Note(new Voice(Orchestra.All["bell"], 1, 0, 0), pitch, Start: 0, Length: 0.5, Strength: 1);
            double[][] sides = [.. new Recording(new Score("", [chime], Seconds: 1, Loudness: 1, Room: 0.5f)).Samples
                .Index().GroupBy(each => each.Index % 2, each => (double)each.Item).Select(side => side.ToArray())];
            return Decibels(sides[1]) - Decibels(sides[0]);
        }

        double[] leans = [.. Enumerable.Range(Lowest, 12 * Octaves).Select(LeanOf)];
        Assert.All(leans.Chunk(12), octave => Assert.InRange(octave.Average(), -1, 1));
        Assert.InRange(leans.Max(Math.Abs), 0, 5);
    }

    [Theory]
    [InlineData("C", 60, 64, 67)]
    [InlineData("Cm", 60, 63, 67)]
    [InlineData("C7", 70, 64, 67)]
    [InlineData("Cm7", 70, 63, 67)]
    [InlineData("Cmaj7", 71, 64, 67)]
    [InlineData("Bb", 70, 62, 65)]
    public void A_chord_has_the_tones_of_its_name(string name, params int[] tones) =>
        Assert.Equal(tones, Chord.Parse(name).Close(floor: 60));

    [Fact]
    public void Tunes_go_by_steps_and_no_two_share_the_chords_of_a_strain()
    {
        const double Steps = 0.45;
        const int BarsOfAStrain = 8;
        string[] files = [.. WrittenFiles.In(Path.Combine(GameRecipes.Folder, "recipes", "music"), ".score")];
        Assert.All(files, file =>
        {
            int[] melody = [.. Melody(file).Notes.GroupBy(note => note.Start).Select(together => together.Max(note => note.Pitch))];
            int[] moves = [.. melody.Zip(melody.Skip(1), (one, next) => Math.Abs(next - one)).Where(move => move > 0)];
            Assert.InRange((double)moves.Count(move => move <= 2) / moves.Length, Steps, 1);
        });

        var strains =
            from file in files
            from line in File.ReadLines(file)
            where line.StartsWith("chords:", StringComparison.Ordinal) && line.Count(letter => letter == '|') + 1 >= BarsOfAStrain
            let chords = line.Split(' ').Skip(1).Where(word => char.IsAsciiLetterUpper(word[0])).Select(Chord.Parse).ToList()
            let inAnyKey = string.Join(' ', chords.Select(chord => $"{(chord.Root - chords[0].Root + 12) % 12}{(chord.IsMinor ? "m" : "")}"))
            group Path.GetFileName(file) by inAnyKey;
        Assert.All(strains, tunes => Assert.Single(tunes.Distinct()));
    }

    [Fact]
    public void A_land_is_greeted_by_a_melody_from_its_first_two_bars_on()
    {
        const double TwoBars = 3.5;
        const int FewestPitches = 4;
        var files = WrittenFiles.In(Path.Combine(GameRecipes.Folder, "recipes", "music"), ".score").Where(file => IsOfALand(Path.GetFileName(file)));
        Assert.All(files, file => Assert.InRange(
            Melody(file).Notes.Where(note => note.Start < TwoBars).DistinctBy(note => note.Pitch).Count(), FewestPitches, int.MaxValue));
    }

    [Fact]
    public void A_tune_begins_again_at_the_end_of_its_score_while_its_last_notes_ring()
    {
        const int ChunkHeader = 8, FirstLoopEnd = 48, SecondLoopStart = 68;
        var score = ScoreReader.Read("test", "piece Test\nbar 500\nvoice a bell\nchords: C\na: c5\nentry\nchords: C\na: e5").Single();
        var recording = new Recording(score);
        byte[] file = recording.ToWav(loops: true);

        int loop = file.AsSpan().IndexOf("smpl"u8) + ChunkHeader;
        Assert.Equal(Instrument.Rate, BitConverter.ToInt32(file, loop + FirstLoopEnd) + 1);
        Assert.Equal(Instrument.Rate / 2, BitConverter.ToInt32(file, loop + SecondLoopStart));
        Assert.True(recording.Samples.Length > 2 * Instrument.Rate);
    }

    [Fact]
    public void Whatever_changes_a_sound_has_it_played_anew()
    {
        var score = ScoreReader.Read("test", "piece Test\nbar 1000\nvoice a bell\na: c5 e5").Single();
        var (first, voice) = (score.Notes[0], score.Notes[0].Voice);
        Score Begin(Note note) => score with { Notes = [note, .. score.Notes.Skip(1)] };
        Score[] scores =
        [
            score, score with { Seconds = 2 }, score with { Entry = 1 }, score with { Loudness = 0.5f }, score with { Room = 0.5f },
            Begin(first with { Pitch = 60 }), Begin(first with { Start = 0.1 }), Begin(first with { Length = 0.1 }),
            Begin(first with { Strength = 0.1f }), Begin(first with { IsSlurred = true }),
            Begin(first with { Voice = voice with { Instrument = Orchestra.All["harp"] } }),
            Begin(first with { Voice = voice with { Level = 0.1f } }), Begin(first with { Voice = voice with { Pan = 0.5f } }),
        ];
        Assert.Distinct(scores.Select(each => new SoundDraft(each, loops: true).Fingerprint).Append(new SoundDraft(score, loops: false).Fingerprint));
    }

    [Theory]
    [InlineData("a: h4", "no note")]
    [InlineData("b: c4", "No voice")]
    [InlineData("voice b kazoo", "musicbox")]
    [InlineData("a: c4 | d4", "2 bars don't fit into 3")]
    [InlineData("chords: f C | < F | p G", "'<' can't lead to 'p'")]
    [InlineData("chords: p | C", "'p' needs a chord")]
    [InlineData("swing 60", "share of a beat")]
    [InlineData("c: c4", "bars in this section already")]
    public void A_mistake_names_its_line(string line, string expected)
    {
        const string Before = "piece Test\nvoice a flute\nvoice c flute\nchords: C | F | G\nc: c4\n";
        var mistake = Assert.Throws<TableException>(() => ScoreReader.Read("test", Before + line));
        Assert.StartsWith("test(6)", mistake.Message);
        Assert.Contains(expected, mistake.Message);
    }

    [Theory]
    [InlineData("musicbox"), InlineData("bell"), InlineData("marimba"), InlineData("harp"), InlineData("pluck")]
    [InlineData("bass"), InlineData("flute"), InlineData("horn"), InlineData("strings"), InlineData("reed"), InlineData("choir")]
    public void Instruments_are_in_tune_and_begin_and_end_in_silence(string name)
    {
        float[] wave = Orchestra.All[name].Play(pitch: 69, seconds: 1);
        double Strength(int hertz) =>
            wave.Select((sample, i) => sample * System.Numerics.Complex.FromPolarCoordinates(1, Math.Tau * hertz * i / Instrument.Rate))
            .Aggregate(System.Numerics.Complex.Add).Magnitude;
        Assert.Equal(440, Enumerable.Range(434, 13).MaxBy(Strength));
        Assert.Equal((0, 0), (wave[0], wave[^1]));
    }

    [Fact]
    public void A_soft_note_is_duller_than_a_strong_one()
    {
        double Brightness(float strength)
        {
            double[] wave = [.. Orchestra.All["horn"].Play(pitch: 60, seconds: 1, strength).Select(sample => (double)sample)];
            return Decibels(Above(2000, wave)) - Decibels(wave);
        }

        Assert.True(Brightness(1) > Brightness(0.5f) + 6);
    }

    [Fact]
    public void Players_of_a_section_do_not_swell_and_sink_together()
    {
        const int Tenth = Instrument.Rate / 10;
        foreach (int pitch in new[] { 55, 62, 69, 76 })
        {
            float[] wave = Orchestra.All["strings"].Play(pitch, seconds: 4);
            double[] levels = [.. wave.Skip(6 * Tenth).Take(33 * Tenth).Chunk(Tenth)
                .Select(part => Decibels(part.Select(sample => (double)sample)))];
            Assert.InRange(levels.Max() - levels.Min(), 0, 4);
        }
    }

    [Fact, Trait("Pace", "Slow")]
    public void Music_breathes_is_bright_and_has_no_hole_step_or_clipping_where_it_loops()
    {
        const int Moment = 3 * Instrument.Rate;
        var pieces = SoundDraft.ScoresIn(Path.Combine(AppContext.BaseDirectory, "content", "recipes"), "music").ToList();
        Assert.NotEmpty(pieces);
        foreach (var score in pieces)
        {
            var recording = new Recording(score);
            int seam = 2 * recording.ScoreFrames;
            int[] overlap = [.. recording.Samples.Skip(seam).Zip(recording.Samples, (tail, head) => Math.Abs(tail + head))];
            Assert.InRange(overlap.Max(), 1000, short.MaxValue * 0.8);
            Assert.InRange(Math.Abs(recording.Samples[^1]), 0, 20);

            double[] left = [.. recording.Samples.Take(seam).Where((_, i) => i % 2 == 0).Select(sample => sample / 32768.0)];
            Assert.InRange(Decibels(left), -25, -19);
            Assert.InRange(Decibels(Above(2000, left)) - Decibels(left), -20, -9);
            Assert.InRange(Decibels(left.Take(Moment)) - Decibels(left.TakeLast(Moment)), -6, 6);

            // With its first bars, a land greets whoever arrives.
            if (IsOfALand(score.Name)) Assert.InRange(Decibels(left.Take(Moment)) - Decibels(left), -1, 6);

            double[] moments = [.. left.Chunk(Moment).Where(part => part.Length == Moment).Select(Decibels).Order()];
            Assert.InRange(moments[^1] - moments[moments.Length / 10], 5, 14);
        }
    }

    [Theory]
    [InlineData("Attack"), InlineData("Peck"), InlineData("Flap"), InlineData("Lash"), InlineData("Bump"), InlineData("Knock")]
    public void A_blow_is_heard_on_small_speakers_too(string name)
    {
        const double LowestHertz = 300, MostDecibelsLost = 5;
        var score = SoundDraft.ScoresIn(Path.Combine(AppContext.BaseDirectory, "content", "recipes"), "sounds/battle")
            .Single(score => score.Name == name);
        double[] left = [.. new Recording(score).Samples.Where((_, i) => i % 2 == 0).Select(sample => (double)sample)];
        Assert.InRange(Decibels(left) - Decibels(Above(LowestHertz, left)), 0, MostDecibelsLost);
    }

    static bool IsOfALand(string tune) => tune.StartsWith("Ingame", StringComparison.Ordinal);

    /// <summary>What the first voice of each section plays.</summary>
    static Score Melody(string file)
    {
        string[] lines = [.. File.ReadLines(file).Where(line => !line.StartsWith('#'))];
        var heard = lines.Where((line, i) => !line.Contains(':') || line.StartsWith("chords:", StringComparison.Ordinal)
            || lines[i - 1].StartsWith("chords:", StringComparison.Ordinal));
        return ScoreReader.Read(file, string.Join('\n', heard)).Single();
    }

    static double Decibels(IEnumerable<double> wave) => 10 * Math.Log10(wave.Average(sample => sample * sample));

    // A Butterworth high-pass of the second order.
    static IEnumerable<double> Above(double hertz, double[] wave)
    {
        double k = Math.Tan(Math.PI * hertz / Instrument.Rate), low = 0, band = 0;
        foreach (double sample in wave)
        {
            double high = (sample - (Math.Sqrt(2) + k) * band - low) / (1 + Math.Sqrt(2) * k + k * k);
            low += 2 * k * (band + k * high);
            band += 2 * k * high;
            yield return high;
        }
    }
}
