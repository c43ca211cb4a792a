using System.Numerics;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>
/// How loud a mix is to the ear, by ITU-R BS.1770, in LUFS: decibels under full scale, where 10 more sound twice as loud.
/// </summary>
sealed class Loudness
{
    const int FramesInAStep = Mixer.Rate / 10, StepsInABlock = 4, StepsInHalfASecond = 5, StepsInASecond = 10;
    const double Silence = -70, GateUnderMean = -10;

    /// <summary>The mean power of each tenth of a second.</summary>
    readonly List<double> steps = [];

    readonly EarFilter left = new(), right = new();
    double power;
    int framesInStep;

    /// <summary>All of it, but for the pauses.</summary>
    public double Whole
    {
        get
        {
            var powers = Windows(Math.Min(StepsInABlock, steps.Count)).Select(window => window.Power);
            double[] blocks = [.. powers.Where(block => InLufs(block) > Silence)];
            if (blocks.Length == 0) return Silence;
            double gate = InLufs(blocks.Average()) + GateUnderMean;
            return InLufs(blocks.Where(block => InLufs(block) > gate).Average());
        }
    }

    public IEnumerable<double> Seconds => steps.Chunk(StepsInASecond).Select(second => InLufs(second.Average()));

    /// <summary>Wherever it begins.</summary>
    public (double Start, double Lufs) LoudestSecond
    {
        get
        {
            var (start, most) = Windows(Math.Min(StepsInASecond, steps.Count)).DefaultIfEmpty().MaxBy(window => window.Power);
            return ((double)start / StepsInASecond, InLufs(most));
        }
    }

    /// <summary>The loudest half second that begins between these two.</summary>
    public double LoudestBetween(double start, double end) => InLufs(Windows(StepsInHalfASecond)
        .Where(window => window.Start >= start * StepsInASecond && window.Start < end * StepsInASecond)
        .Select(window => window.Power).DefaultIfEmpty().Max());

    public long Samples { get; private set; }

    /// <summary>Samples that the mixer has rounded off.</summary>
    public long LimitedSamples { get; private set; }

    /// <summary>Measures a sound file by itself, as the mixer would play it.</summary>
    public static Loudness Of(AudioClip clip)
    {
        var loudness = new Loudness();
        // Silence fills up the last tenth of a second, which is all that a click has.
        double length = Math.Ceiling((double)clip.Frames / clip.Rate * Mixer.Rate / FramesInAStep);
        var frames = new Vector2[(int)length * FramesInAStep];
        clip.AddTo(frames, 0, (double)clip.Rate / Mixer.Rate);
        loudness.Add(frames);
        return loudness;
    }

    public void Add(ReadOnlySpan<Vector2> frames)
    {
        foreach (var frame in frames)
        {
            Samples += 2;
            if (MathF.Abs(frame.X) > Mixer.HighestCleanPeak) LimitedSamples++;
            if (MathF.Abs(frame.Y) > Mixer.HighestCleanPeak) LimitedSamples++;
            power += Math.Pow(left.Weigh(frame.X), 2) + Math.Pow(right.Weigh(frame.Y), 2);
            if (++framesInStep < FramesInAStep) continue;
            steps.Add(power / FramesInAStep);
            power = framesInStep = 0;
        }
    }

    public override string ToString()
    {
        var (start, loudest) = LoudestSecond;
        return FormattableString.Invariant(
            $"{Whole:0.0} LUFS, loudest second {loudest:0.0} at {start:0.0} s, {LimitedSamples} of {Samples} samples rounded off");
    }

    static double InLufs(double power) => Math.Max(Silence, -0.691 + 10 * Math.Log10(power));

    IEnumerable<(int Start, double Power)> Windows(int length)
    {
        for (int start = 0; length > 0 && start + length <= steps.Count; start++)
            yield return (start, steps.GetRange(start, length).Average());
    }

    /// <summary>
    /// What the head does to a sound: treble is lifted by 4 dB, and deep bass hardly counts. For 48,000 samples a second.
    /// </summary>
    sealed class EarFilter
    {
        readonly Biquad head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        readonly Biquad bass = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        public double Weigh(double sample) => bass.Next(head.Next(sample));
    }

    sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        public double Next(double sample)
        {
            double result = b0 * sample + first;
            first = b1 * sample - a1 * result + second;
            second = b2 * sample - a2 * result;
            return result;
        }
    }
}
