using Quillmoor.Api;
using Quillmoor.Core;
using Quillmoor.DataBind;
using Quillmoor.Engine;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.UI;
using MonsterCell = Quillmoor.Screens.QuestMonsterBoxListContentContext;

namespace Quillmoor.Desktop;

/// <summary>What view files and binding cost: a page of the monster list, against the same objects made by hand.</summary>
sealed class BindingMeasure : IMeasure
{
    const int Cells = MonsterListContext.COUNT_PER_PAGE, Refills = 1000;

    public string Name => "binding";

    public IEnumerable<Figure> Take()
    {
        using var game = NewGame();
        var (list, grid, pages) = ShowBoth(game);
        double fromFile = Timing.Seconds(() => list.Refill(pages[0]));

        // In turn: the compiler improves both for seconds, and whichever was timed first would look slower than it is.
        double ratio = Timing.RatioInTurn(() => list.Refill(pages[0]), () => RefillByHand(grid, pages[0]), Refills);
        yield return new Figure($"building and binding {Cells} monster cells, against making them by hand", ratio, AtMost: 2);

        int turns = 0;
        double rebinding = Timing.Seconds(() =>
        {
            var next = pages[++turns % 2];
            for (int i = 0; i < Cells; i++) list[i] = next[i];
        });
        yield return new Figure($"binding them to {Cells} other monsters, against building", rebinding / fromFile, AtMost: 0.1);
        yield return new Figure("building and binding them", fromFile * 1000, "ms");
        yield return new Figure(
            "one value that changes, against binding all anew", Timing.Seconds(() => list[0].BP++) / rebinding, AtMost: 1.0 / Cells);
    }

    /// <summary>When the view changes, the cell that is made by hand has to follow, or the comparison says nothing.</summary>
    public static void CheckLikeness()
    {
        using var game = NewGame();
        ShowBoth(game);
    }

    static TestGame NewGame() => new(new PlaySetup { Page = Boot.EmptyPage });

    static (Collection<MonsterCell> List, SceneObject Grid, MonsterCell[][] Pages) ShowBoth(TestGame game)
    {
        var opening = GlobalCoroutine.Instance.StartCoroutine(AssetBundleManager.Setup(Setting.Current));
        game.WaitUntil("the file store", () => opening.IsDone);
        MonsterCell[][] pages = [Page(0), Page(1)];

        // Two pages that stay keep the faces in memory: downloading and decoding them is not what is measured.
        // They show monsters of their own, as a monster's cell stands in one list at a time.
        for (int i = 0; i < pages.Length; i++) ShowList().Refill(Page(i));
        game.Wait(TimeSpan.FromSeconds(3));

        var grid = new SceneObject("Page") { Layout = new GridLayout { Columns = 5 } };
        var list = ShowList();
        list.Refill(pages[0]);
        RefillByHand(grid, pages[0]);
        var fromView = Scenes.Roots.SelectMany(root => root.AllInChildren<ContextBehaviour>()).First(view => view.BindContext == list[0]);
        var (wanted, made) = (CountParts(fromView.Object), CountParts(grid.Children[0]));
        if (made != wanted)
            throw new InvalidOperationException($"The view MonsterCell has {wanted} objects and graphics; {nameof(BuildByHand)} makes {made}.");
        return (list, grid, pages);
    }

    static (int Objects, int Graphics) CountParts(SceneObject cell) =>
        (cell.SelfAndDescendants().Count(), cell.AllInChildren<Graphic>().Count());

    static Collection<MonsterCell> ShowList()
    {
        var sorting = new SortMenu(MonsterSortData.All, nameof(BindingMeasure));
        var model = new MonsterListContext(GlobalCoroutine.Instance, sorting, new MonsterSource());
        Views.Load("PartyMonsterList", model);
        return model.Cells;
    }

    static MonsterCell[] Page(int shift)
    {
        string[] faces = Pictures.NamesIn("icons/monsters/");
        return
        [
            .. Enumerable.Range(shift, Cells).Select(i => new MonsterCell(new MonsterFacts(new UserMonsterModel()), SortType.Get)
            {
                AssetName = faces[i % faces.Length], Rarity = 1 + i % 6, ElementType = (ElementType)(1 + i % 5), BP = 1000 + i,
            }),
        ];
    }

