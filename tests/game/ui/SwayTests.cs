namespace Quillmoor.Tests;

public sealed class SwayTests : StoreTest
{
    [Fact]
    public void A_moved_monster_keeps_its_feet_while_its_head_is_late_and_what_hangs_from_it_later()
    {
        // Its right half hangs loosely.
        var map = new FileInfo(Path.Combine(Game.Folders.ReadOnly, "packed/builtin/sways/koeda.png"));
        map.Directory?.Create();
        File.WriteAllBytes(map.FullName, Sprite.Generate(Bend.Knots, Bend.Knots, (x, _) => new Color((byte)(x < 8 ? 0 : 255), 0, 255)).ToPng());
        OpenStore(("sprites/monsters/koeda", AssetKind.Picture, Sprite.Generate(100, 100, (_, _) => Color.White).ToPng()));
        var monster = new SceneObject("monster") { Width = 100, Height = 100 };
        var figure = monster.Add<UIMonsterPrefabBinder>();
        figure.Value = "koeda";
        Game.StepUntil(() => figure.Figure.Object.Bend is not null);

        for (int frame = 0; frame < 3; frame++)
        {
            monster.X += 20;
            Game.Steps();
        }

        var bend = figure.Figure.Object.Bend!;
        Assert.Equal(0, bend[0, Bend.Knots - 1].X);
        Assert.InRange(bend[0, 0].X, -1, -0.01f);
        Assert.InRange(bend[Bend.Knots - 1, 0].X, -1, bend[0, 0].X - 0.01f);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_a_stiff_monster_stops_breathing(bool isStiff)
    {
        OpenStore(("sprites/monsters/koeda", AssetKind.Picture, Sprite.Generate(100, 100, (_, _) => Color.White).ToPng()));
        var monster = new SceneObject("monster") { Width = 100, Height = 100 };
        var figure = monster.Add<UIMonsterPrefabBinder>();
        var face = monster.Add<MonsterFace>();
        figure.Value = "koeda";
        Game.StepUntil(() => figure.Figure.Object.Bend is not null);
        face.IsStiff = isStiff;
        Game.Steps(2);
        float head = figure.Figure.Object.Bend![0, 0].Y;

        Game.Steps(5);

        Assert.Equal(isStiff, figure.Figure.Object.Bend![0, 0].Y == head);
    }
}
