namespace Quillmoor.Art;

/// <summary>Something that the game can show, under the name that views and tables use for it. Sizes are in units.</summary>
sealed record Picture(string Name, double Width, double Height, Action<Pen> Draw)
{
    public string Folder => Name[..Name.LastIndexOf('/')];

    /// <summary>What it throws on the ground of another picture. The game lays one of its own under whoever moves.</summary>
    public Action<Pen>? DrawShadow { get; init; }

    /// <summary>A square picture of so many units, drawn in a square of another, handier size.</summary>
    public static Picture Square(string name, double units, double drawnAt, Action<Pen> draw) => new(name, units, units, pen =>
    {
        using (pen.At(0, 0, units / drawnAt)) draw(pen);
    });

    /// <summary>Draws it inside another picture, with its middle at a point.</summary>
    public void Place(Pen pen, Knot middle, double width, double turn = 0, bool flipped = false)
    {
        double scale = width / Width;
        using (pen.Stretched(middle.X, middle.Y, flipped ? -scale : scale, scale, turn))
        using (pen.At(-Width / 2, -Height / 2))
        {
            DrawShadow?.Invoke(pen);
            Draw(pen);
        }
    }
}