    static void RefillByHand(SceneObject grid, MonsterCell[] monsters)
    {
        grid.DestroyChildren();
        foreach (var monster in monsters) BuildByHand(new SceneObject("Cell", grid) { Width = 132, Height = 134 }, monster);
    }

    /// <summary>What the view makes as well, without what it binds.</summary>
    static void BuildByHand(SceneObject cell, MonsterCell monster)
    {
        cell.Add<Button>();
        var card = new SceneObject("Card", cell) { Width = 132, Height = 134 };
        AddPicture(card, $"icons/monsters/{monster.AssetName}", new Place(9, 0), 114);
        AddPanel(card, "veil", new Place(9, 0), 114).SetActive(!monster.IsAvailable);
        AddPanel(card, "ring", new Place(6, -3), 120).SetActive(monster.IsSelected);
        AddPicture(card, "marks/token", new Place(2, 32), 28).SetActive(monster.IsToken);
        AddPicture(card, $"blooms/{monster.Rarity}", new Place(-1, -6), 38);
        AddPicture(card, $"elements/{monster.ElementType}", new Place(2, -5, Align.End), 30);

        var below = new SceneObject("Column", cell) { Layout = new ColumnLayout(), At = new Place(0, 132), Width = 132 };
        AddText(below, "cell-name", monster.Name).SetActive(monster.IsNamed);
        var talent = new SceneObject("Column", below) { Layout = new ColumnLayout(), Padding = new Insets(4, 0) };
        AddText(talent, "cell-note", $"{Texts.Get(MonsterTexts.Talent)}{monster.IvValue}");
        AddText(talent, "cell-note", $"{Texts.Get("MONSTERBOX_TEXT39")} {monster.CcValue}");
        talent.SetActive(monster.IsAdditionalData);
        AddText(cell, "strip", $"{Texts.Get("STATUS_BP")} {monster.BP}").At = new Place(4, 100);
        AddPicture(cell, "glyphs/buff", new Place(12, 106), 18).SetActive(monster.Matchup != Matchup.Even);

        var ring = AddSquare(cell, new Place(0, -6, Align.Center, Align.Center), 104);
        var hold = AddSquare(ring, new Place(0, 0), 104).Add<Gauge>();
        hold.SetStyle("hold");
        hold.Object.SetActive(false);

        var left = new SceneObject("Row", cell) { Layout = new RowLayout(), At = new Place(-2, 73), Height = 34 };
        AddPicture(left, "marks/lock", new Place(0, 0), 34).SetActive(monster.IsLocked);
        AddText(left, "mark-new", Texts.Get("NEW")).SetActive(monster.IsNew);
        AddText(left, "mark-violet", monster.BonusText).SetActive(monster.BonusText.Length > 0);
        AddText(left, "mark-berry", $"{monster.LimitedHour}{Texts.Get("HOURS")}").SetActive(monster.IsLimited);

        var right = new SceneObject("Row", cell) { Layout = new RowLayout(), At = new Place(-4, 73, Align.End), Height = 34 };
        AddText(right, "mark-dew", Texts.Get("MARK_QUEST")).SetActive(monster.IsInQuestParty);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}1").SetActive(monster.IsInPvpPartyOne);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}2").SetActive(monster.IsInPvpPartyTwo);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}3").SetActive(monster.IsInPvpPartyThree);
        AddText(right, "mark-violet", Texts.Get("MARK_ARENA")).SetActive(monster.IsInArenaParty);

        AddPicture(cell, "marks/tick", new Place(0, -16, Align.Center), 38).Add<Animator>().Object.SetActive(monster.IsSelected);
    }

    static SceneObject AddSquare(SceneObject parent, Place place, float size) =>
        new("Part", parent) { At = place, Width = size, Height = size };

    static SceneObject AddPicture(SceneObject parent, string name, Place place, float size)
    {
        var picture = AddSquare(parent, place, size);
        picture.Add<Image>().Object.Add<PictureLoader>().Show(name);
        return picture;
    }

    static SceneObject AddPanel(SceneObject parent, string style, Place place, float size)
    {
        var panel = AddSquare(parent, place, size).Add<Panel>();
        panel.SetStyle(style);
        return panel.Object;
    }

    static SceneObject AddText(SceneObject parent, string style, string text)
    {
        var label = new SceneObject("Text", parent).Add<Label>();
        label.SetStyle(style);
        label.Text = text;
        return label.Object;
    }
}
