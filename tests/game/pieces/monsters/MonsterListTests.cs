/*
 * Checks how owned monsters and stars are filtered, searched, sorted, cut into pages and marked.
 * Most tests alter a few monsters of BoxTest's box, run the list helper or a source, and compare
 * the ids in order as one string. Others press the filter dialog's switches or walk through the
 * filter's properties by reflection. Sorted and Ids serve the tests of order, and Sorted hands its
 * filter to the sorting step alone.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class MonsterListTests : BoxTest
{
    /// <summary>
    /// Attributes can carry nothing but constants, so the cases below name their filter and look it
    /// up here.
    /// </summary>
    static readonly Dictionary<string, MonsterFilter> Filters = new()
    {
        ["rarity 1 or 4"] = new() { FilterRarity = RarityFlag.One | RarityFlag.Four },
        ["fire, and rarity 3"] = new() { FilterElement = ElementFlag.Fire, FilterRarity = RarityFlag.Three },
        ["magic"] = new() { FilterAttackType = AttackTypeFlag.Magic },
        ["cast in 4 or 6"] = new() { FilterCt = CTFlag.Four | CTFlag.Six },
        ["rare"] = new() { FilterIsRareMonster = true },
        ["locked"] = new() { FilterIsLock = true },
        ["poison"] = new() { FilterResistance = ResistanceFlag.RegisterPoison },
        ["poison and stun"] = new() { FilterResistance = ResistanceFlag.RegisterPoison | ResistanceFlag.RegisterStun },
        ["guts for one"] = new() { FilterGuts = TargetNumFlag.One },
        ["speed for two"] = new() { FilterSpeedUp = TargetNumFlag.Two },
        ["speed for two by 10"] = new() { FilterSpeedUp = TargetNumFlag.Two, FilterSpeedUpAmountNum = 10 },
        ["speed for three"] = new() { FilterSpeedUp = TargetNumFlag.Three },
        ["an amount alone"] = new() { FilterSpeedUpAmountNum = 10 },
    };

    [Theory]
    [InlineData("rarity 1 or 4", "136")]
    [InlineData("fire, and rarity 3", "2")]
    [InlineData("magic", "345")]
    [InlineData("cast in 4 or 6", "1356")]
    [InlineData("rare", "3")]
    [InlineData("locked", "4")]
    [InlineData("poison", "126")]
    [InlineData("poison and stun", "16")]
    [InlineData("guts for one", "2")]
    [InlineData("speed for two", "126")]
    [InlineData("speed for two by 10", "2")]
    [InlineData("speed for three", "")]
    [InlineData("an amount alone", "123456")]
    public void A_filter_keeps_those_who_meet_all_its_groups(string filter, string kept)
    {
        // Takes one off the cast time of 7, which brings monster 3 into "cast in 4 or 6". Choices
        // within rarity or cast time widen the list, whereas two resistances must both be there:
        // monster 2 has poison, but its stun has a range of 4.
        Monster(3).skillLevel = 2;
        Monster(4).isLock = true;
        Assert.Equal(kept, Ids(new UserMonsterListHelper().FilterUserMonsters("", Filters[filter])));
    }

    /// <summary>
    /// Monster 1 is the leader, 2 has been levelled, 3 is of a rare species, 5 is an evolved form,
    /// 6 is a token, 8 and 9 have been trained. Monsters 4 and 7 have nothing of the kind and may
    /// go.
    /// </summary>
    [Fact]
    public void Nobody_whom_the_player_would_miss_is_given_away_unasked()
    {
        Monster(2).level = 10;
        Monster(6).isToken = true;
        User.LeaderId = 1;
        Master.SetEvolutions([new() { beforeMonsterId = 4, afterMonsterId = 5 }]);
        User.UpdateUserMonsters([Own(7, 4), Own(8, 4), Own(9, 4)]);
        Monster(8).skillLevel = 2;
        Monster(9).limitOverMonsterCount = 1;
        // With a need of one, the single monster merged into 9 already makes a step, shown as 1.
        Master.SetLimitOvers([new() { needMonsterCount = 1 }]);
        var facts = User.GetUserMonsters().Select(monster => new MonsterFacts(monster)).ToList();
        Assert.Equal("1235689", Ids(facts.Where(PreciousContext.IsPrecious)));

        var gifts = new PreciousContext(facts).Cells.Where(cell => cell.IsViewParam).Select(cell => $"{cell.UserMonsterId}: {cell.TypeText} {cell.MainValue}");
        Assert.Equal([$"8: {Texts.Get("SKILL_LEVEL")} 2", $"9: {Texts.Get(MonsterTexts.LimitOver)} 1"], gifts);
    }

    [Fact]
    public void An_event_that_bars_token_monsters_lists_all_others()
    {
        // The filter asks for rare monsters and the event bars them. The event wins, and the list
        // holds everyone but monster 3.
        var filter = new EventArenaEventModel { onlyRaremon = 2 }.AppendMonsterFilterContext(Filters["rare"]);
        Assert.Equal("12456", Ids(new UserMonsterListHelper().FilterUserMonsters("", filter)));
    }

    /// <summary>
    /// Hiragana finds the katakana name ウミポ, and half-width ﾘ with a full-width ２ finds コガリ2 but
    /// not コガリ10.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.En, "KO", "146")]
    [InlineData(LanguageType.Ja, "うみ", "3")]
    [InlineData(LanguageType.Ja, "ﾘ２", "2")]
    public void The_search_minds_neither_case_nor_kana_nor_width(LanguageType language, string words, string found)
    {
        User.UpdateUserLangType((int)language);
        Assert.Equal(found, Ids(new UserMonsterListHelper().FilterUserMonsters(words, null)));
    }

    /// <summary>
    /// Homura has no "Ko" in her name, yet monster 2 is listed with its own group. Without the
    /// group the search applies and leaves 4. A target of 0 has no group, so the flag changes
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(1, ESameMonsterFlag.Same, "126")]
    [InlineData(1, ESameMonsterFlag.Different, "4")]
    [InlineData(0, ESameMonsterFlag.Different, "146")]
    public void Only_a_list_of_the_targets_own_group_passes_over_the_search(int target, ESameMonsterFlag flag, string listed) =>
        Assert.Equal(listed, Ids(new UserMonsterListHelper(target, flag).FilterUserMonsters("Ko", null)));

    [Fact]
    public void Stars_and_monsters_outside_the_box_are_left_out_and_an_unknown_species_stops_nothing()
    {
        (Monster(1).isStar, Monster(2).isInMonsterBox) = (true, false);
        // Species 404 has no master row. Its monster stays in the list, ahead of all names.
        User.UpdateUserMonster(Own(7, species: 404));
        Assert.Equal("74635", Ids(Sorted(SortType.Name)));
    }

    /// <summary>
    /// Unfiltered, the BP ties 6, 3 and 1 stay newest first in both directions. With a filter 3
    /// goes ahead of 6 and 1, and reversing turns the whole chain round, from 243615 to 516342.
    /// </summary>
    [Theory]
    [InlineData(SortType.Get, false, false, 0, "654321")]
    [InlineData(SortType.BP, false, false, 0, "246315")]
    [InlineData(SortType.BP, true, false, 0, "563142")]
    [InlineData(SortType.BP, false, true, 0, "243615")]
    [InlineData(SortType.BP, true, true, 0, "516342")]
    [InlineData(SortType.Rarity, false, false, 0, "325461")]
    [InlineData(SortType.Attack, false, false, 0, "412536")]
    [InlineData(SortType.Name, false, false, 0, "241635")]
    [InlineData(SortType.Recommend, false, false, 0, "162345")]
    [InlineData(SortType.Recommend, false, false, 2, "162543")]
    [InlineData(SortType.SameElement, false, false, 3, "316542")]
    public void Each_order_has_its_chain_of_tie_breaks(SortType key, bool isReverse, bool isFiltered, int target, string order)
    {
        (Monster(4).attack, Monster(1).nature, Monster(2).attackUnique) = (1, 1, 31);
        // The filter just tells the sorting that the list is filtered. It drops nobody, though no
        // monster is locked.
        var filter = isFiltered ? new MonsterFilter { FilterIsLock = true } : null;
        Assert.Equal(order, Ids(Sorted(key, isReverse, filter, target)));
    }

    /// <summary>
    /// The full order by BP is 246315. Four to a page gives 2463 and 15, and a page past the end is
    /// empty, not an error.
    /// </summary>
    [Theory]
    [InlineData(1, "2463")]
    [InlineData(2, "15")]
    [InlineData(3, "")]
    public void A_page_is_cut_after_all_have_been_sorted(int page, string listed)
    {
        var helper = new UserMonsterListHelper();
        var all = helper.FilterUserMonsters("", null);
        Assert.Equal(listed, Ids(helper.SortAndTakeUserMonsters(all, page, countPerPage: 4, SortType.BP, isReverse: false, filter: null)));
    }

    [Fact]
    public void Japanese_names_ascend_with_their_numbers_by_value()
    {
        User.UpdateUserLangType((int)LanguageType.Ja);
        // After ウミポ come the コガリ by number: 2, 三 as 3, Ⅳ as 4, and 10 last. Compared as text, 10
        // would come before 2.
        Assert.Equal("324516", Ids(Sorted(SortType.Name)));
    }

    [Fact]
    public void The_dialogs_switches_make_the_filter_that_the_server_is_told()
    {
        var dialog = new MonsterFilterContext();
        // Rarity5 is pressed twice and so is off again. Physical comes after Magic and replaces
        // it, as the two exclude each other.
        foreach (string pressed in "Rarity1 Rarity3 Rarity5 Rarity5 ElementWater ElementFire Magic Physical CT6 CT1".Split(' '))
            dialog.Invoke("Select" + pressed);
        dialog.Invoke("SelectResistanceBurn");
        dialog.Invoke("SelectResistancePoison");

        var filter = dialog.Filter;
        // The order is fixed and not that of the presses: CT6 was pressed first but is told
        // second. A group without a choice gives an empty text.
        Assert.Equal(
            ["1¬3", "2¬1", "1¬6", "16¬25", ""],
            [filter.GetRarity(), filter.GetElement(), filter.GetCT(), filter.GetResistance(), filter.GetLock()]);
        Assert.Equal((true, false), (dialog.PhysicalSelected, dialog.MagicSelected));

        dialog.Invoke("SelectReset");
        Assert.Equal((false, false), (dialog.Filter.IsFilteredByAny, dialog.Rarity1Selected));
    }

    [Fact]
    public void The_dialog_gives_back_every_choice_that_it_was_opened_with()
    {
        var decided = new MonsterFilter();
        // Each number differs from the others, so two choices that were swapped on the way would
        // show. Reflection brings in a new property without a change here.
        foreach (var (place, choice) in typeof(MonsterFilter).GetProperties().Where(choice => choice.CanWrite).Index())
            choice.SetValue(decided, choice.PropertyType == typeof(bool) ? true : 2 * (place + 1));

        var dialog = new TokenMonsterFilterContext();
        dialog.Configure(decided);
        Assert.Equal(decided, dialog.Filter);
    }

    [Fact]
    public void Every_choice_but_an_amount_makes_a_list_filtered() => Assert.All(
        typeof(MonsterFilter).GetProperties().Where(choice => choice.CanWrite),
        choice =>
        {
            // A new filter for each property, so that a choice which doesn't count can't hide
            // behind one that does.
            var filter = new MonsterFilter();
            choice.SetValue(filter, choice.PropertyType == typeof(bool) ? true : 1);
            Assert.Equal(!choice.Name.EndsWith("AmountNum"), filter.IsFilteredByAny);
        });

    /// <summary>
    /// The event admits rarities 3 and 4. No choice leaves both, 3 or 1 leaves 3, and 1 alone
    /// leaves nothing, which must give an empty list and not an unfiltered one.
    /// </summary>
    [Theory]
    [InlineData(RarityFlag.None, "23")]
    [InlineData(RarityFlag.Three | RarityFlag.One, "2")]
    [InlineData(RarityFlag.One, "")]
    public void An_arena_event_narrows_the_players_choice_even_to_nobody(RarityFlag chosen, string listed)
    {
        var source = new MonsterSource { Narrow = new EventArenaEventModel { rarity = "3,4" }.AppendMonsterFilterContext };
        var query = new ListQuery("", new() { FilterRarity = chosen }, (int)SortType.Get, IsReverse: true);
        Assert.Equal(listed, Ids(source.Prepare(query)()));
    }

    [Fact]
    public void The_skill_level_shortens_the_first_skill_alone_and_the_cap_fills_the_gauge()
    {
        Master.SetMonsterGrowInfos([new() { rarity = 4, maxLevel = 40 }]);
        // Both active skills of monster 3 are the same one with a cast time of 7. Level 3 takes
        // two off the first, giving 5, and leaves the second. Level 40 is the cap, so the row for
        // level 41 must not count as a next goal.
        Master.SetMonsterLevels([new() { level = 41, needExp = 100 }]);
        (Monster(3).skillLevel, Monster(3).level) = (3, 40);
        var detail = new QuestPartyEditMonsterDetailContext();
        detail.Setup(Monster(3));

        var skills = detail.Skills;
        Assert.Equal((5, 7, false), (skills.ActiveSkill_1_CastTime, skills.ActiveSkill_2_CastTime, skills.HasPassiveSkill));
        Assert.Equal((true, 0, 1f), (detail.Level.IsLevelMax, detail.Level.NextExp, detail.Level.ExpRate));
    }

    [Theory]
    [InlineData("", SortType.Get, "321")]
    [InlineData("", SortType.BP, "231")]
    [InlineData("", SortType.Rarity, "231")]
    [InlineData("locked", SortType.Get, "2")]
    [InlineData("magic", SortType.Get, "321")]
    [InlineData("cast in 4 or 6", SortType.Get, "2")]
    [InlineData("poison and stun", SortType.Get, "31")]
    public void Stars_are_listed_by_their_own_values_and_their_monsters_rarity_and_lock(string filter, SortType key, string listed)
    {
        Master.SetStars([new() { id = 1, beforeMonsterId = 1, skillId = 11 }, new() { id = 2, beforeMonsterId = 3, skillId = 1 }]);
        Monster(3).isLock = true;
        Monster(5).isInMonsterBox = false;
        // Stars 4 to 6 must drop out: one is deleted, one belongs to a monster outside the box,
        // and one to a monster that doesn't exist. Star 2 leads by BP with 3 + 3 against 5, and
        // the tie between 3 and 1 goes to the newer.
        User.SetUserStars(
        [
            new() { id = 1, starEvolutionMonsterId = 1, userMonsterId = 1, hpBuff = 5 },
            new() { id = 2, starEvolutionMonsterId = 2, userMonsterId = 3, hpBuff = 3, speedBuff = 3 },
            new() { id = 3, starEvolutionMonsterId = 1, userMonsterId = 6, attackBuff = 5 },
            new() { id = 4, starEvolutionMonsterId = 1, userMonsterId = 2, deleteFlag = 1 },
            new() { id = 5, starEvolutionMonsterId = 1, userMonsterId = 5 },
            new() { id = 6, starEvolutionMonsterId = 1, userMonsterId = 404 },
        ]);
        // The empty name has no entry and gets an empty filter.
        var query = new ListQuery("", Filters.GetValueOrDefault(filter, new()), (int)key, IsReverse: false);
        Assert.Equal(listed, Ids(new StarSource().Prepare(query)()));
    }

    [Theory]
    [InlineData(1, false, false, "quest")]
    [InlineData(1, true, false, "3")]
    [InlineData(2, false, false, "2")]
    [InlineData(2, false, true, "1")]
    [InlineData(3, true, false, "quest")]
    [InlineData(4, false, false, "arena")]
    [InlineData(5, false, false, "lock")]
    public void A_cell_gets_one_mark(int id, bool prefersPvp, bool prefersLowest, string mark)
    {
        // Monster 1 is in a quest, a ranked and an arena party, 2 in two ranked ones, 3 in a quest
        // party, 4 in an arena party and 5 in none. This sets the marks against each other.
        User.UpdateUserMonsterParties(
        [
            new() { partyType = MonsterPartyType.PvpAttack1, partyNumber = 2, userMonsterId1 = 2 },
            new() { partyType = MonsterPartyType.Quest, partyNumber = 4, userMonsterId1 = 1, userMonsterId5 = 3 },
            new() { partyType = MonsterPartyType.PvpAttack2, partyNumber = 3, userMonsterId1 = 1 },
            new() { partyType = MonsterPartyType.PvpDefense, partyNumber = 1, userMonsterId1 = 2 },
            new() { partyType = MonsterPartyType.EventArenaDefense, partyNumber = 1, userMonsterId1 = 4, userMonsterId2 = 1 },
        ]);
        // Everyone is locked, so the lock may appear only where no party mark does, as with
        // monster 5.
        Monster(id).isLock = true;
        var cell = new MonsterCellContext(new MonsterFacts(Monster(id)), SortType.Get);
        new PartyMarks { PrefersPvp = prefersPvp, PrefersLowestNumber = prefersLowest }.Mark(cell);

        (bool IsSet, string Name)[] marks =
        [
            (cell.IsInQuestParty, "quest"), (cell.IsInPvpPartyOne, "1"), (cell.IsInPvpPartyTwo, "2"), (cell.IsInPvpPartyThree, "3"),
            (cell.IsInArenaParty, "arena"), (cell.IsLocked, "lock"),
        ];
        Assert.Equal(mark, Assert.Single(marks, candidate => candidate.IsSet).Name);
    }

    static List<MonsterFacts> Sorted(SortType key, bool isReverse = false, MonsterFilter? filter = null, int target = 0)
    {
        var helper = new UserMonsterListHelper(target);
        return helper.SortUserMonsters(helper.FilterUserMonsters("", null), key, isReverse, filter);
    }

    /// <summary>
    /// Keeps the order of the list. Ids have to stay below 10, or the digits would run together.
    /// </summary>
    static string Ids(IEnumerable<OwnedFacts> listed) => string.Concat(listed.Select(row => row.Id));
}
