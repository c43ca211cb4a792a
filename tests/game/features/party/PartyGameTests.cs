/*
 * Plays the party screens, and the start of quests from them, in a running game. Tests act through
 * tap scripts and then read the server's own records, mostly through StoredParty, so that a change
 * which only shows on the screen does not pass. Whatever a test compares with later, such as a
 * party or the stamina, it reads before the first tap.
 */
using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The party screens against the local server: what it has stored afterwards.</summary>
[Trait("Pace", "Slow")]
public sealed class PartyGameTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public PartyGameTests() => game.GoHome();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_star_stays_through_a_save_only_while_its_monster_keeps_its_place()
    {
        var before = StoredParty(2);
        game.Do("tap Party", "tap Party2", "tap Edit", "wait for Cell", "tap 2nd Place", "tap Remove", "tap Save", "wait for Edit");
        var saved = StoredParty(2);
        // Makes sure that the first place wore a star at all; without one the next comparison
        // would prove nothing.
        Assert.NotEqual(0ul, before.equippedUserStarEvolutionMonsterId1);
        Assert.Equal((0ul, before.equippedUserStarEvolutionMonsterId1), (saved.userMonsterId2, saved.equippedUserStarEvolutionMonsterId1));

        // The first monster moves to the place emptied above. It is still in the party but has
        // left its place, so its star is taken off, and this save asks for a Yes first.
        game.Do("tap Edit", "wait 1s", "drag 1st Place to 2nd Place", "tap Save", "tap Yes", "wait for Edit");
        saved = StoredParty(2);
        Assert.Equal((0ul, before.userMonsterId1), (saved.userMonsterId1, saved.userMonsterId2));
        Assert.All(saved.equippedUserStarEvolutionMonsterIds, star => Assert.Equal(0ul, star));
    }

    [Fact]
    public void Hidden_stars_are_not_shown_on_the_places_either()
    {
        // The star must be seen once before the setting changes, or its absence afterwards would
        // prove nothing.
        game.Do("tap Party", "tap Party2", "see WornStar", "tap Back", "wait for Quest");
        Master.SetOperationConfigs([new() { key = "HIDE_STAR", value = "True" }]);
        game.Do("tap Party", "tap Party2", "wait 1s", "don't see WornStar", "don't see Stars", "can't tap 1st Place", "tap Edit");
    }

    [Fact]
    public void A_drop_swaps_only_nearer_than_30_to_another_place()
    {
        // Neighbours stand 168 apart.
        var before = StoredParty(1);
        // The first drag ends exactly 30 away from place 2 and does nothing. The second ends 29
        // away from place 4 and swaps it with place 3.
        game.Do("tap Party", "tap Edit", "wait 1s", "drag 1st Place by 168 30", "drag 3rd Place by 168 29", "tap Save", "wait for Edit");

        var saved = StoredParty(1);
        Assert.Equal((before.userMonsterId1, before.userMonsterId4), (saved.userMonsterId1, saved.userMonsterId3));
    }

    [Fact]
    public void A_ring_fills_on_the_held_cell_alone_and_goes_when_the_finger_scrolls()
    {
        game.Do("tap Party", "tap Edit", "wait for Cell", "wait 1s");
        var pointer = Stage.Service<Pointer>();
        SceneObject[] rings =
            [.. Scenes.Roots.SelectMany(root => root.AllInChildren<UILongPressRing>()).Select(ring => ring.Object)];
        // Of all the rings, one inside a ScrollView belongs to a cell of the list and not to a
        // place of the party.
        var cell = rings.First(ring => ring.GetInParents<ScrollView>() is not null).Parent!;

        pointer.Press(cell.CanvasRect.Center);
        game.Steps(8);
        Assert.Same(cell, Assert.Single(rings, ring => ring.IsActive).Parent);

        // The finger stays down and only moves, so it is the scrolling that ends the ring, not a
        // release.
        pointer.Move(cell.CanvasRect.Center + new Vector2(0, -100));
        game.Steps(2);
        Assert.DoesNotContain(rings, ring => ring.IsActive);
    }

    [Theory]
    [InlineData(2, 3)]
    [InlineData(3, 4)]
    public void Just_enough_stamina_starts_a_quest_in_its_bonus_hour_and_after_it(int hour, int cost)
    {
        // Skips to the given full hour of the next UTC day, so hour 2 means 02:00 tomorrow. The
        // skip is therefore always forward, whatever the time is now.
        game.Skip(Time.UtcNow.Date.AddHours(24 + hour) - Time.UtcNow);
        game.Server.Player.SetStamina(cost);
        game.Do("restart");
        game.GoHome();
        game.Do("tap Quest", "tap Event", "wait for NextPage", "tap NextPage until it is gone");
        game.Do("tap 1st Dungeon", "tap 1st QuestCell", "tap ChooseParty", "wait for Edit");
        game.Do("tap Start", "see \"Ready to go|準備はいい\"", "tap Yes", "wait for Skip");

        // Stamina was set to just the expected cost, so zero shows that this very price was taken.
        Assert.Equal(0, game.Server.Player.User.energy);
    }

    [Fact]
    public void A_start_whose_answer_is_cut_off_is_paid_once_and_takes_the_chosen_party()
    {
        int stamina = game.Server.Player.User.energy;
        // Party 2 is chosen, then the page is left and opened again, so the choice has to outlast
        // the page.
        game.Do("tap Quest", "tap 1st Dungeon", "tap 1st QuestCell", "tap ChooseParty", "tap Party2", "tap Back", "tap ChooseParty");
        // The request reaches the server but its answer is lost, so the game may have to ask
        // again; that question is answered only if it appears.
        game.Do("fail /quest/startQuest with cut", "tap Start", "tap Yes", "wait 2s", "tap Yes if there", "wait for Skip");

        Assert.Equal(stamina - Quest.SelectedQuestNeedEnergy, game.Server.Player.User.energy);
        Assert.Equal(StoredParty(2).id, Quest.CurrentUserQuestProgress.userMonsterPartyId);
    }

    [Fact]
    public void The_server_lists_a_filtered_page_as_the_game_does()
    {
        var (helper, filter) = (new UserMonsterListHelper(), new MonsterFilter { FilterElement = ElementFlag.Fire | ElementFlag.Water });
        var page = helper.SortUserMonsters(helper.FilterUserMonsters("", filter), SortType.Get, isReverse: true, filter);
        var check = GlobalCoroutine.StartWithHandle(helper.Check(page, pageNum: 1, SortType.Get, isReverse: true, filter));
        game.WaitUntil("the comparison", () => check.IsDone);

        // Shows that entries were compared at all. Without it, the check for differences below
        // would also pass on an empty log.
        Assert.Contains(game.Logged, entry => entry.Message.Contains(" / id: ", StringComparison.Ordinal));
        Assert.DoesNotContain(game.Logged, entry => entry.Message.Contains(" != ", StringComparison.Ordinal));
    }

    /// <summary>
    /// The type is needed as well, because the numbers repeat from one type to the next. Single
    /// throws if there is no such party or more than one.
    /// </summary>
    UserMonsterPartyModel StoredParty(int number) =>
        game.Server.Player.Parties.Single(party => party.partyType == MonsterPartyType.Quest && party.partyNumber == number);
}
