using System.Security.Cryptography;
using Nimbrel.Adapter;

namespace Nimbrel.Storage;

/// <summary>The file from which the desktop's key is derived: a version, a mode and the seed.</summary>
sealed class SeedFile(byte[] content) : IDisposable
{
    public const string SeedFileName = "nimbrel.sdk.dek.seed";
    const int SeedSizeBytes = 32;
    const int SeedFileSizeBytes = 2 + SeedSizeBytes;
    const byte SeedFileVersion = 1;
    const byte ModeSeedOnly = 0;
    const byte ModeDeviceBound = 1;

    readonly byte[] content = content;

    public bool IsSeedOnly => content[1] == ModeSeedOnly;

    public ReadOnlySpan<byte> Seed => content.AsSpan(^SeedSizeBytes);

    public static SeedFile Draw(bool isDeviceBound)
    {
        byte[] content = RandomNumberGenerator.GetBytes(SeedFileSizeBytes);
        content[0] = SeedFileVersion;
        content[1] = isDeviceBound ? ModeDeviceBound : ModeSeedOnly;
        return new SeedFile(content);
    }

    /// <summary>A corrupt file is deleted, and reads as none.</summary>
    public static SeedFile? Read(string path)
    {
        if (!File.Exists(path)) return null;
        byte[] content = File.ReadAllBytes(path);
        if (content is { Length: SeedFileSizeBytes } and [SeedFileVersion, ..]) return new SeedFile(content);

        ZeroMemory(content);
        TryOnDisk(() => File.Delete(path));
        EngineHost.Warn("Discarded a corrupt DEK seed file; a new key will be generated.");
        return null;
    }

    public static bool TryMove(string from, string to) => TryOnDisk(() => File.Move(from, to));

    /// <summary>Writes the file whole or not at all. Gives null, or the seed of another writer who was first.</summary>
    public SeedFile? WriteUnlessPresent(string path)
    {
        string draft = $"{path}.{Guid.NewGuid():N}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        Directory.CreateDirectory(Path.GetDirectoryName(path) ?? ".");
        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }

            if (TryMove(draft, path)) return null;
        }
        finally
        {
            // Still there if another writer was first, or the disk has refused, which may be full.
            TryOnDisk(() => File.Delete(draft));
        }

        return Read(path) ?? throw new IOException($"Could not create or read the DEK seed file at {path}");
    }

    public void Dispose() => ZeroMemory(content);

    static bool TryOnDisk(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
