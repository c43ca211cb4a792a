using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>Finds the mistakes in views and content without playing.</summary>
static class CheckCommand
{
    public static IEnumerable<IContentCheck> Checks =>
        typeof(IContentCheck).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IContentCheck)) && !type.IsAbstract)
            .Select(Activator.CreateInstance).OfType<IContentCheck>()
            .OrderBy(check => check.Name);

    public static int Run(CommandLine line)
    {
        if (line.Flag("--unused")) return ListUnused(line);
        var names = line.Rest();
        if (names.Except(Checks.Select(check => check.Name)).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no check '{unknown}'. There are: {string.Join(", ", Checks.Select(check => check.Name))}.");

        string[] mistakes = [.. Checks.Where(check => names.Count == 0 || names.Contains(check.Name)).SelectMany(MistakesOf).Distinct()];
        foreach (string mistake in mistakes) Console.WriteLine(mistake);
        Console.WriteLine(mistakes.Length switch { 0 => "No mistakes.", 1 => "1 mistake.", var count => $"{count} mistakes." });
        return mistakes.Length == 0 ? 0 : 1;
    }

    public static string[] MistakesOf(IContentCheck check)
    {
        using var sandbox = new Sandbox();
        List<string> mistakes = [];
        try
        {
            TextStringManager.Instance.Read(Path.Combine(ContentSource.Folder, TextTableFile.SourceName));
            foreach (string mistake in check.Mistakes()) mistakes.Add(mistake);
        }
        catch (TableException unreadable)
        {
            mistakes.Add(unreadable.Message);
        }

        return [.. mistakes];
    }

    static int ListUnused(CommandLine line)
    {
        line.End();
        using var sandbox = new Sandbox();
        foreach (string unused in new ViewCheck().Unused()) Console.WriteLine(unused);
        return 0;
    }
}
