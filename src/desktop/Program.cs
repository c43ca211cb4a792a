using System.Globalization;

namespace Quillmoor.Desktop;

static class Program
{
    sealed record Command(string Name, string Usage, Func<CommandLine, int> Run);

    static readonly Command[] Commands =
    [
        new("pack", "draws what has changed and packs it beside the program; the build runs it", ArtCommands.Pack),
        new("sheets", "[FOLDER…] [--out DIR]: contact sheets of the pictures", ArtCommands.Sheets),
        new("play", "FILE… [--pictures DIR] [--language L] [--seed N] [--window] [--log]: plays scripts", PlayCommand.Run),
        new("bench", "[NAME…]: the measures, each beside its bound", BenchCommand.Run),
        new("help", "this list", _ => Help()),
    ];

    static int Main(string[] arguments)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        try
        {
            var command = Array.Find(Commands, command => command.Name == arguments.FirstOrDefault());
            return command is null ? Help() : command.Run(new CommandLine(arguments.Skip(1)));
        }
        catch (UsageException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message} 'help' lists the commands.");
            return 2;
        }
    }

    static int Help()
    {
        foreach (var command in Commands) Console.WriteLine($"  {command.Name,-8} {command.Usage}");
        return 0;
    }
}
