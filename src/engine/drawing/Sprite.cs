using SkiaSharp;

namespace Quillmoor.Engine;

/// <summary>Finds pictures by name. Texts ask it for the ones that stand between their letters.</summary>
public interface ISpriteSource
{
    Sprite? Find(string name);
}

/// <summary>A decoded picture, ready to be drawn. It never changes, and may be made on any thread.</summary>
public sealed class Sprite
{
    /// <summary>The game's art is drawn at twice the size of a unit.</summary>
    public const float ArtPixelsPerUnit = 2;

    const int SceneryPixels = 1 << 21, PixelsWorthHalving = 1 << 18;

    PixelWeight? weight;
    bool? isStencil;
    bool isSilhouette;

    /// <summary>Decoded at half its size. The file of a running game may have changed, so its width doesn't tell.</summary>
    bool isHalved;

    // Read while nobody looked, and not decoded since.
    bool isWaiting;

    // The file of a picture that may go without its pixels, and one of half its size, if there is one.
    PictureFile source, half;

    // Made by another thread, and kept until the screen asks for it.
    (SpriteStamp Stamp, SKImage Pixels)? scaledAhead;

    internal Sprite(SKImage pixels, string name, float pixelsPerUnit)
        : this(new Vector2(pixels.Width, pixels.Height), name, pixelsPerUnit) => Decoded = pixels;

    Sprite(Vector2 pixelSize, string name, float pixelsPerUnit)
    {
        PixelSize = pixelSize;
        Name = name;
        PixelsPerUnit = pixelsPerUnit;
    }

    public string Name { get; }
    public float PixelsPerUnit { get; }
    public Vector2 PixelSize { get; private init; }

    /// <summary>In units.</summary>
    public Vector2 Size => PixelSize / PixelsPerUnit;

    /// <summary>Whether it is much larger than the things that stand before it.</summary>
    internal bool IsScenery => PixelSize.X * PixelSize.Y > SceneryPixels;

    /// <summary>Whether it has one colour only, like a glyph. Such a picture can be shown in any colour.</summary>
    public bool IsStencil => isStencil ??= HasOneColor();

    /// <summary>False while it gets by with its copies for the screen; see <see cref="TryDecodeSparingly"/>.</summary>
    public bool HasPixels => Decoded is not null;

    internal SKImage Pixels
    {
        get
        {
            if (isHalved) SparePixels();
            return Decoded ??= DecodeAgain(source);
        }
    }

    /// <summary>Whether it has its pixels because they were needed again after <see cref="SparePixels"/>.</summary>
    internal bool WasDecodedAgain { get; private set; }

    /// <summary>What it holds for as long as it lives. Pixels that can be decoded again go when all pictures have too many.</summary>
    internal long HeldBytes => source.IsEmpty ? Decoded?.Info.BytesSize64 ?? 0 : source.HeldBytes;

    /// <summary>Reads a PNG, JPEG or WebP file's bytes.</summary>
    /// <exception cref="InvalidDataException">They are no picture.</exception>
    public static Sprite Decode(ReadOnlySpan<byte> file, string name = "") =>
        TryDecode(file, name) ?? throw new InvalidDataException($"'{name}' is no picture that can be read.");

    /// <summary>Null if the bytes are no picture, or not a whole one.</summary>
    public static Sprite? TryDecode(ReadOnlySpan<byte> file, string name = "")
    {
        using var bytes = SKData.CreateCopy(file);
        return TryDecode(bytes, name);
    }

    static Sprite? TryDecode(PictureFile file, string name)
    {
        using var bytes = file.Open();
        return TryDecode(bytes, name);
    }

