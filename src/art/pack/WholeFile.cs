namespace Quillmoor.Art;

/// <summary>Writes a file in one go: whoever looks for it meanwhile, or after a crash, finds all of it or the old one.</summary>
static class WholeFile
{
    public static void Write(string path, byte[] content)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(path)) ?? "";
        string unfinished = Path.Combine(Directory.CreateDirectory(folder).FullName, Path.GetRandomFileName());
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, path, overwrite: true);
    }
}
