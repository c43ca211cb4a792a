using System.Text;

namespace Quillmoor.Protocol;

/// <summary>What the bytes of an asset are: a PNG or JPEG, a WAV, or UTF-8.</summary>
public enum AssetKind : byte
{
    Picture,
    Sound,
    Text,
}

/// <summary>One named thing in a bundle. The name keeps its case and has no extension.</summary>
public sealed record BundleAsset(string Name, AssetKind Kind, ReadOnlyMemory<byte> Bytes);

/// <summary>The container of an asset bundle: a mark, a count, then name, kind, length and bytes of each asset.</summary>
public static class BundleFile
{
    static ReadOnlySpan<byte> Mark => "QMB1"u8;

    public static byte[] Write(params IReadOnlyCollection<BundleAsset> assets)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(assets.Count);
        foreach (var asset in assets)
        {
            writer.Write(asset.Name);
            writer.Write((byte)asset.Kind);
            writer.Write(asset.Bytes.Length);
            writer.Write(asset.Bytes.Span);
        }
        return file.ToArray();
    }

    /// <summary>The assets are windows on <paramref name="file"/>; nothing is copied.</summary>
    /// <exception cref="InvalidDataException">The bytes are no whole bundle.</exception>
    public static IReadOnlyList<BundleAsset> Read(byte[] file)
    {
        if (!file.AsSpan().StartsWith(Mark)) throw new InvalidDataException("This is not an asset bundle.");
        using var reader = new BinaryReader(new MemoryStream(file) { Position = Mark.Length }, Encoding.UTF8);
        try
        {
            var assets = new List<BundleAsset>();
            for (int left = reader.ReadInt32(); left > 0; left--)
                assets.Add(ReadAsset(reader, file));
            return assets;
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentOutOfRangeException)
        {
            throw new InvalidDataException("The asset bundle is cut off or damaged.", error);
        }
    }

    static BundleAsset ReadAsset(BinaryReader reader, byte[] file)
    {
        string name = reader.ReadString();
        var kind = (AssetKind)reader.ReadByte();
        int length = reader.ReadInt32();
        var bytes = file.AsMemory((int)reader.BaseStream.Position, length);
        reader.BaseStream.Position += length;
        return new BundleAsset(name, kind, bytes);
    }
}