    static Sprite? TryDecode(SKData? file, string name)
    {
        if (file is null || file.IsEmpty) return null;
        using var codec = SKCodec.Create(file);
        if (codec is null) return null;

        // Decoded now and into the screen's own byte order: a lazy or an RGBA picture is many times slower at every drawing.
        var alpha = codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, alpha));
        bool isWhole = codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success;
        return isWhole ? FromBitmap(bitmap, name, ArtPixelsPerUnit) : null;
    }

    /// <summary>
    /// Such a picture frees its pixels once it has been scaled for the screen, and keeps just the file, which must not change:
    /// a backdrop takes 28 MB, and its copy for a usual window takes 4.
    /// </summary>
    /// <param name="pixelsPerUnit">If it is given, this thread also makes the copy for a screen that will show it at its own size.</param>
    /// <param name="half">The picture at half its size, if that is enough for the screen: a quarter of the pixels to decode.</param>
    /// <param name="isHalfEnough">Keeps no more than that of the pixels, until more are asked for.</param>
    public static Sprite? TryDecodeSparingly(
        PictureFile file, string name, float? pixelsPerUnit = null, PictureFile half = default, bool isHalfEnough = false)
    {
        bool canWait = SparingPictures.CanWait;
        var sprite = canWait ? TryMeasure(file, name) : half.IsEmpty ? TryDecode(file, name) : Doubled(TryDecode(half, name));
        if (sprite is null) return null;
        sprite.source = file;
        sprite.half = half;
        sprite.isWaiting = canWait;
        if (pixelsPerUnit is { } scale && !canWait) sprite.ScaleAhead(scale);
        if (isHalfEnough && !canWait) sprite.Halve();
        // Last, because from then on another thread may free its pixels at any moment.
        SparingPictures.Add(sprite);
        return sprite;
    }

    /// <summary>Reads no more than how large it is.</summary>
    static Sprite? TryMeasure(PictureFile file, string name)
    {
        using var bytes = file.Open();
        using var codec = bytes is null || bytes.IsEmpty ? null : SKCodec.Create(bytes);
        return codec is null ? null : new Sprite(new Vector2(codec.Info.Width, codec.Info.Height), name, ArtPixelsPerUnit);
    }

    /// <summary>Makes a picture pixel by pixel, from x and y.</summary>
    public static Sprite Generate(int width, int height, Func<int, int, Color> pixelAt)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        bitmap.Pixels = [.. Enumerable.Range(0, width * height).Select(i => pixelAt(i % width, i / width).ToSkia())];
        return FromBitmap(bitmap, name: "", pixelsPerUnit: 1);
    }

    /// <summary>Pictures of one size in rows, as on a contact sheet.</summary>
    public static Sprite Tile(IReadOnlyList<Sprite> pictures, int columns, float scale)
    {
        var cell = Vector2.Round(pictures[0].PixelSize * scale);
        var size = cell * new Vector2(Math.Min(columns, pictures.Count), (pictures.Count + columns - 1) / columns);
        var pixels = Offscreen.Render((int)size.X, (int)size.Y, sheet =>
        {
            var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
            foreach (var (i, picture) in pictures.Index())
                sheet.DrawImage(picture.Pixels, new Rect(cell * new Vector2(i % columns, i / columns), cell).ToSkia(), smooth);
        });
        return new Sprite(pixels, "sheet", 1);
    }

    /// <summary>Its outline, filled with white: a stencil, which can be shown in any colour.</summary>
    public Sprite ToSilhouette()
    {
        using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = white };
        var own = Decoded ?? Pixels;
        var pixels = Offscreen.Render(
            own.Width, own.Height, sheet => sheet.DrawImage(own, 0, 0, SKSamplingOptions.Default, paint));
        var silhouette = new Sprite(pixels, Name, PixelsPerUnit)
        {
            PixelSize = PixelSize,
            isStencil = true,
            isSilhouette = true,
            isHalved = isHalved,
            source = source,
        };
        if (source.IsEmpty) return silhouette;
        SparePixels();
        SparingPictures.Add(silhouette);
        return silhouette;
    }

    public Color PixelAt(int x, int y)
    {
        using var pixels = Pixels.PeekPixels();
        var color = pixels.GetPixelColor(x, y);
        return new Color(color.Red, color.Green, color.Blue, color.Alpha);
    }

    public byte[] ToPng()
    {
        using var pixels = Pixels.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 3));
        return png?.ToArray() ?? throw new InvalidOperationException($"The picture '{Name}' could not be written as PNG.");
    }

    /// <summary>Its pixels, or half as many each way if that is enough for a copy of this size.</summary>
    internal SKImage PixelsFor(int width, int height)
    {
        if (2 * width > PixelSize.X || 2 * height > PixelSize.Y) return Pixels;
        if (Decoded is { } pixels) return pixels;
        Decoded = DecodeAgain(half.IsEmpty ? source : half);
        isHalved = !half.IsEmpty;
        if (SparingPictures.IsHalfEnough()) Halve();
        return Decoded;
    }

    /// <summary>Gives away the copy that was made ahead, if it is this one.</summary>
    internal SKImage? TakeScaledAhead(in SpriteStamp wanted)
    {
        if (scaledAhead is not var (stamp, pixels) || stamp != wanted) return null;
        scaledAhead = null;
        return pixels;
    }

    /// <summary>Says that the screen draws from a copy now.</summary>
    internal void SparePixels()
    {
        if (source.IsEmpty || Decoded is null) return;
        isStencil ??= HasOneColor();
        Decoded.Dispose();
        Decoded = null;
        isHalved = false;
        WasDecodedAgain = false;
    }

    SKImage? Decoded
    {
        get;
        set
        {
            field = value;
            weight?.Dispose();
            weight = value is null ? null : new PixelWeight(value.Info.BytesSize64);
        }
    }

    void Halve()
    {
        if (isHalved || PixelSize.X * PixelSize.Y < PixelsWorthHalving) return;
        var halved = new SpriteStamp(this, (int)PixelSize.X / 2, (int)PixelSize.Y / 2, Tint: null).Render();
        Decoded?.Dispose();
        Decoded = halved;
        isHalved = true;
    }

    void ScaleAhead(float pixelsPerUnit)
    {
        var size = Vector2.Round(Size * pixelsPerUnit);
        if (size.X >= PixelSize.X) return;
        var stamp = new SpriteStamp(this, (int)size.X, (int)size.Y, Tint: null);
        scaledAhead = (stamp, stamp.Render());
        SparePixels();
    }

    SKImage DecodeAgain(PictureFile file)
    {
        WasDecodedAgain = !isWaiting;
        isWaiting = false;
        var picture = TryDecode(file, Name) ?? Missing();
        if (!isSilhouette) return picture.GiveAwayPixels();
        var silhouette = picture.ToSilhouette();
        picture.GiveAwayPixels().Dispose();
        return silhouette.GiveAwayPixels();
    }

    /// <summary>Somebody has changed the files of a running game. All else still shows.</summary>
    Sprite Missing()
    {
        Log.Warning($"The picture '{Name}' can't be read again.");
        return Generate(1, 1, (_, _) => Color.Clear);
    }

    /// <summary>Hands the pixels over. Kept here, they would stay in memory until the garbage collector comes, minutes later.</summary>
    SKImage GiveAwayPixels()
    {
        var pixels = Pixels;
        Decoded = null;
        return pixels;
    }

    bool HasOneColor()
    {
        const uint Opaque = 0xFF000000;
        using var pixels = (Decoded ?? Pixels).PeekPixels();
        uint? first = null;
        foreach (uint pixel in pixels.GetPixelSpan<uint>())
            if (pixel >= Opaque && !IsNear(first ??= pixel, pixel)) return false;
        return first is not null;

        // Where two soft edges overlap, rounding leaves a colour that is off by a trace.
        static bool IsNear(uint a, uint b) =>
            Math.Abs((byte)a - (byte)b) + Math.Abs((byte)(a >> 8) - (byte)(b >> 8)) + Math.Abs((byte)(a >> 16) - (byte)(b >> 16)) < 12;
    }

    /// <summary>As large as the picture that it is the half of.</summary>
    static Sprite? Doubled(Sprite? half) => half is null ? null : new Sprite(half.GiveAwayPixels(), half.Name, half.PixelsPerUnit)
    {
        PixelSize = 2 * half.PixelSize,
        isHalved = true,
    };

    static Sprite FromBitmap(SKBitmap bitmap, string name, float pixelsPerUnit)
    {
        bitmap.SetImmutable();
        return new Sprite(SKImage.FromBitmap(bitmap), name, pixelsPerUnit);
    }
}
