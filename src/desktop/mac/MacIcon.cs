using System.Buffers.Binary;
using System.Text;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>The game's icon as a Mac wants it: one picture in several sizes, each with the margin that all icons of the Dock have.</summary>
static class MacIcon
{
    const int HeadBytes = 8;
    const float ShareOfSide = 824f / 1024;

    // Some sizes have a second name, for displays that show twice as many pixels.
    static readonly (string Name, int Size)[] Entries =
        [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic13", 256), ("ic08", 256), ("ic14", 512), ("ic09", 512)];

    public static void Write(string path, byte[] png)
    {
        var icon = Sprite.Decode(png, "icon");
        var entries = Array.ConvertAll(Entries, entry => (entry.Name, Picture: WithMargin(icon, entry.Size).ToPng()));
        using var file = File.Create(path);
        WriteHead(file, "icns", entries.Sum(entry => HeadBytes + entry.Picture.Length));
        foreach (var (name, picture) in entries)
        {
            WriteHead(file, name, picture.Length);
            file.Write(picture);
        }
    }

    static Sprite WithMargin(Sprite icon, int size)
    {
        var small = Sprite.Tile([icon], columns: 1, MathF.Round(size * ShareOfSide) / icon.PixelSize.X);
        int side = (int)small.PixelSize.X, margin = (size - side) / 2;
        return Sprite.Generate(size, size, (x, y) =>
            x >= margin && y >= margin && x < margin + side && y < margin + side ? small.PixelAt(x - margin, y - margin) : default);
    }

    static void WriteHead(Stream file, string name, int length)
    {
        Span<byte> head = stackalloc byte[HeadBytes];
        Encoding.ASCII.GetBytes(name, head);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], HeadBytes + length);
        file.Write(head);
    }
}
