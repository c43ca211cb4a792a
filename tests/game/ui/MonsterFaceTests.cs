namespace Quillmoor.Tests;

public sealed class MonsterFaceTests : StoreTest
{
    // Each picture is known by its width.
    static readonly string[] Names = ["monsters/koeda", "blinks/koeda", "joys/koeda", "winces/koeda", "scowls/koeda"];

    readonly SceneObject monster;

    public MonsterFaceTests()
    {
        monster = new SceneObject("monster") { Width = 100, Height = 100 };
        OpenStore(Names.Select((name, index) =>
            ("sprites/" + name, AssetKind.Picture, Sprite.Generate(index + 1, 1, (_, _) => Color.White).ToPng())));
    }

    IEnumerable<string> Shown => monster.AllInChildren<Image>()
        .Where(image => image is { Enabled: true, Sprite: not null, Blend: Blend.Normal })
        .Select(image => Names[(int)image.Sprite!.PixelSize.X - 1]);

    [Fact]
    public void Whoever_is_fierce_scowls_until_it_is_glad()
    {
        monster.Add<UIMonsterPrefabBinder>().Value = "koeda";
        var face = monster.Add(new MonsterFace { IsFierce = true });
        Game.StepUntil(() => Shown.SequenceEqual(["monsters/koeda", "scowls/koeda"]));

        face.IsGlad = true;
        Game.StepUntil(() => Shown.SequenceEqual(["monsters/koeda", "joys/koeda"]));
    }

    [Fact]
    public void Joy_lies_over_the_figure_but_whoever_is_hurt_winces()
    {
        monster.Add<UIMonsterPrefabBinder>().Value = "koeda";
        var face = monster.Add(new MonsterFace { Winces = true });
        face.IsGlad = true;
        Game.StepUntil(() => Shown.SequenceEqual(["monsters/koeda", "joys/koeda"]));

        face.IsHurt = true;
        Game.Steps();
        Assert.Equal(["monsters/koeda", "winces/koeda"], Shown);

        face.IsHurt = false;
        Game.Steps();
        Assert.Equal(["monsters/koeda", "joys/koeda"], Shown);

        face.IsGlad = false;
        Game.Steps();
        Assert.Equal(["monsters/koeda"], Shown);
    }
}
