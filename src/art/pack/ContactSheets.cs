/*
 * Shares pictures out over pages of equal cells. Of works out a grid from the largest width and
 * height and cuts the list into pages; Page lays out the cells, and DrawCell shrinks or enlarges a
 * picture to fit its cell, with the name below.
 */
namespace Quillmoor.Art;

/// <summary>Many pictures side by side on paper, each above its name, to be judged together.</summary>
sealed class ContactSheets(Lettering lettering)
{
    const double PageWidth = 1500, PageHeight = 1500, Margin = 20, Gap = 10, CaptionHeight = 22;

    /// <summary>The pages for the pictures of one folder.</summary>
    public IEnumerable<Picture> Of(string name, IReadOnlyList<Picture> pictures)
    {
        // Both throw on an empty list, and at once, while the pages themselves are built as they
        // are asked for.
        double widest = pictures.Max(picture => picture.Width), tallest = pictures.Max(picture => picture.Height);
        int columns = widest switch { > 500 => tallest > widest ? 5 : 3, > 200 => 6, _ => 12 };
        double width = (PageWidth - 2 * Margin) / columns, height = (width - Gap) * tallest / widest + CaptionHeight + Gap;
        // Pictures of 200 by 200 get 12 columns and cells 143.7 high, so 1700 / 143.7 gives 11
        // rows and 132 pictures to a page.
        int rows = Math.Max(1, (int)((PageHeight + 200) / height));
        return pictures.Chunk(columns * rows).Select((page, number) => Page($"{name}-{number + 1}", page, columns, (width, height)));
    }

    Picture Page(string name, Picture[] pictures, int columns, Knot cell)
    {
        double height = Math.Ceiling((double)pictures.Length / columns) * cell.Y + 2 * Margin;
        return new Picture(name, PageWidth, height, pen =>
        {
            pen.Fill(Box(0, 0, PageWidth, height), Wash.Down(0xF3E6CC, 0xE7D3AB));
            foreach (var (index, picture) in pictures.Index())
                using (pen.At(Margin + index % columns * cell.X, Margin + index / columns * cell.Y))
                    DrawCell(pen, picture, cell);
        });
    }

    void DrawCell(Pen pen, Picture picture, Knot cell)
    {
        double room = cell.Y - CaptionHeight - Gap, scale = Math.Min((cell.X - Gap) / picture.Width, room / picture.Height);
        // Centred across but set at the bottom of the room, so that a row shares one ground line.
        using (pen.At((cell.X - picture.Width * scale) / 2, room - picture.Height * scale, scale))
        using (pen.Inside(Box(0, 0, picture.Width, picture.Height)))
            pen.Replay(Pen.Record(Box(0, 0, picture.Width, picture.Height).Bounds, picture.Draw));
        pen.Fill(lettering.Centred(Path.GetFileName(picture.Name), cell.X / 2, room + 17, 15, cell.X - Gap), Palette.Plum);
    }
}
