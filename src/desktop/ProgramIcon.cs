using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>The game's icon as Windows wants it inside a program: one picture in several sizes.</summary>
static class ProgramIcon
{
    const int HeadBytes = 6, EntryBytes = 16;
    const short IsIcon = 1, Planes = 1, BitsPerPixel = 32;

    // The largest is written as 0.
    static readonly int[] Sizes = [16, 32, 48, 256];

    public static void Write(string path, byte[] png)
    {
        var icon = Sprite.Decode(png, "icon");
        var pictures = Array.ConvertAll(Sizes, size => Sprite.Tile([icon], columns: 1, size / icon.PixelSize.X).ToPng());
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write(IsIcon);
        file.Write((short)Sizes.Length);
        int start = HeadBytes + EntryBytes * Sizes.Length;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            file.Write([(byte)size, (byte)size, 0, 0]);
            file.Write(Planes);
            file.Write(BitsPerPixel);
            file.Write(picture.Length);
            file.Write(start);
            start += picture.Length;
        }
        foreach (byte[] picture in pictures) file.Write(picture);
    }
}
