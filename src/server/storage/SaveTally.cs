using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace Quillmoor.Server;

/// <summary>One number in a file. Writing it costs next to nothing, because it does not wait for the disk.</summary>
sealed class SaveTally(string path) : IDisposable
{
    SafeFileHandle? file;

    /// <summary>0 if the file is missing or damaged.</summary>
    /// <exception cref="IOException">The disk refuses, and so with <see cref="Write"/>.</exception>
    public long Read() => File.Exists(path) && SafeFile.Read(path) is { Length: sizeof(long) } bytes
        ? BinaryPrimitives.ReadInt64LittleEndian(bytes)
        : 0;

    public void Write(long number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, number);
        RandomAccess.Write(file ??= Create(), bytes, fileOffset: 0);
    }

    public void Dispose() => file?.Dispose();

    SafeFileHandle Create()
    {
        // One that may not be written can still be replaced.
        File.Delete(path);
        return File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.Read);
    }
}
