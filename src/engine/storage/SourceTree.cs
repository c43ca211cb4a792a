namespace Quillmoor.Engine;

/// <summary>The sources among which a program stands while it is being made. What is read there needs no build after a change.</summary>
public static class SourceTree
{
    const string Solution = "Quillmoor.slnx";

    /// <summary>The root of the sources that the folder lies in; null for a program that has been shipped without them.</summary>
    public static string? Above(string folder)
    {
        for (var parent = new DirectoryInfo(folder); parent is not null; parent = parent.Parent)
            if (File.Exists(Path.Combine(parent.FullName, Solution))) return parent.FullName;
        return null;
    }
}
