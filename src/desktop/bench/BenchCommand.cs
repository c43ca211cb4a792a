namespace Quillmoor.Desktop;

/// <summary>Takes the measures, all or those named. For an idle machine; a missed bound makes the exit code 1.</summary>
static class BenchCommand
{
    public static int Run(CommandLine line)
    {
        var all = typeof(IMeasure).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(IMeasure)))
            .Select(Activator.CreateInstance)
            .OfType<IMeasure>()
            .OrderBy(measure => measure.Name, StringComparer.Ordinal)
            .ToList();
        var wanted = line.Rest();
        var names = all.ConvertAll(measure => measure.Name);
        if (wanted.Except(names).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no measure '{unknown}'. There are: {string.Join(", ", names)}.");

        bool missed = false;
        foreach (var measure in all.Where(measure => wanted.Count == 0 || wanted.Contains(measure.Name)))
            missed |= measure.IsBatch && !BatchProcess.IsThisOne ? BatchProcess.Run(["bench", measure.Name]) != 0 : Misses(measure);
        return missed ? 1 : 0;
    }

    static bool Misses(IMeasure measure)
    {
        Console.WriteLine(measure.Name);
        bool missed = false;
        foreach (var figure in measure.Take())
        {
            Console.WriteLine($"  {figure}");
            missed |= figure.IsMissed;
        }
        return missed;
    }
}
