namespace Quillmoor.Art;

/// <summary>
/// A score, played in a small room and brought to its loudness. It is longer than the score by what still rings at its end.
/// </summary>
sealed class Recording
{
    const int Rate = Instrument.Rate;
    const float RoomSeconds = 1.4f;

    /// <summary>The root mean square of the loudest fifth of a second at loudness 1; low enough for many sounds at once.</summary>
    const float UsualLoudness = 0.16f;

    /// <summary>At loudness 1. Music makes way for what is louder than that, so it may also peak higher.</summary>
    const float HighestPeak = 0.66f, HighestLoudness = 1.25f;

    /// <summary>One part in so many may peak higher, and is turned down for a moment. Short effects have no such part.</summary>
    const int RarePeaks = 20;

    /// <summary>Nobody plays like a clock: how late a note may come, and by what share it may be softer.</summary>
    const double LateSeconds = 0.008;
    const float SofterShare = 0.12f;

    const float Silence = 0.0003f;

    /// <summary>
    /// After how many samples walls and ceiling are first heard, left and right. Apart, they make the room wide, but each tone louder on
    /// one side. These were sought out, together with the echoes below, so that it is little and evens out within each octave.
    /// </summary>
    static readonly int[][] Walls = [[421, 547, 907, 1123], [359, 617, 839, 1171]];

    /// <summary>The lengths of the room's echoes, in samples. They share no divisor, so that no pitch stands out.</summary>
    static readonly int[] Echoes = [809, 919, 1031, 1151, 1259, 1381];

    static readonly int[] Scatterers = [317, 167];

    readonly int entryFrame;

    public Recording(Score score)
    {
        double end = score.Notes.Select(note => note.Start + note.Length + note.Voice.Instrument.Release).Append(score.Seconds).Max();
        int frames = (int)((end + LateSeconds + RoomSeconds) * Rate) + 2;
        float[][] sides = [new float[frames], new float[frames]];
        Perform(score, sides);
        AddWalls(sides, score.Room);
        AddRoom(sides[0], score.Room, stretch: 0);
        AddRoom(sides[1], score.Room, stretch: 19);

        float gain = GainFor(sides, score.Loudness);
        TurnDownPeaks(sides, PeakFor(score.Loudness) / gain);
        ScoreFrames = (int)Math.Round(score.Seconds * Rate);
        entryFrame = (int)Math.Round(score.Entry * Rate);
        int audible = sides.Max(side => Array.FindLastIndex(side, sample => Math.Abs(sample * gain) > Silence));
        Samples = new short[2 * Math.Max(ScoreFrames, audible + 1)];
        for (int i = 0; i < Samples.Length; i++) Samples[i] = (short)MathF.Round(sides[i % 2][i / 2] * gain * short.MaxValue);
    }

    /// <summary>Left and right in turn.</summary>
    public short[] Samples { get; }

    /// <summary>Where the last bar ends, and the next pass of a loop begins.</summary>
    public int ScoreFrames { get; }

    /// <summary>A WAV file; for a loop, with the chunk that says where it ends. A second loop in it begins at the score's entry.</summary>
    public byte[] ToWav(bool loops)
    {
        int[] starts = entryFrame > 0 ? [0, entryFrame] : [0];
        int[] loop =
        [
            0, 0, 1_000_000_000 / Rate, 60, 0, 0, 0, starts.Length, 0,
            .. starts.SelectMany((start, index) => new[] { index, 0, start, ScoreFrames - 1, 0, 0 }),
        ];
        int[] format = [/* PCM, stereo: */ 1 | 2 << 16, Rate, Rate * 4, /* 4 bytes a frame, 16 bits: */ 4 | 16 << 16];
        byte[] looping = loops ? Chunk("smpl"u8, Bytes(loop)) : [];
        return Chunk("RIFF"u8, [.. "WAVE"u8, .. Chunk("fmt "u8, Bytes(format)), .. looping, .. Chunk("data"u8, Bytes(Samples))]);

        static byte[] Chunk(ReadOnlySpan<byte> name, ReadOnlySpan<byte> content) =>
            [.. name, .. BitConverter.GetBytes(content.Length), .. content];

        static ReadOnlySpan<byte> Bytes<T>(T[] values) where T : struct =>
            System.Runtime.InteropServices.MemoryMarshal.AsBytes(values.AsSpan());
    }

