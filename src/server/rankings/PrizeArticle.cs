namespace Quillmoor.Server;

/// <summary>The article that tells the prizes of some contests. It is written from the table that pays them.</summary>
sealed class PrizeArticle(Player reader)
{
    const string Prefix = "prizes.";
    const char Separator = '.';

    GameContent Content => reader.Content;

    /// <summary>The id under which it is asked for, like a piece of news.</summary>
    public static string IdOf(params string[] contests) => Prefix + string.Join(Separator, contests);

    public ContentfulModel? Find(string id)
    {
        if (!id.StartsWith(Prefix, StringComparison.Ordinal)) return null;
        var contests = id[Prefix.Length..].Split(Separator).Distinct().Select(Content.Others.FindContest).OfType<Contest>().ToList();
        if (contests.Count == 0) return null;

        return new ContentfulModel
        {
            newsContentId = id,
            title = Text("RANKING_PRIZES"),
            body = string.Join("\n\n", contests.Select(Section).Append(Text("RANKING_PRIZES_WHEN"))),
        };
    }

    string Section(Contest contest)
    {
        List<string> lines = ["### " + reader.Reads(contest.nameJP, contest.nameEN)];
        int firstPlace = 1;
        foreach (var prize in Content.Others.PrizesOf(contest.name))
        {
            if (firstPlace > 1) lines.Add("");
            lines.Add($"<size=46><sprite name={MedalOf(firstPlace)}></size> <size=29><b><color=bonus>{Places(firstPlace, prize.lastPlace)}</color></b></size>");
            lines.AddRange(prize.rewards.Select(Line));
            firstPlace = prize.lastPlace + 1;
        }
        return string.Join('\n', lines);
    }

    string Places(int first, int last) =>
        first == last ? Text("RANKING_PLACE", Ordinal.Of(first))
        : last == ContestPrize.AllOthers ? Text("RANKING_PLACE_AND_BELOW", Ordinal.Of(first))
        : Text("RANKING_PLACES", Ordinal.Of(first), Ordinal.Of(last));

    string Text([TextKey] string key, params Bilingual[] values) => reader.Reads(reader.Texts.Get(key, values));

    string Line(Reward reward)
    {
        string name = reward.Kind switch
        {
            GameObjectType.Gold => Text("GOLD"),
            GameObjectType.Gem => Text("GEM"),
            _ => reader.Reads(Content.NamesOf(reward)),
        };
        return $"<size=40><sprite name={PictureOf(reward)}></size> <b>{name}<align=right><color=bonus>×{reward.Amount}</color></align></b>";
    }

    static string MedalOf(int firstPlace) => firstPlace <= 3 ? $"medals/rank-{firstPlace}" : "toys/trophy";

    // A text can show only the pictures that come with the program.
    string PictureOf(Reward reward) => reward.Kind switch
    {
        GameObjectType.Gem => "toys/gem",
        GameObjectType.Gold => "toys/coin",
        GameObjectType.Item => InText("items", reward),
        GameObjectType.EvolutionItem => InText("evolutionitems", reward),
        GameObjectType.GachaTicket or GameObjectType.GachaTicketItem => InText("tickets", reward),
        _ => "toys/present",
    };

    string InText(string folder, Reward thing) =>
        $"{PictureFolders.InTexts}{folder}/{Path.GetFileNameWithoutExtension(Content.IconOf(thing))}";
}
