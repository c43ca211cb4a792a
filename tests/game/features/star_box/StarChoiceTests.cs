/*
 * Checks choosing, equipping, filtering and giving up stars. The static import makes Master and
 * User the shared caches, which the constructor fills with three stars before each case. Most of
 * the weight lies on the equip draft: a slot or a star may be tapped first, the draft keeps that
 * choice, and a fitting second tap completes the pair. Its state is read back through the equipped
 * ids, the highlighted slots and the filter of offered stars.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>Stars a and b have a cast time of 4, and c has 7. The slots take 4, 4, 7, 3 and nothing; b hangs in the second.</summary>
public sealed class StarChoiceTests : BoxTest
{
    readonly StarFacts[] stars;

    public StarChoiceTests()
    {
        Master.SetStars([new() { id = 1, skillId = 1 }, new() { id = 2, skillId = 1 }, new() { id = 3, skillId = 2 }]);
        // Star, monster and letter share one numbering: index 0 is id 1 and the letter a.
        stars = [.. Enumerable.Range(1, 3).Select(id => new StarFacts(new() { id = (ulong)id, starEvolutionMonsterId = id }, Monster(id)))];
    }

    [Theory]
    [InlineData(false, "321")]
    [InlineData(true, "123")]
    public void Stars_can_be_listed_either_way_round(bool isReverse, string order) => Assert.Equal(
        order, string.Concat(new UserStarListHelper().SortUserStars(stars, SortType.Get, isReverse, filter: null).Select(star => star.Id)));

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Before_a_monster_becomes_a_star_its_player_hears_who_can_carry_it_and_of_a_leader_lost(ulong leaderId, bool isLeader)
    {
        User.LeaderId = leaderId;
        Master.SetSkillLevels([new() { level = 1 }]);
        User.UpdateUserMonsters(
        [
            new() { id = 7, monsterId = 1, isInMonsterBox = true, isStar = true },
            new() { id = 8, monsterId = 1, isInMonsterBox = false },
        ]);
        string told = new StarEvolutionOffer(new(), new() { skillId = 1 }).ConsequenceFor(Monster(1));
        Assert.Contains(Texts.Format("STAR_CARRIERS", 2), told);
        Assert.Equal(isLeader, told.Contains(Monster(1).Species.GetName()));
    }

    /// <summary>
    /// Digits tap slots and letters tap stars. With a slot chosen, only stars of its cast time are
    /// offered, without those hanging elsewhere: slot 0 offers a but not b. A wrong partner leaves
    /// the choice as it was, while another slot or star of the same kind as the first tap replaces
    /// it. A second tap on a filled slot empties it, and on an empty one drops the choice. In b0
    /// the star moves, so its old slot ends up empty.
    /// </summary>
    [Theory]
    [InlineData("0", "-b---", "0", "a")]
    [InlineData("1", "-b---", "1", "ab")]
    [InlineData("02", "-b---", "2", "c")]
    [InlineData("4", "-b---", "4", "")]
    [InlineData("00", "-b---", "", "abc")]
    [InlineData("11", "-----", "", "abc")]
    [InlineData("1a", "-a---", "", "abc")]
    [InlineData("0c", "-b---", "0", "a")]
    [InlineData("a", "-b---", "01", "abc")]
    [InlineData("aa", "-b---", "", "abc")]
    [InlineData("ac", "-b---", "2", "abc")]
    [InlineData("a2", "-b---", "01", "abc")]
    [InlineData("a0c2", "abc--", "", "abc")]
    [InlineData("b0", "b----", "", "abc")]
    [InlineData("b1", "-b---", "", "abc")]
    public void A_slot_and_a_star_of_one_cast_time_are_paired_in_either_order(string taps, string equipped, string lit, string offered)
    {
        var draft = new StarEquipDraft([4, 4, 7, 3, 0], [0, 2, 0, 0, 0]);
        foreach (char tap in taps) _ = char.IsDigit(tap) ? draft.TapSlot(tap - '0') : draft.TapStar(stars[tap - 'a']);

        Assert.Equal(equipped, string.Concat(draft.EquippedStarIds.Select(Letter)));
        Assert.Equal(lit, string.Concat(Enumerable.Range(0, PartyLineup.MonsterNumber).Where(draft.IsHighlighted)));
        Assert.Equal(offered, string.Concat(stars.Where(draft.Offered()).Select(star => Letter(star.Id))));

        // Id 0 means an empty slot and is written as a dash.
        static char Letter(ulong id) => "-abc"[(int)id];
    }

    [Fact]
    public void A_star_may_go_back_to_the_slot_that_it_came_with_though_the_charge_has_changed()
    {
        // Star a has a cast time of 4 but hangs in a slot that now takes 7.
        var draft = new StarEquipDraft([7, 4, 4, 0, 0], [1, 0, 0, 0, 0]);
        draft.TapSlot(0);
        // The first tap chooses the slot and this one takes the star off.
        draft.TapSlot(0);
        Assert.Equal(0ul, draft.EquippedStarIds[0]);

        draft.TapSlot(0);
        // Star c fits the charge of 7, and a is let through only because it came with this slot; b
        // has the same cast time as a and is refused.
        Assert.Equal([true, false, true], stars.Select(draft.Offered()));
        Assert.True(draft.TapStar(stars[0]));
        Assert.Equal(1ul, draft.EquippedStarIds[0]);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(9, false)]
    public void The_filter_for_one_turn_passes_no_longer_charge(int turns, bool passes)
    {
        // This changes the cached skill itself, so the star is built afterwards.
        Master.GetSkill(2)!.castTime = turns;
        var star = new StarFacts(new() { id = 3, starEvolutionMonsterId = 3 }, Monster(3));
        Assert.Equal(passes, star.Passes("", new() { FilterCt = CTFlag.One }));
    }

    /// <summary>
    /// Turning back costs 500. With 200 free gems the paid share is 300, even though only 299 are
    /// there and the total falls one short. A share of zero gets no row, so 900 free gems leave the
    /// paid ones unmentioned.
    /// </summary>
    [Theory]
    [InlineData(0, 500, true, "Sparkling 500")]
    [InlineData(200, 299, false, "Ordinary 200, Sparkling 300")]
    [InlineData(900, 40, true, "Ordinary 500")]
    public void Turning_back_takes_the_free_gems_first(int free, int paid, bool isEnough, string shares)
    {
        var gems = new GemModel { freeGemCount = free, paidAndroidGemCount = paid };
        Assert.Equal(isEnough, new StarRevertContext(Monster(1), gems).IsRevertEnable);
        var question = new StarRevertConfirmContext(stars[0].Star, gems);
        Assert.Equal(shares, string.Join(", ", question.NeedItems.Select(row => $"{row.Label} {row.NeedNum}")));
    }
}
