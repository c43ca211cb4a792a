namespace Quillmoor.Tests;

public sealed class SwayTests : StoreTest
{
    [Fact]
    public void A_moved_monster_keeps_its_feet_while_its_head_is_late_and_what_hangs_from_it_later()
    {
        // Its right half hangs loosely.
        var (monster, figure) = ShowMonster((x, _) => new Color((byte)(x < 8 ? 0 : 255), 0, 255));

        for (int frame = 0; frame < 3; frame++)
        {
            monster.X += 20;
            Game.Steps();
        }

        var bend = figure.Bend!;
        Assert.Equal(0, bend[0, Bend.Knots - 1].X);
        Assert.InRange(bend[0, 0].X, -1, -0.01f);
        Assert.InRange(bend[Bend.Knots - 1, 0].X, -1, bend[0, 0].X - 0.01f);
    }

    [Fact]
    public void With_each_hop_the_other_leg_leads_and_on_the_ground_both_stand()
    {
        const int Left = 3, Right = 12, Feet = Bend.Knots - 2;
        var (monster, figure) = ShowMonster((x, y) => new Color(0, (byte)(x is Left or Right && y >= Feet ? 255 : 0), 255));
        Game.StepUntil(() => figure.Get<GroundShadow>() is not null);

        var first = StepAt(height: 20);
        var landed = StepAt(height: 0);
        var second = StepAt(height: 20);

        Assert.Equal(0, first.Left + first.Right, 0.001f);
        Assert.InRange(Math.Abs(first.Left), 0.03f, 0.1f);
        Assert.Equal(0, landed.Left, 0.001f);
        Assert.Equal(-first.Left, second.Left, 0.001f);

        (float Left, float Right) StepAt(float height)
        {
            monster.Y = -height;
            Game.Steps();
            return (figure.Bend![Left, Feet].X, figure.Bend[Right, Feet].X);
        }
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

    [Fact]
    public void A_star_breathes_without_moving_the_ring_that_it_hangs_by()
    {
        var star = new SceneObject("star") { Width = 100, Height = 100 };
        star.Add<PictureLoader>().Show("stars/koeda");
        star.Add<Sway>();
        Game.Steps(2);
        float foot = star.Bend![8, Bend.Knots - 1].Y;

        Game.Steps(10);

        Assert.InRange(Math.Abs(star.Bend[8, 0].Y), 0, 0.001f);
        Assert.NotEqual(foot, star.Bend[8, Bend.Knots - 1].Y, 0.002f);
    }

    (SceneObject Monster, SceneObject Figure) ShowMonster(Func<int, int, Color> knots)
    {
        // Nobody's name: the pictures here are linked to those of the game, and one that is written over changes there, too.
        const string Name = "somebody";
        var map = new FileInfo(Path.Combine(Game.Folders.ReadOnly, $"packed/builtin/sways/{Name}.png"));
        map.Directory?.Create();
        File.WriteAllBytes(map.FullName, Sprite.Generate(Bend.Knots, Bend.Knots, knots).ToPng());
        OpenStore(($"sprites/monsters/{Name}", AssetKind.Picture, Sprite.Generate(100, 100, (_, _) => Color.White).ToPng()));
        var monster = new SceneObject("monster") { Width = 100, Height = 100 };
        var binder = monster.Add<UIMonsterPrefabBinder>();
        binder.Value = Name;
        Game.StepUntil(() => binder.Figure.Object.Bend is not null);
        return (monster, binder.Figure.Object);
    }
}
