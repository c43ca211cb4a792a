/*
 * Measures whether figures and their status plates fit the window, during the fight and when the
 * winners gather. Each test puts views on the field, steps the game until they have taken their
 * places, and compares canvas rectangles, in which Y grows downwards. FigureOf gives the rectangle
 * of a figure and All that of a plate, while InsistOnRoom holds every unit on the field to the
 * same rules. Field, Context and Holder are shared state from BattlefieldTest.
 */
namespace Quillmoor.Tests;

/// <summary>A figure counts as its whole picture down to the feet, which no monster fills: what holds here holds for all of them.</summary>
public class LineupTests : BattlefieldTest
{
    const int Slots = 5;

    /// <summary>What the counters above and the log below leave of the narrowest window.</summary>
    static readonly Rect Visible = Rect.FromEdges(0, 80, 750, 866);

    /// <summary>What the words above leave of it once the log has made way. Wings beat, so nobody's tips begin at the very edge.</summary>
    static readonly Rect VisibleAtTheEnd = Rect.FromEdges(8, 300, 742, 1334);

    /// <summary>
    /// Four splits times two modes make eight cases. The split runs from 1 to 4, so neither row is
    /// left without slots.
    /// </summary>
    public static MatrixTheoryData<int, bool> Formations => new([1, 2, 3, 4], [false, true]);

    [Theory]
    [MemberData(nameof(Formations))]
    public void No_plate_touches_another_unit_and_no_edge_cuts_one(int vanguard, bool isChallenge)
    {
        while (Context.GetCharacters().Count() < 2 * Slots) AddBothSides();
        foreach (var unit in Context.GetCharacters())
            foreach (var type in Enum.GetValues<PassiveEffectType>().Where(type => $"{type}".StartsWith("Register")).Take(8))
                Give(unit, type);

        // Each bit says whether a slot is taken.
        for (int taken = 1; taken < 1 << Slots; taken++)
        {
            Field.RemoveAllMonster();
            foreach (var side in new[] { BattleSide.Player, BattleSide.Enemy })
            {
                // The rear gets what the van leaves, so 1 goes with 4. In the loop below, taken =
                // 5 (binary 101) places the units with FormationIndex 0 and 2 on both sides.
                Field.SetFormation(side, new FormationModel { vanguardNumber = vanguard, rearguardNumber = Slots - vanguard });
                foreach (var unit in Context.GetFriendCharacters(side).Where(unit => (taken >> unit.FormationIndex & 1) == 1))
                    Field.CreateMonster(new MonsterViewContext(), unit, isChallenge && side == BattleSide.Enemy);
            }

            InsistOnRoom();
            if (isChallenge) continue;
            // The enemies are created after the players, so the last view is one of theirs. As
            // taken starts at 1, there is a last view in each round.
            Field.MarkAsBoss(Field.Context.MonsterViews[^1].Context.BattleId);
            InsistOnRoom();
        }
    }

    [Fact]
    public void The_boss_of_a_challenge_is_twice_the_usual_size()
    {
        Field.RemoveMonster(Foe.BattleId);
        var boss = Field.CreateMonster(new MonsterViewContext(), Foe, isDamageChallengeBoss: true);
        Game.Steps();
        Assert.Equal(2 * FigureOf(HeroView).Width, FigureOf(boss).Width, tolerance: 10);
    }

    public static MatrixTheoryData<int, BattleSide, bool> Winners => new([1, 2, 3, 4, 5], [BattleSide.Player, BattleSide.Enemy], [false, true]);

    [Theory]
    [MemberData(nameof(Winners))]
    public void Winners_gather_large_in_the_middle_and_hide_no_face(int count, BattleSide side, bool hasBoss)
    {
        while (Field.Standing(side).Count() < count) Field.CreateMonster(new MonsterViewContext(), Add(side));
        if (hasBoss) Field.MarkAsBoss(Field.Standing(BattleSide.Enemy).First().Context.BattleId);
        Game.Steps(45);
        Field.GatherWinners(side, 0.1f);
        Holder.Frame.Scale = new(1334 / 944f);
        Game.Steps(6);

        // Whoever has the higher sibling index is drawn over the others, so the slice after a
        // place holds those that could hide its figure.
        Rect[] figures = [.. Field.Standing(side).OrderBy(view => view.Object.SiblingIndex).Select(FigureOf)];
        Assert.Equal(VisibleAtTheEnd.Center.X, figures.Average(figure => figure.Center.X), tolerance: 51);
        foreach (var (place, figure) in figures.Index())
        {
            Assert.True(VisibleAtTheEnd.Union(figure) == VisibleAtTheEnd, $"{figure} is cut.");
            // The head counts as the middle 30 percent of the width and the upper half: a figure
            // 200 wide and centred at 375 has it between 345 and 405.
            var head = Rect.FromEdges(figure.Center.X - figure.Width * .15f, figure.Top, figure.Center.X + figure.Width * .15f, figure.Center.Y);
            Assert.DoesNotContain(figures[(place + 1)..], inFront => !inFront.Intersect(head).IsEmpty);
        }
    }

    void AddBothSides()
    {
        Add(BattleSide.Player);
        Add(BattleSide.Enemy);
    }

    void InsistOnRoom()
    {
        // Until all have hopped in.
        Game.Steps(45);
        // Views and plates are paired by position, which needs both lists in the same order.
        var units = Field.Context.MonsterViews
            .Zip(Holder.StatusAnchor.Children, (view, plate) => (Figure: FigureOf(view), Plate: All(plate))).ToList();
        foreach (var (figure, plate) in units)
        {
            Assert.True(Visible.Grown(0.5f).Union(figure).Union(plate) == Visible.Grown(0.5f), $"{figure} or {plate} is cut.");
            Assert.InRange(plate.Center.X - figure.Center.X, -8, 8);
            // The plate begins at the feet, give or take one unit, and the feet stay above its
            // middle. A plate may therefore cover its own figure, which the loop below leaves out.
            Assert.InRange(figure.Bottom, plate.Top - 1, plate.Center.Y);
            foreach (var other in units.Where(other => other.Plate != plate))
                Assert.True(plate.Intersect(other.Plate).IsEmpty && plate.Intersect(other.Figure).IsEmpty, $"{plate} touches {other}.");
        }
    }

    static Rect FigureOf(MonsterView view)
    {
        var picture = view.Object.GetInChildren<UIMonsterPrefabBinder>()!.Figure.Object.CanvasRect;
        return Rect.FromEdges(picture.Left, picture.Top, picture.Right, view.Node("Feet").CanvasRect.Y);
    }

    /// <summary>With all that stands out of it: crown, medal and icons.</summary>
    static Rect All(SceneObject part) =>
        part.Children.Where(child => child.IsActive).Select(All).Aggregate(part.CanvasRect, (all, each) => all.Union(each));
}
