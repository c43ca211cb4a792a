using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

static class Program
{
    sealed record Command(string Name, string Usage, Func<CommandLine, int> Run);

    static readonly Command[] Commands =
    [
        new("run", "[--account new|veteran] [--language en|ja] [--server URL] [--data DIR] [--open PAGE] [--link URL] [--dev]: the game"
            + " (the default)",
            RunCommand.Run),
        new("pack", "DIR: draws what has changed and packs it there; the build runs it", ArtCommands.Pack),
        new("bundle", "DIR: makes what lies there a program that a Mac opens; publishing for a Mac runs it", MacBundle.Complete),
        new("sheets", "[FOLDER…] [--out DIR]: contact sheets of the pictures", ArtCommands.Sheets),
        new(
            "play",
            "FILE… [--pictures DIR] [--language L] [--seed N] [--window [--hurry]] [--record FILE.wav] [--log] [--data DIR] [--reread]"
            + " [--server URL] [--values FILE]: plays scripts",
            ScratchFolder.For(PlayCommand.Run)),
        new("loudness", "FILE.wav… [--seconds]: how loud a recording or a tune is", LoudnessCommand.Run),
        new("serve", "[--port N] [--data DIR] [--dev]: the local server alone", ServeCommand.Run),
        new("check", "[NAME…] [--unused]: finds the mistakes in views and content, each with file and line",
            ScratchFolder.For(CheckCommand.Run)),
        new("show", "VIEW [Name=value…] [--language L] [--items N] [--picture FILE]: a picture of one view",
            ScratchFolder.For(ShowCommand.Run)),
        new("battle", BattleCommand.Usage, ScratchFolder.For(BattleCommand.Run)),
        new("road", RoadCommand.Usage, ScratchFolder.For(RoadCommand.Run)),
        new("advice", AdviceCommand.Usage, ScratchFolder.For(AdviceCommand.Run)),
        new("steady", SteadyCommand.Usage, ScratchFolder.For(SteadyCommand.Run)),
        new("bench", "[NAME…]: the measures, each beside its bound", ScratchFolder.For(BenchCommand.Run)),
        new(
            "probe",
            "[--empty | --evening | [--home | --rest PLACE] the options of run]: one start, telling each stage it reaches; for bench",
            StartMeasure.Probe),
        new("help", "this list", _ => Help()),
    ];

    static int Main(string[] arguments)
    {
        ProcessCulture.Fix();
        Machine.UseConsoleOfCaller();
        NativeHeap.GiveLargeBlocksBack();
        try
        {
            string[] words = arguments switch
            {
                ["--help" or "-h", ..] => ["help"],
                [] or [['-', ..], ..] => ["run", .. arguments],
                _ => arguments,
            };
            var command = Array.Find(Commands, command => command.Name == words[0])
                ?? throw new UsageException($"There is no command '{words[0]}'.");
            return command.Run(new CommandLine(words.Skip(1)));
        }
        catch (UsageException mistake)
        {
            ErrorOutput.WriteLine($"{mistake.Message} 'help' lists the commands.");
            return 2;
        }
        catch (Exception trouble) when (PlainTrouble(trouble) is { } plain)
        {
            ErrorOutput.WriteLine(plain.Message);
            return 1;
        }
    }

    /// <summary>What the world does to a command, which needs no trace. Many threads may have met it at once.</summary>
    static Exception? PlainTrouble(Exception trouble) => trouble switch
    {
        WindowException or TableException or InvalidDataException or IOException or UnauthorizedAccessException => trouble,
        AggregateException many => many.InnerExceptions.Select(PlainTrouble).FirstOrDefault(plain => plain is not null),
        _ => null,
    };

    static int Help()
    {
        foreach (var command in Commands) Console.WriteLine($"  {command.Name,-8} {command.Usage}");
        return 0;
    }
}
