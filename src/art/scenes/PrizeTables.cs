using static Quillmoor.Art.Palette;

namespace Quillmoor.Art;

/// <summary>
/// The pictures of prizes.csv: what the places of a contest win, under a banner, as NAME_jp and NAME_en.
/// They are drawn from the table that pays the prizes, so they can't promise anything else.
/// </summary>
sealed class PrizeTables(RecipeBook book, Album album, Lettering lettering)
{
    const double Width = 660, BannerHeight = 196, BandHeight = 140, Gap = 12, PrizesLeft = 226, LineHeight = 60;

    static readonly Colour Inset = 0xF8E8C8, Gilt = 0xFFE7A6, Bonus = 0xA8560C;
    static readonly Language[] Languages = [new("_jp", IsJapanese: true), new("_en", IsJapanese: false)];

    public sealed class Row
    {
        public string name = "", contest = "", banner = "";
    }

    public sealed class Band
    {
        public string contest = "";
        public int lastPlace = int.MaxValue;
        public string[] rewards = [];
    }

    public sealed class Ticket
    {
        public int id;
        public string nameJP = "", nameEN = "", iconAssetName = "", lottery = "";
    }

    sealed record Language(string Ending, bool IsJapanese)
    {
        public string Pick(string japanese, string english) => IsJapanese ? japanese : english;
    }

    sealed record Prize(Picture Icon, string Name, string Amount);

    public IEnumerable<Picture> Of(Row row)
    {
        Band[] bands = [.. book.Table<Band>("ContestPrize").Where(band => band.contest == row.contest).OrderBy(band => band.lastPlace)];
        if (bands.Length == 0) throw new FormatException($"the contest '{row.contest}' has no prizes.");
        return [.. Languages.Select(language => Table(row, bands, language))];
    }

    Picture Table(Row row, Band[] bands, Language language)
    {
        var banner = album[row.banner + language.Ending];
        Prize[][] prizes = [.. bands.Select(band => Array.ConvertAll(band.rewards, reward => PrizeOf(reward, language)))];
        return new Picture(row.name + language.Ending, Width, BannerHeight + bands.Length * (Gap + BandHeight), pen =>
        {
            banner.Place(pen, (Width / 2, BannerHeight / 2), Width);
            foreach (var (index, band) in bands.Index())
            {
                int firstPlace = index == 0 ? 1 : bands[index - 1].lastPlace + 1;
                using var lowered = pen.At(0, BannerHeight + Gap + index * (Gap + BandHeight));
                pen.Fill(LeafBox(0, 0, Width, BandHeight, 32), index == 0 ? Gilt : Inset);
                DrawPlaces(pen, firstPlace, band.lastPlace, language);
                DrawPrizes(pen, prizes[index]);
            }
        });
    }

    void DrawPlaces(Pen pen, int first, int last, Language language)
    {
        Knot middle = (PrizesLeft / 2, BandHeight / 2);
        if (last == 1)
        {
            album["medals/rank-1"].Place(pen, middle, 116);
            return;
        }

        string places = first == last ? language.Pick($"{first}位", $"No. {first}")
            : last == int.MaxValue ? language.Pick($"{first}位以下", $"No. {first}+")
            : language.Pick($"{first}～{last}位", $"No. {first}–{last}");
        pen.Fill(lettering.Centred(places, middle.X, middle.Y + 11, 31, PrizesLeft - 40), Night);
    }

    void DrawPrizes(Pen pen, Prize[] prizes)
    {
        foreach (var (prize, offset) in prizes.Zip(Spread(prizes.Length, Math.Min(LineHeight, (BandHeight - 16) / prizes.Length))))
        {
            double y = BandHeight / 2 + offset;
            var amount = lettering.Write($"×{prize.Amount}", 29);
            prize.Icon.Place(pen, (PrizesLeft + 28, y), 56);
            pen.Fill(lettering.Write(prize.Name, 24, 290 - amount.Bounds.Right + 40).At(PrizesLeft + 68, y + 9), Plum);
            pen.Fill(amount.At(Width - 26 - amount.Bounds.Right, y + 10), Bonus);
        }
    }

    Prize PrizeOf(string reward, Language language) => reward.Split(':', ' ') switch
    {
        ["Gem", var amount] => new(album["toys/gem"], language.Pick("ジェム", "Gems"), amount),
        ["Gold", var amount] => new(album["toys/coin"], language.Pick("ゴールド", "Gold"), amount),
        ["GachaTicket", var id, var amount] when book.Table<Ticket>("GachaTicket").FirstOrDefault(row => $"{row.id}" == id) is { } ticket =>
            new(album["tickets/" + Path.ChangeExtension(ticket.iconAssetName, null)], language.Pick(ticket.nameJP, ticket.nameEN), amount),
        _ => throw new FormatException($"'{reward}' can't be drawn. Prizes are like 'Gem 100', 'Gold 500' or 'GachaTicket:1 1'."),
    };
}
