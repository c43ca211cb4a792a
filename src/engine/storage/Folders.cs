namespace Quillmoor.Engine;

/// <summary>Where files live: what the player owns, what can be fetched again, and what came with the program.</summary>
public sealed record Folders(string Data, string Cache, string ReadOnly)
{
    /// <summary>The places that this system has for a program's files.</summary>
    public static Folders OfSystem(string program) =>
        new(Path.Combine(DataHome, program), Path.Combine(CacheHome, program, "cache"), AppContext.BaseDirectory);

    /// <summary>Data and cache side by side under one folder, for a game that must leave no other trace.</summary>
    /// <param name="root">As the player wrote it. The folders are full paths: they are shown, and opened in other programs.</param>
    public static Folders Under(string root) =>
        new(Path.GetFullPath(Path.Combine(root, "data")), Path.GetFullPath(Path.Combine(root, "cache")), AppContext.BaseDirectory);

    public Folders Sub(string name) => this with { Data = Path.Combine(Data, name), Cache = Path.Combine(Cache, name) };

    static string DataHome => Special(Environment.SpecialFolder.LocalApplicationData);

    static string CacheHome =>
        OperatingSystem.IsWindows() ? DataHome
        : OperatingSystem.IsMacOS() ? Path.Combine(Special(Environment.SpecialFolder.UserProfile), "Library", "Caches")
        : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen ? chosen
        : Path.Combine(Special(Environment.SpecialFolder.UserProfile), ".cache");

    static string Special(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
}
