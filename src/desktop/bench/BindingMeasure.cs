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
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        var opening = GlobalCoroutine.Instance.StartCoroutine(AssetBundleManager.Setup(Setting.Current));
        game.WaitUntil("the file store", () => opening.IsDone);
        MonsterCell[][] pages = [Page(0), Page(1)];

        // Two pages that stay keep the faces in memory: downloading and decoding them is not what is measured.
        // They show monsters of their own, as a monster's cell stands in one list at a time.
        for (int i = 0; i < pages.Length; i++) ShowList().Refill(Page(i));
        game.Wait(TimeSpan.FromSeconds(3));

        var grid = new SceneObject("Page") { Layout = new GridLayout { Columns = 5 } };
        var list = ShowList();
        double fromFile = Timing.Seconds(() => list.Refill(pages[0]));

        // In turn: the compiler improves both for seconds, and whichever was timed first would look slower than it is.
        double ratio = Timing.RatioInTurn(() => list.Refill(pages[0]), () => RefillByHand(grid, pages[0]), Refills);
        yield return new Figure("building and binding 30 monster cells, against making them by hand", ratio, AtMost: 2);

        int turns = 0;
        double rebinding = Timing.Seconds(() =>
        {
            var next = pages[++turns % 2];
            for (int i = 0; i < Cells; i++) list[i] = next[i];
        });
        yield return new Figure("binding them to 30 other monsters, against building", rebinding / fromFile, AtMost: 0.1);
        yield return new Figure("building and binding them", fromFile * 1000, "ms");
        yield return new Figure(
            "one value that changes, against binding all anew", Timing.Seconds(() => list[0].BP++) / rebinding, AtMost: 1.0 / Cells);
    }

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

    static void BuildByHand(SceneObject cell, MonsterCell monster)
    {
        cell.Add<Button>();
        AddPicture($"icons/monsters/{monster.AssetName}", new Place(9, 0), 114);
        AddPicture($"blooms/{monster.Rarity}", new Place(-1, -6), 38);
        AddPicture($"elements/{monster.ElementType}", new Place(2, -5, Align.End), 30);
        AddPanel("veil", new Place(9, 0), 114).SetActive(!monster.IsAvailable);
        AddPanel("ring", new Place(6, -3), 120).SetActive(monster.IsSelected);
        AddPicture("marks/token", new Place(2, 34), 28).SetActive(monster.IsToken);
        AddPicture("marks/lock", new Place(-2, 68), 34).SetActive(monster.IsLocked);
        AddPicture("marks/tick", new Place(-2, 60, Align.End), 38).Add<Animator>().Object.SetActive(monster.IsSelected);

        var left = new SceneObject("Row", cell) { Layout = new RowLayout(), At = new Place(-2, 68), Height = 34 };
        AddText(left, "mark-new", Texts.Get("NEW")).SetActive(monster.IsNew);
        AddText(left, "mark-violet", monster.BonusText).SetActive(monster.BonusText.Length > 0);
        AddText(left, "mark-berry", $"{monster.LimitedHour}{Texts.Get("HOURS")}").SetActive(monster.IsLimited);

        var right = new SceneObject("Row", cell) { Layout = new RowLayout(), At = new Place(-4, 68, Align.End), Height = 34 };
        AddText(right, "mark-dew", Texts.Get("MARK_QUEST")).SetActive(monster.IsInQuestParty);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}1").SetActive(monster.IsInPvpPartyOne);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}2").SetActive(monster.IsInPvpPartyTwo);
        AddText(right, "mark-berry", $"{Texts.Get("MARK_PVP")}3").SetActive(monster.IsInPvpPartyThree);
        AddText(right, "mark-violet", Texts.Get("MARK_ARENA")).SetActive(monster.IsInArenaParty);

        var stat = new SceneObject("Row", cell) { Layout = new RowLayout { Gap = 2 }, At = new Place(4, 73), Width = 124, Height = 22 };
        AddText(stat, "tiny", $"{Texts.Get(MonsterTexts.Talent)}{monster.IvValue}");
        AddText(stat, "tiny-sun", monster.CcValue);
        stat.SetActive(monster.IsAdditionalData);
        AddText(cell, "strip", $"{monster.BP}").At = new Place(4, 96);

        var hold = AddSquare(new Place(14, 9), 104).Add<Gauge>();
        hold.SetStyle("hold");
        hold.Object.SetActive(false);

        SceneObject AddSquare(Place place, float size) => new("Part", cell) { At = place, Width = size, Height = size };

        SceneObject AddPicture(string name, Place place, float size)
        {
            var picture = AddSquare(place, size);
            picture.Add<Image>().Object.Add<PictureLoader>().Show(name);
            return picture;
        }

        SceneObject AddPanel(string style, Place place, float size)
        {
            var panel = AddSquare(place, size).Add<Panel>();
            panel.SetStyle(style);
            return panel.Object;
        }
    }

    static SceneObject AddText(SceneObject parent, string style, string text)
    {
        var label = new SceneObject("Text", parent).Add<Label>();
        label.SetStyle(style);
        label.Text = text;
        return label.Object;
    }
}
