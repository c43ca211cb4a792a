using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// The banners of banners.csv: a card with rays, its cast on the right breaking the frame, its title on the left.
/// Each comes without words, for views that write their own, and with them under NAME_jp and NAME_en.
/// One that has no title at all has its cast in the middle.
/// Those of some folders only head a page, and are ribbons of cloth: nobody should take them for buttons.
/// </summary>
sealed class Banners(Album album, Lettering lettering)
{
    /// <summary>The room above the card into which the cast may rise.</summary>
    const double Headroom = 18, Thickness = 7, TitleLeft = 34, Notch = 30, Hem = 12, Outline = 6.5;

    static readonly string[] OfCloth = ["pvp/", "quest/"];

    public sealed class Row
    {
        public string name = "", from = "", to = "", cast = "", titleJP = "", titleEN = "";
        public int width = 700, height = 300;

        /// <summary>How much of the height stays free at the bottom, for what a view lays on the card.</summary>
        public int foot;
    }

    sealed record Banner(double Width, double Height, double Foot, Colour From, Colour To, Picture[] Cast, bool HasTitle, bool IsCloth)
    {
        /// <summary>The side of the square that the first of the cast fills.</summary>
        public double Room => Math.Min(Scene, Width * .46);

        public double CastMiddle => HasTitle ? Width - Room * .52 : Width / 2;

        /// <summary>The height of the part in which title and cast stand.</summary>
        public double Scene => Height - Foot;
    }

    public IEnumerable<Picture> Of(Row row)
    {
        if (row.foot >= row.height) throw new FormatException("the foot must leave some of the height free for the cast.");
        Picture[] cast = [.. row.cast.Split(' ').Select(name => album[name.Contains('/') ? name : "monsters/" + name])];
        var banner = new Banner(row.width, row.height, row.foot, Colour.Parse(row.from), Colour.Parse(row.to), cast, row.titleEN != "",
            IsCloth: OfCloth.Any(folder => row.name.StartsWith(folder, StringComparison.Ordinal)));
        if (!banner.HasTitle) return [Titled(row.name, banner, "")];
        return [Titled(row.name, banner, ""), Titled(row.name + "_jp", banner, row.titleJP), Titled(row.name + "_en", banner, row.titleEN)];
    }

    Picture Titled(string name, Banner banner, string title)
    {
        var lines = TitleLines(banner, title);
        return new Picture(name, banner.Width, banner.Height, pen =>
        {
            DrawCard(pen, banner);
            DrawCast(pen, banner);
            foreach (var line in lines) DrawOutline(pen, line, banner.To.Ink.Mix(banner.To, .3));
            foreach (var line in lines) pen.Fill(line, White);
        });
    }

    /// <summary>A slash in the title breaks the line.</summary>
    Shape[] TitleLines(Banner banner, string title)
    {
        string[] lines = title.Split('/', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (lines.Length == 0) return [];
        double widest = lines.Max(line => lettering.Write(line, 100).Bounds.Right) / 100;
        double size = Math.Min(Math.Min(60, banner.Scene * .26), banner.Width * .345 / widest);
        double middle = (banner.Scene + Headroom - Thickness) / 2 + size * .36;
        double left = banner.IsCloth ? TitleLeft + Notch / 2 : TitleLeft;
        var offsets = Spread(lines.Length, size * 1.2);
        return [.. lines.Zip(offsets, (line, offset) => lettering.Write(line, size).At(left, middle + offset))];
    }

    /// <summary>It would fill small holes all but a crumb, which looks like dirt. So it fills them whole.</summary>
    static void DrawOutline(Pen pen, Shape letters, Colour colour)
    {
        pen.Grown(letters, colour, Outline);
        foreach (var hole in letters.Holes.Where(hole => Math.Min(hole.Bounds.Width, hole.Bounds.Height) < 3 * Outline))
            pen.Fill(hole, colour);
    }

    static void DrawCard(Pen pen, Banner banner)
    {
        var card = banner.IsCloth ? Cloth(banner)
            : LeafBox(0, Headroom, banner.Width, banner.Height - Headroom - Thickness, Math.Min(56, banner.Height * .22));
        Knot focus = (banner.CastMiddle, banner.Scene * .55);
        if (!banner.IsCloth) pen.Fill(card.At(0, Thickness), banner.To.Mix(banner.To.Ink, .45));
        pen.Fill(card, Wash.Diagonal(banner.From, banner.From.Between(banner.To), banner.To));
        using var inside = pen.Inside(card);
        Effects.Rays(pen, focus, banner.Width, White.Faded(.17));
        pen.Fill(Circle(focus.X, focus.Y, banner.Scene * .8), Wash.Glow(0xFFF8D8, .7));
        foreach (var (index, star) in Knot.ParseAll(".47,.24 .95,.26 .07,.84 .38,.85 .2,.2").Index())
            pen.Fill(Star(star.X * banner.Width, star.Y * banner.Scene, 12 - index * 1.5, .5), White.Faded(.85));
        if (banner.IsCloth) DrawHems(pen, banner);
        else pen.Line(card, White, 10);
    }

    static void DrawHems(Pen pen, Banner banner)
    {
        foreach (double y in new[] { Headroom + Hem, banner.Height - Thickness - Hem })
            pen.Line(Curve((0, y), (banner.Width, y)), White.Faded(.6), 4);
    }

    /// <summary>Its ends are cut like a swallow's tail.</summary>
    static Shape Cloth(Banner banner)
    {
        double bottom = banner.Height - Thickness, middle = (Headroom + bottom) / 2;
        return Blob(
            (0, Headroom, 0), (banner.Width, Headroom, 0), (banner.Width - Notch, middle, 0),
            (banner.Width, bottom, 0), (0, bottom, 0), (Notch, middle, 0));
    }

    /// <summary>The first is the star; the others stand smaller before it, on its left and right.</summary>
    static void DrawCast(Pen pen, Banner banner)
    {
        double room = banner.Room, floor = banner.Scene - Thickness - 12;
        (double Aside, double Size)[] places = banner.HasTitle ? [(0, 1), (-.4, .54), (.3, .4)] : [(0, 1), (-.62, .66), (.62, .56)];
        foreach (var (member, place) in banner.Cast.Zip(places))
        {
            bool stands = member.Folder == "monsters";
            double size = room * place.Size * (stands ? 1 : .74);
            Knot foot = (banner.CastMiddle + room * place.Aside, floor);
            member.Place(pen, stands ? Monster.MiddleAbove(foot, size) : foot - (0, size * .56), size);
        }
    }
}
