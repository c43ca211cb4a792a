using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>Every picture that a table names has a recipe.</summary>
sealed partial class PictureCheck(Findings findings, IReadOnlySet<string> pictures)
{
    static readonly string[] Languages = ["_jp", "_en"];
    static readonly string[] Halves = ["_L", "_R"];

    GameContent Content => findings.Content;

    public void Run()
    {
        Sprites(Content.Monsters.Species, row => ["monsters/" + row.iconAssetName, "icons/monsters/" + row.iconAssetName]);
        Sprites(Content.Monsters.Skills, row => row.iconAssetName == "" ? [] : ["skill/" + row.iconAssetName]);
        Sprites(Content.Monsters.Stars, row => ["stars/" + row.iconAssetName]);
        Sprites(Content.Items.Items, row => ["items/" + row.iconAssetName]);
        Sprites(Content.Items.EvolutionItems, row => ["evolutionitems/" + row.iconAssetName]);
        Sprites(Content.Items.EggsByRarity, row => ["eggs/" + row.iconAssetName]);
        Sprites(Content.Quests.Dungeons, dungeon => ["dungeons/" + dungeon.row.iconAssetName]);
        findings.Each(Content.Quests.Dungeons, (dungeon, check) =>
        {
            string vista = "vistas/" + Path.ChangeExtension(dungeon.row.iconAssetName, null);
            bool opensOnTheWay = dungeon.row.type == DungeonType.Main && Content.Quests.MainRoad.First().row.dungeonId != dungeon.row.id;
            check.That(
                !opensOnTheWay || IsPacked($"builtin/{vista}.png"), $"there is no picture {vista}, for when a player has found the way.");
        });
        Sprites(Content.Quests.Quests, quest => ["quests/" + quest.row.iconAssetName, .. FieldOf(quest.row), .. PrizesOf(quest.row)]);
        Sprites(Content.Gachas.Gachas, gacha => ["gacha/" + gacha.row.bannerAssetName]);
        Sprites(Content.Gachas.Tickets, ticket => ["tickets/" + ticket.row.iconAssetName]);
        Sprites(Content.Gachas.TicketItems, row => ["tickets/" + row.iconAssetName]);
        Sprites(Content.Home.LoginBonuses, bonus =>
            from name in new[] { bonus.row.bannerAssetName, bonus.row.comebackAssetName }
            where name != ""
            from language in Languages
            select "loginbonus/" + name + language);
        findings.Each(Content.Matches.Seasons, (plan, check) =>
        {
            string[] banners = [plan.row.bannerAssetName, plan.row.bannerRookieAssetName, plan.row.bannerMissionAssetName];
            foreach (string name in banners.SelectMany(_ => Languages, (banner, language) => "pvp/" + banner + language))
                Sprite(name, check);
        });
        findings.Each(Content.Arena.Events, (plan, check) =>
        {
            Sprite("pvp/" + plan.row.bannerAssetName, check);
            foreach (string language in Languages) Sprite("pvp/" + plan.row.bannerMissionAssetName + language, check);
        });
        findings.Each(Content.Crowns, (row, check) =>
            check.That(IsPacked($"builtin/crowns/{row.color}.png"), $"there is no picture crowns/{row.color}."));
        findings.Each(Content.Home.Stories, (row, check) => Sprite("stories/" + row.iconAssetName, check));
        findings.Each(Content.Home.News, (item, check) =>
        {
            string[] names = [item.picture, .. PictureInText.Matches(item.bodyJP + item.bodyEN).Select(match => match.Value)];
            foreach (string name in names) check.That(name == "" || IsPacked("web/" + name), $"there is no picture {name}.");
        });
    }

    [GeneratedRegex(@"(?<=\]\(\{store\})[^)]*")]
    private static partial Regex PictureInText { get; }

    static IEnumerable<string> FieldOf(QuestModel quest) =>
        from layer in new[] { quest.backgroundAssetName, quest.foregroundAssetName }
        where layer != ""
        from half in Halves
        select "background/" + layer + half;

    static IEnumerable<string> PrizesOf(QuestModel quest) =>
        quest.damageRankingRewardAssetName is { Length: > 0 } name ? Languages.Select(language => "quest/" + name + language) : [];

    void Sprites<TRow>(Catalog<TRow> catalog, Func<TRow, IEnumerable<string>> namesOf) where TRow : class =>
        findings.Each(catalog, (row, check) =>
        {
            foreach (string name in namesOf(row)) Sprite(name, check);
        });

    void Sprite(string name, RowCheck check) =>
        check.That(IsPacked("store/" + PictureFolders.BundlePrefix + Path.ChangeExtension(name, null)), $"there is no picture {name}.");

    bool IsPacked(string file) => pictures.Contains(file.ToLowerInvariant());
}
