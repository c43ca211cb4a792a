using System.Diagnostics;

namespace Quillmoor.Desktop;

/// <summary>Starts the program once more, for what only a process of its own can do.</summary>
static class ThisProgram
{
    public static ProcessStartInfo With(IEnumerable<string> words) =>
        new(Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Quillmoor.exe" : "Quillmoor"), words);

    public static Process Start(ProcessStartInfo start) =>
        Process.Start(start) ?? throw new InvalidOperationException($"{start.FileName} does not start.");
}
