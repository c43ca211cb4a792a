using System.Text.RegularExpressions;

namespace Quillmoor.Api;

/// <summary>Cuts an article's mark-up, which knows headings and pictures, into blocks.</summary>
static partial class NewsBody
{
    const float UsualAspectRatio = 16f / 9;

    static readonly (string Mark, int Size)[] Headings = [("### ", 32), ("## ", 40), ("# ", 48)];

    public static List<TBlock> Parse<TBlock>(string body) where TBlock : NewsBlockContext, new()
    {
        var blocks = new List<TBlock>();
        string? pending = null;
        foreach (string piece in PieceBorder.Split(body))
        {
            if (PictureLine.Match(piece) is { Success: true } line)
            {
                if (pending is not null) blocks.Add(new TBlock { Text = pending });
                blocks.Add(ReadPicture<TBlock>(line.Groups["details"].Value));
                pending = piece[line.Length..];
            }
            else
            {
                pending += ToRichText(piece);
            }
        }
        blocks.Add(new TBlock { Text = pending ?? "" });
        return blocks;
    }

    static string ToRichText(string piece)
    {
        foreach (var (mark, size) in Headings)
            if (piece.StartsWith(mark, StringComparison.Ordinal)) return $"<size={size}><b>{piece[mark.Length..]}</b></size>";
        return piece;
    }

    /// <param name="line">The address and what follows it, each in parentheses.</param>
    static TBlock ReadPicture<TBlock>(string line) where TBlock : NewsBlockContext, new()
    {
        var details = Parenthesised.Matches(line);
        string address = details[0].Value;
        if (address.StartsWith("//", StringComparison.Ordinal)) address = "https:" + address;
        var picture = new TBlock { IsImage = true, ImageUrl = address, ImageAspectRatio = UsualAspectRatio };
        foreach (var ratio in details.Skip(1))
        {
            if (ratio.Value.Split(':').Select(WireNumber.Float).ToArray() is [> 0 and float width, > 0 and float height, ..])
                picture.ImageAspectRatio = width / height;
            else
                Log.Error("お知らせのbodyに埋め込まれた画像のタグがフォーマット違反です");
        }
        return picture;
    }

    // A piece is a line with the empty lines that follow it.
    [GeneratedRegex(@"(?<=\n)(?=[^\n])")]
    private static partial Regex PieceBorder { get; }

    // The caption may have parentheses of its own. A file store at home speaks no https, so its addresses are whole.
    [GeneratedRegex(@"^!\[.*?\](?<details>\((?://images|https?://).*\))(?:\n|\z)")]
    private static partial Regex PictureLine { get; }

    [GeneratedRegex(@"(?<=\().*?(?=\))")]
    private static partial Regex Parenthesised { get; }
}

/// <summary>Reads the pages about a season's rewards.</summary>
public static class ContentfulHelper
{
    public static List<ContentfulBodyContext> GetContentfulBodyContexts(string body) => NewsBody.Parse<ContentfulBodyContext>(body);
}

/// <summary>Reads news and notices.</summary>
public static class NotificationContentsManager
{
    public static List<NotificationBodyContentContext> GetNotificationContents(string body) =>
        NewsBody.Parse<NotificationBodyContentContext>(body);
}
