namespace Quillmoor.Tests;

/// <summary>A folder that is gone when the test ends.</summary>
sealed class TemporaryFolder : IDisposable
{
    // Players have such folders, too, and a careless address would lead to another.
    public string Path { get; } = Directory.CreateTempSubdirectory("quill%6Door #").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Write(string name, string text)
    {
        var file = new FileInfo(this[name]);
        file.Directory?.Create();
        File.WriteAllText(file.FullName, text);
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
