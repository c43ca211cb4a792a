/*
 * Measures each named file by itself with Loudness.Of and prints a summary line for it, followed
 * on request by its loudness second by second.
 */
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Says how loud sound files are: recordings of plays, or the tunes and effects beside the program.</summary>
static class LoudnessCommand
{
    const int SecondsInALine = 10;

    public static int Run(CommandLine line)
    {
        bool bySecond = line.Flag("--seconds");
        if (line.Rest() is not [_, ..] files) throw new UsageException("Name a WAV file.");
        foreach (string file in files)
        {
            var loudness = Loudness.Of(AudioClip.Stream(file));
            Console.WriteLine($"{file}: {loudness}");
            if (bySecond) WriteSeconds(loudness);
        }
        return 0;
    }

    static void WriteSeconds(Loudness loudness)
    {
        // A line starts with the second of its first figure, so the third row begins at 20 s; the
        // last row may be shorter.
        foreach (var (index, row) in loudness.Seconds.Chunk(SecondsInALine).Index())
            Console.WriteLine($"{SecondsInALine * index,6} s {string.Concat(row.Select(second => $"{second,7:0.0}"))}");
    }
}
