/*
 * Drives the monster list through its own commands: paging, search, filter, order and reloads that
 * overtake each other. BoxTest fills the caches and the constructor adds the pictures and the hub
 * on which dialogs open. Loaded makes a list and lets its first load finish, Press runs commands
 * with time after each, and Opened finds a dialog. Where a test invokes a command without steps
 * after it, the next load is meant to overtake that one.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class ListTests : BoxTest
{
    readonly SystemManager hub;
    /// <summary>
    /// Counts the showings since the list was made, with the first load included, so the tests
    /// compare totals.
    /// </summary>
    int pagesShown;

    public ListTests()
    {
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        hub = SystemManager.Create();
    }

    /// <summary>
    /// A page holds 30. With 61 monsters the load shows page 1, the step back does nothing, two
    /// steps forward show pages 2 and 3, and the third is ignored: three pages and three showings.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(30, 1, 30)]
    [InlineData(31, 2, 1)]
    [InlineData(60, 2, 30)]
    [InlineData(61, 3, 1)]
    public void Pages_turn_within_their_bounds_and_only_an_empty_list_has_an_empty_one(int monsters, int pages, int onTheLast)
    {
        var list = Loaded(monsters);
        Press(list, "SelectPrev", "SelectNext", "SelectNext", "SelectNext");

        Assert.Equal((pages, pages, pages), (list.PageNum, list.MaxPageNum, pagesShown));
        Assert.Equal((onTheLast, monsters == 0), (list.Cells.Count, list.IsEmpty));
    }

    [Fact]
    public void The_search_runs_once_after_the_last_letter_and_shows_the_first_page()
    {
        var list = Loaded(61);
        Press(list, "SelectNext");
        foreach (string typed in new[] { "u", "um", "umi" })
        {
            list.FilteredName = typed;
            Game.Steps(8);
        }

        // Load and page turn make two showings. The wait starts anew with each letter, so 24 steps
        // after the first one nothing has been searched; six steps later the search has run once
        // and found the two umipo.
        Assert.Equal(2, pagesShown);
        Game.Steps(6);
        Assert.Equal((1, 1, 2, 3), (list.PageNum, list.MaxPageNum, list.Cells.Count, pagesShown));
    }

    /// <summary>
    /// No monster has the id 0, so the first case removes nobody and page 3 remains. Without
    /// monster 1 there are 60 left, which fill two pages.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 2)]
    public void A_reload_stays_on_the_page_as_long_as_there_is_one(ulong gone, int page)
    {
        var list = Loaded(61);
        Press(list, "SelectNext", "SelectNext");
        User.RemoveUserMonsters([gone]);
        list.Reload();
        Game.Steps(3);
        Assert.Equal(page, list.PageNum);
    }

    [Fact]
    public void A_reload_that_overtakes_a_load_leads_to_its_first_page()
    {
        var list = Loaded(61);
        Press(list, "SelectNext");
        // Zero is no page, so the test also fails if the callback is never run.
        int best = 0;
        list.UpdateForRecommend(onShown: () => best = list.PageNum);
        list.Reload();
        Game.Steps(3);
        Assert.Equal(1, best);
    }

    [Fact]
    public void An_overtaken_load_shows_nothing_and_leaves_no_indicator()
    {
        // The second command comes before the first has had a step, so just one more page is
        // shown. Two turns cancel out, and the newest monster, 5, leads again.
        var list = Loaded(5);
        list.Invoke("SelectReverse");
        Press(list, "SelectReverse");
        Assert.Equal((2, 5ul, false), (pagesShown, list.Cells[0].UserMonsterId, hub.Connecting.IsActive));
    }

    [Theory]
    [InlineData("SelectBack", 5)]
    [InlineData("SelectDecide", 3)]
    public void Only_a_decided_filter_counts(string leftBy, int listed)
    {
        var list = Loaded(5);
        Press(list, "SelectFilter");
        var dialog = Opened<MonsterFilterContext>();
        dialog.Invoke("SelectRarity1");
        dialog.Invoke(leftBy);
        // Reloads the list, so that a filter which was dropped with Back would show itself if it
        // had been kept. Rarity 1 leaves monsters 3 to 5.
        Press(list, "SelectReverse");
        Assert.Equal((listed, listed < 5), (list.Cells.Count, list.FilteredAny));
    }

    [Fact]
    public void Each_menu_remembers_its_own_order_and_the_direction_only_if_it_has_a_place_for_it()
    {
        var tab = new SortMenu([SortType.Level, SortType.Speed], "tab", "tab reversed") { Default = SortType.Speed };
        // This menu does not offer the remembered order, so it has to fall back on its default,
        // Speed.
        Preferences.SetInt("tab", (int)SortType.Name);
        var list = Loaded(5);
        var first = list.Sorting;
        Press(list, "SelectReverse", "SelectSort");
        var menu = Opened<MonsterBoxSortContext>();
        menu.Invoke("SelectBP");

        list.Sorting = tab;
        Assert.Equal((SortType.Speed, false), (list.SortKey.SortType, list.IsReverse));
        Press(list, "SelectReverse");
        // The first menu has a key for its order but none for its direction: BP comes back, the
        // reversal does not. The tab has both keys and keeps its reversal.
        list.Sorting = first;
        Assert.Equal((SortType.BP, false), (list.SortKey.SortType, list.IsReverse));
        list.Sorting = tab;
        Assert.True(list.IsReverse);
    }

    [Fact]
    public void Another_order_keeps_the_direction_though_one_of_them_begins_at_its_other_end()
    {
        var list = Loaded(5);
        // Get begins reversed, so its flag is the opposite of the others' for the same choice of
        // direction. After one more press Level and BP are reversed and Get is not.
        list.Sorting = new SortMenu([SortType.Get, SortType.Level, SortType.BP], "tab", "tab reversed") { ReversedAtFirst = SortType.Get };
        Press(list, "SelectReverse", "SelectReverse");
        Assert.Equal([false, true], DirectionsOf("SelectLevel", "SelectGet"));
        Press(list, "SelectReverse");
        Assert.Equal([true, true, false], DirectionsOf("SelectLevel", "SelectBP", "SelectGet"));
        Assert.False(list.Sorting.RememberedReverse);

        // The orders are chosen one after another on the same list, so each result builds on the
        // last. The thirty steps let the dialog go, since Opened accepts no second one.
        bool[] DirectionsOf(params string[] orders) => Array.ConvertAll(orders, order =>
        {
            Press(list, "SelectSort");
            Opened<MonsterBoxSortContext>().Invoke(order);
            Game.Steps(30);
            return list.IsReverse;
        });
    }

    MonsterListContext Loaded(int monsters)
    {
        // Replaces the box of the base class: monsters 1 and 2 are umipo of rarity 4, the others
        // Kogari of rarity 1. The search and the filter tests count on this split.
        User.SetUserMonsters(Enumerable.Range(1, monsters).Select(id => Own(id, species: id <= 2 ? 3 : 1)));
        var list = new MonsterListContext(hub, new(MonsterSortData.All, "sort"), new()) { PageShown = () => pagesShown++ };
        list.Load();
        Game.Steps(3);
        return list;
    }

    void Press(Context list, params string[] commands)
    {
        foreach (string command in commands)
        {
            list.Invoke(command);
            Game.Steps(3);
        }
    }

    /// <summary>
    /// Throws unless exactly one view with such a context is open.
    /// </summary>
    T Opened<T>() => hub.OverContentParent.Children.Select(view => view.Get<ContextBehaviour>()?.BindContext).OfType<T>().Single();
}
