namespace Quillmoor.Engine;

/// <summary>
/// The pixels of a window that the canvas fills. A window that is maximised or tiled gets any shape, whatever it has asked for:
/// then the canvas stands in its middle, between <see cref="WindowMargins"/>.
/// </summary>
readonly record struct Viewport(int Left, int Top, int Width, int Height)
{
    /// <summary>Width to height: from the tallest telephones to a tablet held upright.</summary>
    public const float Narrowest = 9 / 21f, Widest = 3 / 4f;

    public Vector2 Corner => new(Left, Top);

    public static Viewport In(int windowWidth, int windowHeight)
    {
        int width = Math.Min(windowWidth, (int)MathF.Ceiling(windowHeight * Widest));
        int height = Math.Min(windowHeight, (int)MathF.Ceiling(windowWidth / Narrowest));
        return new Viewport((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    public PixelBuffer Of(PixelBuffer window) => new(window.Pixels + Top * window.Pitch + Left * sizeof(uint), Width, Height, window.Pitch);

    /// <summary>How far things along the window's edges reach beyond the margins.</summary>
    public Insets Reaching(Insets edges) =>
        new(Math.Max(0, edges.Left - Left), Math.Max(0, edges.Top - Top), Math.Max(0, edges.Right - Left), Math.Max(0, edges.Bottom - Top));
}
