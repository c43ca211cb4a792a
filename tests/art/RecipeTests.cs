using Quillmoor.Protocol;

namespace Quillmoor.Art.Tests;

public sealed class RecipeTests
{
    const string Newcomer = "umipo,900,1,";

    [Fact]
    public void A_later_stage_keeps_replaces_and_drops_ingredients()
    {
        var grown = Recipe.Parse("ears cat size=2; tail puff; hat crown").ChangedBy(Recipe.Parse("ears long; no hat"));

        Assert.Equal(("long", 1), (grown.OrPlain("ears").Kind(), grown.OrPlain("ears").Size));
        Assert.Equal("puff", grown["tail"]?.Kind());
        Assert.Null(grown["hat"]);
    }

    [Theory]
    [InlineData("monsters", Newcomer + "puff,ears rabbit", "no ears 'rabbit'. There are: point, cat")]
    [InlineData("monsters", Newcomer + "puff,ears cat sise=2", "'sise=2' means nothing to 'ears'. It knows: at=, ")]
    [InlineData("monsters", Newcomer + "puff,shell spiral", "the family puff has no 'shell'. It knows: antlers, ")]
    [InlineData("monsters", Newcomer + "puff,pose lying", "'lying' means nothing to 'pose'. It knows: cheering, lean=, ")]
    [InlineData("monsters", Newcomer + "puff,tail puff; tail curl", "'tail' stands there twice")]
    [InlineData("monsters", Newcomer + "puff,coat blue", "'blue' is no colour")]
    [InlineData("monsters", Newcomer + "puff,tail puff count=-3", "the count of 'tail' can't be negative")]
    [InlineData("monsters", Newcomer + "lizard,", "no family 'lizard'")]
    [InlineData("monsters", "umipo,900,2,puff,", "stage 1 of line 900 must stand before")]
    [InlineData("monsters", "stranger,900,1,puff,", "no row of tables/Monster.csv")]
    [InlineData("items", "items/pie,toy pie", "no toy 'pie'")]
    [InlineData("items", "pie,toy pot", "needs a folder")]
    [InlineData("items", "toys/pot,toy pot", "two pictures are named 'toys/pot'")]
    [InlineData("banners", "gacha/new,700,300,,#FFFFFF,#FFFFFF,nobody,,", "no picture 'monsters/nobody'")]
    [InlineData("banners", "gacha/new,700,490,490,#FFFFFF,#FFFFFF,umipo,,", "the foot must leave some of the height")]
    [InlineData("scenes", "stories/new,,750,1334,monster koeda x=left", "'left' is no number")]
    public void A_mistake_is_reported_with_its_file_and_line(string table, string line, string expected)
    {
        using var scratch = new TemporaryFolder();
        string content = scratch.ContentWith(table, line);
        int lastLine = File.ReadAllLines(Path.Combine(content, "recipes", table + ".csv")).Length;

        string message = Assert.Throws<TableException>(() => new Studio(content)).Message;

        Assert.StartsWith($"{table}.csv({lastLine}): ", message);
        Assert.Contains(expected, message);
    }

    [Fact]
    public void A_monster_has_the_race_of_its_family()
    {
        using var scratch = new TemporaryFolder();
        string content = scratch.ContentWith("monsters", "#"), table = Path.Combine(content, "tables", "Monster.csv");
        File.WriteAllText(table, File.ReadAllText(table).Replace("Umipo,2,,ElementType.Water,5,", "Umipo,2,,ElementType.Water,2,"));

        Assert.Contains("raceType is that of a Bird, which is no finned", Assert.Throws<TableException>(() => new Studio(content)).Message);
    }

    [Fact]
    public void A_blank_line_of_a_title_is_left_out()
    {
        using var scratch = new TemporaryFolder();
        var catalogue = new Catalogue(scratch.ContentWith("banners", "gacha/new,700,300,,#FFFFFF,#FFFFFF,umipo,First/　,First"));
        string FingerprintOf(string name) => new PictureDraft(catalogue.Pictures.Single(picture => picture.Name == name)).Fingerprint;

        Assert.Equal(FingerprintOf("gacha/new_en"), FingerprintOf("gacha/new_jp"));
    }
}
