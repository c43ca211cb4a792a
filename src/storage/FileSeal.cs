using System.Security.Cryptography;

namespace Quillmoor.Storage;

/// <summary>
/// Remembers a file that is no longer written. If its content is another afterwards, though the time of its last change is the same,
/// the disk has changed it, and nobody else.
/// </summary>
public sealed class FileSeal(string file)
{
    readonly string path = file + ".seal";

    /// <exception cref="IOException">The disk refuses, and so with <see cref="IsBroken"/>.</exception>
    public void Set() => SafeFile.Write(path, $"{Time}\n{Digest}");

    public bool IsBroken() => File.Exists(file) && File.Exists(path)
        && File.ReadAllText(path).Split('\n') is [var time, var digest] && time == Time && digest != Digest;

    string Time => $"{File.GetLastWriteTimeUtc(file):O}";

    string Digest
    {
        get
        {
            using var content = File.OpenRead(file);
            return Convert.ToHexString(SHA256.HashData(content));
        }
    }
}
