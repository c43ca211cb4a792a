using SkiaSharp;

namespace Quillmoor.Art;

/// <summary>The pictures of scenes.csv, which are put together of other pictures, from back to front.</summary>
sealed class Scenes(Album album)
{
    public sealed class Row
    {
        public string name = "", endings = "", recipe = "";
        public int width = 0, height = 0;
    }

    public IEnumerable<Picture> Of(Row row)
    {
        var recipe = Recipe.Parse(row.recipe);
        Action<Pen>[] layers = [.. recipe.Ingredients.Select(ingredient => Layer(ingredient.Use(), row.width, row.height))];
        recipe.InsistAllWasUsed("a scene");
        return row.endings.Split(' ').Select(ending => Framed(row.name + ending, row.width, row.height, pen =>
        {
            foreach (var layer in layers) layer(pen);
        }));
    }

    static bool IsScreen(double width, double height) => (width, height) == (Screen.Width, Screen.Height);

    static Picture Framed(string name, double width, double height, Action<Pen> draw) => IsScreen(width, height)
        ? Screen.Bleeding(name, draw)
        : new(name, width, height, pen =>
        {
            using (pen.Inside(Box(0, 0, width, height))) draw(pen);
        });

    Action<Pen> Layer(Ingredient wish, double width, double height)
    {
        Knot Place() => (wish.Number("x", width / 2), wish.Number("y", height / 2));
        return wish.Name switch
        {
            "land" => Ground(wish, wish.Pick(Lands.All), width, height),
            "tile" => Tile(Wash.Diagonal(wish.KindAsColour(Palette.Teal), wish.Colour("to") ?? Palette.Cream), width, height),
            "light" => Light(Place(), wish.Number("size", width), wish.KindAsColour(0xFFFBE0)),
            "worldtree" => WorldTree(Place(), wish.Size, wish.Has("night")),
            "monster" => Standing(FigureOf(wish), Place(), wish.Number("size", 200), wish.Has("flipped")),
            "picture" => Placed(album[wish.Kind()], Place(), wish.Number("size", 100), wish.Number("turn", 0), wish.Has("flipped")),
            "cell" => CellEnd(width, height),
            _ => throw new FormatException($"'{wish.Name}' is none of land, tile, light, worldtree, monster, picture and cell."),
        };
    }

    Picture FigureOf(Ingredient wish)
    {
        var figure = album["monsters/" + wish.Kind()];
        if (!wish.Has("asleep") && !wish.Has("glad")) return figure;
        var face = album[(wish.Has("asleep") ? "blinks/" : "joys/") + wish.Kind()];
        return figure with { Draw = figure.Draw + (pen => face.Place(pen, (figure.Width / 2, figure.Height / 2), figure.Width)) };
    }

    /// <summary>The landmark stands at x, as the monsters would hide it in the middle; at 0 there is none.</summary>
    static Action<Pen> Ground(Ingredient wish, Land land, double width, double height)
    {
        double horizon = wish.Number("horizon", height / 2);
        double zoom = wish.Number("zoom", 1);
        double landmark = wish.Number("landmark", 0);
        double moon = wish.Number("moon", landmark > 0 ? .24 : .42);
        if (landmark > 0 && IsScreen(width, height)) throw new FormatException("a picture of the screen's size has no landmark.");
        if (landmark > 0) return new Landscape(land, width, height, horizon, zoom) { Goal = landmark, Lean = -1, MoonAt = (.68, moon) }.Draw;
        return IsScreen(width, height)
            ? Screen.Filled(land.Quiet, horizon, zoom, moon)
            : new Landscape(land.Quiet, width, height, horizon, zoom) { MoonAt = (.3, moon) }.Draw;
    }

    static Action<Pen> Tile(Wash wash, double width, double height) => pen => pen.Fill(LeafBox(0, 0, width, height, height * .24), wash);

    /// <summary>Cuts what lies below it to the left end of a list cell: leaf corners, and a wave where the paper begins.</summary>
    static Action<Pen> CellEnd(double width, double height) => pen =>
    {
        var paper = Svg("M262 170C226 126 300 86 262 44C250 26 252 12 262 0H400V170Z").Stretched(0, 0, width / 300, height / 170);
        var frame = Box(-1, -1, width + 2, height + 2) - LeafBox(4, 4, 2 * width, height - 8, 40);
        pen.Fill(paper.At(-12, 0), Palette.White.Faded(.55));
        pen.Fill(paper + frame, Palette.White, blend: SKBlendMode.DstOut);
    };

    static Action<Pen> Light(Knot middle, double width, Colour colour) => pen =>
    {
        Effects.Rays(pen, middle, width * .8, Wash.Glow(colour, .5));
        pen.Fill(Circle(middle.X, middle.Y, width / 2), Wash.Glow(colour, .9));
    };

    static Action<Pen> WorldTree(Knot foot, double size, bool isNight) => pen =>
    {
        using var place = pen.At(foot, size);
        pen.Fill(Oval(6, 8, 150, 30), Wash.Glow(isNight ? 0x2C2C78 : 0x3F8A4A, .45));
        if (isNight) pen.Fill(Oval(0, 24, 210, 44), Wash.Glow(0xFFE8A8, .4));
        Scenery.WorldTree(pen, isNight);
    };

    static Action<Pen> Standing(Picture monster, Knot feet, double size, bool flipped) =>
        Placed(monster, Monster.MiddleAbove(feet, size), size, 0, flipped);

    static Action<Pen> Placed(Picture picture, Knot middle, double width, double turn, bool flipped) =>
        pen => picture.Place(pen, middle, width, turn, flipped);
}
