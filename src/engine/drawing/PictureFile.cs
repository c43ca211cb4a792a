using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>A PNG, JPEG or WebP file. One on the disk is read for each decoding, and takes no memory in between.</summary>
public readonly struct PictureFile
{
    readonly ReadOnlyMemory<byte> bytes;
    readonly string? path;

    PictureFile(ReadOnlyMemory<byte> bytes) => this.bytes = bytes;

    /// <param name="path">Of a file that stays there.</param>
    public PictureFile(string path) => this.path = path;

    public bool IsEmpty => path is null && bytes.IsEmpty;

    internal int HeldBytes => bytes.Length;

    public static implicit operator PictureFile(ReadOnlyMemory<byte> bytes) => new(bytes);
    public static implicit operator PictureFile(byte[] bytes) => new(bytes);

    /// <summary>Null if the file can't be read.</summary>
    internal unsafe SKData? Open()
    {
        if (path is null) return SKData.CreateCopy(bytes.Span);
        try
        {
            using var file = File.OpenRead(path);
            var data = SKData.Create(file.Length);
            file.ReadExactly(new Span<byte>((void*)data.Data, (int)data.Size));
            return data;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