    static void Perform(Score score, float[][] sides)
    {
        var hand = new Random(score.Notes.Count);
        var groups =
            from note in score.Notes
            let instrument = note.Voice.Instrument
            let length = Math.Round(note.Length, 4)
            group note by (instrument, note.Pitch, length, Force: instrument.ForceOf(note.Strength), note.IsSlurred) into alike
            from takes in alike.Index().GroupBy(each => each.Index % alike.Key.instrument.Takes, each => each.Item)
            select (alike.Key, Take: takes.Key, Notes: takes);
        foreach (var ((instrument, pitch, length, force, isSlurred), take, notes) in groups)
        {
            float[] fromLeft = (isSlurred ? instrument.Slurred() : instrument).Play(pitch, length, force, take);
            float[] fromRight = instrument.IsSection ? instrument.Play(pitch, length, force, take, fromRight: true) : fromLeft;
            foreach (var note in notes)
            {
                // Seats near the middle are a little farther apart, so that two melodies are heard as two.
                float place = MathF.Sin(note.Voice.Pan * MathF.PI / 2);
                var (right, left) = MathF.SinCos((place + 1) * MathF.PI / 4);
                float level = note.Voice.Level * note.Strength * (1 - SofterShare * hand.NextSingle());
                for (int i = 0, at = (int)((note.Start + LateSeconds * hand.NextDouble()) * Rate); i < fromLeft.Length; i++, at++)
                {
                    sides[0][at] += fromLeft[i] * level * left;
                    sides[1][at] += fromRight[i] * level * right;
                }
            }
        }
    }

    static void AddWalls(float[][] sides, float share)
    {
        float[] middle = WithoutBass(sides[0].Zip(sides[1], (left, right) => (left + right) / 2));
        foreach (var (side, delays) in sides.Zip(Walls))
            foreach (int delay in delays)
                for (int i = delay; i < side.Length; i++) side[i] += middle[i - delay] * share / 2;
    }

    /// <summary>What lies below some 250 Hz stays dry and in the middle: echoes of it are only mud.</summary>
    static float[] WithoutBass(IEnumerable<float> wave)
    {
        float bass = 0;
        return [.. wave.Select(sample => sample - (bass += 0.05f * (sample - bass)))];
    }

    // Schroeder's reverberation: echoes side by side, each duller than the one before, then scattered.
    static void AddRoom(float[] side, float share, int stretch)
    {
        float[] fed = WithoutBass(side), wet = new float[side.Length];
        foreach (int length in Echoes)
        {
            var line = new float[length + stretch];
            float kept = MathF.Pow(0.001f, line.Length / (RoomSeconds * Rate)), dulled = 0;
            for (int i = 0; i < side.Length; i++)
            {
                float echo = line[i % line.Length];
                dulled += 0.6f * (echo - dulled);
                line[i % line.Length] = fed[i] + dulled * kept;
                wet[i] += echo / Echoes.Length;
            }
        }

        foreach (int length in Scatterers)
        {
            var line = new float[length + stretch];
            for (int i = 0; i < wet.Length; i++)
            {
                float delayed = line[i % line.Length], passed = wet[i] + delayed / 2;
                (line[i % line.Length], wet[i]) = (passed, delayed - passed / 2);
            }
        }

        for (int i = 0; i < side.Length; i++) side[i] += wet[i] * share;
    }

    /// <summary>Does so smoothly: the gain glides from one stretch of five milliseconds to the next.</summary>
    static void TurnDownPeaks(float[][] sides, float highest)
    {
        const int Stretch = Rate / 200;
        int count = sides[0].Length / Stretch + 1;
        float[] gains = [.. Enumerable.Range(0, count + 1).Select(_ => 1f)];
        foreach (var (index, part) in sides.SelectMany(side => side.Chunk(Stretch).Index()))
        {
            float gain = Math.Min(1, highest / part.Max(MathF.Abs));
            gains[index] = Math.Min(gains[index], gain);
            gains[index + 1] = Math.Min(gains[index + 1], gain);
        }

        foreach (float[] side in sides)
            for (int i = 0; i < side.Length; i++)
                side[i] *= float.Lerp(gains[i / Stretch], gains[i / Stretch + 1], (float)(i % Stretch) / Stretch);
    }

    static float GainFor(float[][] sides, float loudness)
    {
        float[][] parts = [.. sides.SelectMany(side => side.Chunk(Rate / 5))];
        float peak = parts.Select(part => part.Max(MathF.Abs)).OrderDescending().ElementAt(parts.Length / 2 / RarePeaks);
        float loudest = parts.Max(part => MathF.Sqrt(part.Average(sample => sample * sample)));
        return peak == 0 ? 0 : Math.Min(UsualLoudness * loudness / loudest, PeakFor(loudness) / peak);
    }

    static float PeakFor(float loudness) => HighestPeak * Math.Min(HighestLoudness, loudness);
}
