/*
 * Drives the page on which monsters are chosen as food for monster 1, without a server. The
 * constructor fills the master tables that set the cap; a test then changes single monsters, opens
 * the page through Open and sends it commands through Press and TapEach. The choice is kept across
 * the two tabs, kin and others, and choosing kin lifts the cap, so the order of the presses
 * decides what still fits.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>Monster 1 is fed. Its kin are 2 and 6; a level takes 100, and the cap is 3, with 2 more for each of two limit breaks.</summary>
public sealed class GrowChoiceTests : BoxTest
{
    readonly SystemManager hub;

    public GrowChoiceTests()
    {
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        hub = SystemManager.Create();
        // All four rarities get the same cap, so the rarity of a monster does not matter to these
        // tests.
        Master.SetMonsterGrowInfos(
            [.. Enumerable.Range(1, 4).Select(rarity => new MonsterGrowInfoModel { rarity = rarity, addExp = 100, maxLevel = 3 })]);
        Master.SetMonsterLevels([.. Enumerable.Range(1, 9).Select(level => new MonsterLevelModel { level = level, needExp = 100 })]);
        Master.SetLimitOvers([new() { maxMonsterCount = 2, needMonsterCount = 1, perRiseLevel = 2 }]);
    }

    [Theory]
    [InlineData("SelectAll", "4,7,8")]
    [InlineData("SelectAll SelectAll", "")]
    [InlineData("SelectSame", "")]
    [InlineData("SelectSameMonsterTab SelectSameLv1", "6")]
    [InlineData("SelectSameMonsterTab SelectSameAll SelectSameLv1", "6")]
    [InlineData("SelectSameMonsterTab SelectSameAll SelectOtherMonsterTab SelectAll", "6,2,4,7,8,5")]
    [InlineData("SelectSameMonsterTab SelectSameAll SelectOtherMonsterTab SelectCancelAll", "")]
    public void Bulk_choices_act_on_the_page_and_stop_at_the_cap(string presses, string chosen)
    {
        // Being at level 2 keeps monster 2 out of SelectSameLv1, which leaves 6 alone, even when
        // SelectSameAll had chosen both before.
        Monster(2).level = 2;
        // Monster 10 is locked below and so is in no expected choice. In the longest one the two
        // kin lift the cap to 7, which makes room for 4, 7, 8 and 5, while 9 with its bp of 99 is
        // left out.
        User.UpdateUserMonsters([Own(7, species: 4), Own(8, species: 4), Own(9, species: 5, bp: 99), Own(10, species: 4)]);
        Monster(4).bp = 0;
        Monster(10).isLock = true;
        var page = Open(presses.Split(' '));
        Assert.Equal(chosen, string.Join(',', page.GetSelectedUserMonsterIds()));
    }

    [Fact]
    public void A_bulk_choice_that_finds_nobody_says_so_and_stays_off()
    {
        var page = Open("SelectSame");
        Assert.False(page.IsSelectedSameElement);
        Assert.Equal(Texts.Get("GROW_HINT_NOBODY_FITS"), page.Hint);
    }

    [Fact]
    public void Nobody_who_is_locked_a_token_in_a_party_or_the_target_can_be_chosen()
    {
        Monster(4).isLock = true;
        // Monster 2 stands in an arena party, not a quest party, and is barred all the same. With
        // 4 locked, tapping everyone on both tabs leaves only 5 and 6.
        User.UpdateUserMonsterParty(new() { partyType = MonsterPartyType.EventArenaAttack1, partyNumber = 1, userMonsterId3 = 2 });
        var page = Open();
        TapEach(page);
        Press(page, "SelectSameMonsterTab");
        TapEach(page);
        Assert.Equal([5ul, 6ul], page.GetSelectedUserMonsterIds());
    }

    [Fact]
    public void At_the_cap_only_kin_stay_available_until_one_of_them_lifts_it()
    {
        Monster(1).level = 3;
        var page = Open();
        Assert.DoesNotContain(page.List.Cells, cell => cell.IsAvailable);

        Press(page, "SelectSameMonsterTab");
        // The kin lifts the cap from 3 to 5 and brings 100 itself, which takes the target from
        // level 3 to 4. That leaves a level to fill, so strangers become available.
        page.List.Invoke("SelectCell", page.List.Cells[0]);
        Press(page, "SelectOtherMonsterTab");
        Assert.Equal([5ul, 4ul], page.List.Cells.Where(cell => cell.IsAvailable).Select(cell => cell.UserMonsterId));
        Assert.Equal((4, 5, true), (page.Level.AfterLevel, page.Level.MaxLevel, page.IsExistLimitOverPerformance));
    }

    /// <summary>A kin brings a hundred, too, so a rise by two levels leaves room for one of the two strangers.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Nobody_can_be_fed_in_vain_to_one_that_is_at_its_cap_by_now(int levelsPerKin, bool hasRoomForAll)
    {
        // Replaces the row from the constructor and has to come before the page is opened. At
        // level 3 one kin makes the cap 5 or 6, which is room for 200 or 300; kin and two
        // strangers bring 300.
        Master.SetLimitOvers([new() { maxMonsterCount = 2, needMonsterCount = 1, perRiseLevel = levelsPerKin }]);
        var page = Open();
        TapEach(page);
        Assert.True(page.CanGrow);

        // The level rises behind the open page while the two strangers stay chosen. Renew makes
        // the page judge that choice against the new level.
        Monster(1).level = 3;
        page.Renew();
        var strangers = page.Selection.Select(one => one.Species).Where(species => species.id != Monster(1).monsterId).Reverse();
        Press(page, "SelectSameMonsterTab");
        Assert.Equal((false, Texts.Format("GROW_HINT_IN_VAIN", MonsterNames.List(strangers, most: 1))), (page.CanGrow, page.Hint));
        // The same cell is tapped twice: the first tap chooses the kin, the second releases it.
        // Without the kin there is no room, whatever it would have lifted.
        foreach (bool isLifted in new[] { true, false })
        {
            page.List.Invoke("SelectCell", page.List.Cells[0]);
            Assert.Equal(isLifted && hasRoomForAll, page.CanGrow);
        }
    }

    [Fact]
    public void Nobody_is_given_away_beyond_the_cap_when_the_kin_that_lifted_it_is_taken_back()
    {
        // Four strangers and two kin bring 600, just what leads from level 1 to the cap of 7 that
        // both kin allow.
        User.UpdateUserMonsters([Own(7, species: 4), Own(8, species: 4)]);
        var page = Open("SelectSameMonsterTab", "SelectSameAll", "SelectOtherMonsterTab");
        TapEach(page);
        Assert.Equal((6, true), (page.SelectedCounts, page.CanGrow));

        Press(page, "SelectSameMonsterTab");
        // The kin are chosen already, so these taps release them. The cap falls back to 3, the
        // four strangers stay chosen, and the page must refuse to grow.
        TapEach(page);
        Assert.Equal((4, false), (page.SelectedCounts, page.CanGrow));
    }

    [Fact]
    public void Tokens_are_never_food_and_at_the_cap_need_items()
    {
        var page = Open();
        page.List.Invoke("SelectCell", page.List.Cells.Single(cell => cell.Monster.isToken));
        Assert.Equal(Texts.Get("GROW_HINT_NOBODY_SPARE"), page.Hint);

        // Now the target itself is the token, and a new page is opened to judge it.
        Monster(1).isToken = true;
        Monster(1).level = 3;
        Assert.Equal(Texts.Get("GROW_HINT_TOKEN_AT_CAP"), Open().Hint);
    }

    /// <summary>
    /// Level 7 is the cap of 3 plus twice 2, and 2 is the highest skill level in the table. The
    /// other rows lower one of the three values at a time.
    /// </summary>
    [Theory]
    [InlineData(7, 2, 2, true)]
    [InlineData(6, 2, 2, false)]
    [InlineData(7, 1, 2, false)]
    [InlineData(7, 2, 1, false)]
    public void Only_at_the_last_level_limit_break_and_skill_level_can_one_grow_no_more(int level, int breaks, int skill, bool isFullyGrown)
    {
        Master.SetSkillLevels([new() { level = 1 }, new() { level = 2 }]);
        Monster(1).level = level;
        Monster(1).limitOverMonsterCount = breaks;
        Monster(1).skillLevel = skill;
        var page = new MonsterDetailContext();
        page.Setup(Monster(1));
        Assert.Equal((isFullyGrown, isFullyGrown), (page.IsFullyGrown, Open().Hint == Texts.Get("GROW_HINT_FULLY_GROWN")));
    }

    /// <summary>
    /// A tap toggles, so cells that are chosen already are released. It reaches only the tab that
    /// is open.
    /// </summary>
    static void TapEach(GrowContext page)
    {
        foreach (var cell in page.List.Cells) page.List.Invoke("SelectCell", cell);
    }

    MonsterGrowContext Open(params string[] presses)
    {
        var page = new MonsterGrowContext(hub, Monster(1), kinInBox: 3);
        page.Open();
        Game.Steps(3);
        foreach (string press in presses) Press(page, press);
        return page;
    }

    /// <summary>
    /// The steps let the page finish its work before the next press or assertion reads it.
    /// </summary>
    void Press(Context page, string command)
    {
        page.Invoke(command);
        Game.Steps(3);
    }
}
