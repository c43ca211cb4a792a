/*
 * Plays the client through scripted steps while the same account is changed from outside, and
 * checks what the client then shows, asks or refuses. A typical test brings up a page or question
 * with game.Do, makes the change with a request from the second client or directly on
 * game.Server.Player, and plays on. That order matters: the client must hold the old state before
 * the change, or there is nothing to catch. Results are read on the server's side through
 * game.Server.Player, from the client's own records through User, or from open windows through
 * Eyes.Models. The private helpers at the end make the recurring changes, and several of them act
 * on the player's last monster.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The account is open on another device as well, which changes what this one shows.</summary>
[Trait("Pace", "Slow")]
public sealed class OtherDeviceTests : IDisposable
{
    // With the latest monster, it takes eight.
    const string ChooseForATrade =
        "tap Exchange, tap NormalTab, tap 1st Offer, wait for Material, tap Sort, tap #SORT_NEW, wait 1s, tap 1st Material, "
        + "tap 4th Material, tap 5th Material, tap 6th Material, tap 7th Material, tap 8th Material, tap 9th Material, tap 10th Material";

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so a case starts with its own
    /// game and leaves no parties, items or gold behind for the next.
    /// </summary>
    readonly TestGame game = TestGame.Start(Account.Veteran);
    readonly PlainClient other;

    /// <summary>
    /// The second client is opened from the running game, so the game has to be started and at home
    /// first.
    /// </summary>
    public OtherDeviceTests()
    {
        game.GoHome();
        other = game.OpenOtherDevice();
    }

    /// <summary>
    /// Runs after each case, passed or failed. The second client goes first because it was opened
    /// from the game that is closed after it.
    /// </summary>
    public void Dispose()
    {
        other.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// A way is cut at comma and space into single steps, so no step may itself contain that pair
    /// of characters.
    /// </summary>
    [Theory]
    [InlineData(MonsterPartyType.Quest, "tap Quest, tap 1st Dungeon, tap 1st QuestCell, tap ChooseParty, tap Start")]
    [InlineData(MonsterPartyType.Quest, "tap Quest, tap 1st Dungeon, tap 1st QuestCell, tap ChooseParty, tap Repeat")]
    [InlineData(MonsterPartyType.PvpAttack1, "tap RatedBattle, tap Start")]
    [InlineData(MonsterPartyType.EventArenaAttack1, "tap EventArena, wait for Stage, wait 1s, tap Held if there, tap Battle, tap Start")]
    [InlineData(MonsterPartyType.EventArenaAttack1, "tap EventArena, wait for Stage, wait 1s, tap Held if there, tap Battle, tap Auto")]
    public void Nobody_sets_out_unawares_with_a_party_that_has_changed(MonsterPartyType type, string way)
    {
        // Two of the party types need preparation before their way can be walked: rated battles
        // are entered from the lobby, and the arena needs a party formed.
        if (type == MonsterPartyType.PvpAttack1) game.EnterLobby();
        if (type == MonsterPartyType.EventArenaAttack1) game.Do("form an arena party");
        game.Do(way.Split(", "));
        game.Do("see Yes");
        // The party changes while the question is already on the screen, so a Yes now would agree
        // to a party that the player has not seen.
        var changed = TurnRound(type);

        // The first Yes must not start the battle but bring a second question. No declines that
        // one.
        game.Do("tap Yes", "wait 1s", "see \"changed on another device\"", "tap No", "wait 1s");
        // User holds the client's own records: even after a No, they must have taken over the
        // party as the server returned it.
        Assert.Equal(changed.userMonsterIds, User.GetUserMonsterPartyByType(type)!.userMonsterIds);
    }

    [Fact]
    public void A_party_that_was_formed_elsewhere_is_replaced_only_on_a_yes()
    {
        // Taking somebody out leaves an unsaved edit, which the party saved elsewhere then runs
        // into.
        game.Do("tap Party", "tap Edit", "wait for Cell", "tap 3rd Place", "tap Remove");
        var changed = TurnRound(MonsterPartyType.Quest);
        game.Do("tap Save", "wait 1s", "see \"changed on another device\"", "tap No", "wait 1s");
        Assert.Equal(changed.userMonsterIds, Stored().userMonsterIds);

        // With A B C D E at the start, the edit here makes A B 0 D E, while TurnRound stores E D C
        // 0 A. After the Yes, place 3 is therefore empty, and place 1 holds A, who stood fifth in
        // the changed party.
        game.Do("tap Save", "tap Yes", "wait for Edit");
        Assert.Equal(0ul, Stored().userMonsterId3);
        Assert.Equal(changed.userMonsterId5, Stored().userMonsterId1);
    }

    [Theory]
    [InlineData("Edit")]
    [InlineData("Stars")]
    public void A_window_in_which_nothing_was_chosen_yet_shows_the_party_as_it_is_now(string window)
    {
        // The window is merely opened. With no choice of the player's to protect, it may follow
        // the change without asking.
        game.Do("tap Party", $"tap {window}", "wait 1s");
        TurnRound(MonsterPartyType.Quest);
        // The page is noted after the time skip and the pointer's move, when it should have caught
        // up. Leaving and opening the window again builds a fresh page to compare with, so a page
        // that had kept the old party would differ.
        game.Do("skip 6m", "point at 5 5", "wait 2s", "note the page", "tap Back", "wait 1s");
        game.Do($"tap {window}", "wait 1s", "the page is as noted");
    }

    [Fact]
    public void Who_has_evolved_elsewhere_is_offered_the_stars_that_fit_now()
    {
        game.Server.Player.Give("Monster:2"); // The charge of its next form is another.
        // Alone in the party, the new monster stands in the 1st Slot. It is also the player's last
        // monster, the one that Evolve changes, so the slot on the screen and the change elsewhere
        // concern the same one.
        SaveMatchParty(1, game.Server.Player.Monsters.Last().id, type: MonsterPartyType.Quest);
        // Monster and party were both made outside this client, which loads them by starting anew.
        game.Restart();
        game.GoHome();
        game.Do("tap Party", "tap Stars", "tap 1st Slot", "wait 1s");
        Evolve();
        game.Do("skip 6m", "point at 5 5", "wait 2s", "note the page", "tap Back", "wait 1s");
        game.Do("tap Stars", "tap 1st Slot", "wait 1s", "the page is as noted");
    }

    [Fact]
    public void A_star_is_hung_beside_nobody_but_whom_the_player_has_seen()
    {
        // Here a star has been chosen but not saved, so the window holds something that no longer
        // fits once the party is turned round.
        game.Do("tap Party", "tap Stars", "tap 1st Slot", "tap Star");
        var changed = TurnRound(MonsterPartyType.Quest);
        // This message offers an OK and no choice, unlike the party editor's question: the star
        // was meant for a line-up that is gone, so Save is closed as well.
        game.Do("tap Save", "wait 1s", "see \"changed on another device\"", "tap #OK", "can't tap Save");
        Assert.Equal(changed.userMonsterIds, Stored().userMonsterIds);
        // TurnRound stores the party without stars, so a star that had been saved after all would
        // show up here.
        Assert.Equal(changed.equippedUserStarEvolutionMonsterIds, Stored().equippedUserStarEvolutionMonsterIds);
    }

    [Fact]
    public void Who_has_joined_a_sister_party_elsewhere_keeps_this_one_from_being_saved_only_once()
    {
        // Match party 1 gets Monsters[1], party 2 gets Monsters[2] and party 3 gets Monsters[3],
        // so the three sister parties start without a shared member.
        foreach (int number in new[] { 1, 2, 3 }) SaveMatchParty(number, game.Server.Player.Monsters[number].id);
        game.EnterLobby();
        game.Do("tap RatedBattle", "tap Edit", "wait for Cell", "tap Recommend", "wait 1s");
        ulong before = Stored(MonsterPartyType.PvpAttack1).userMonsterId1;
        // Picks somebody whom Recommend has just put into the open editor and who was not in the
        // stored party. Saving that monster into party 2 makes the unsaved line-up here clash with
        // a sister party.
        ulong joining = Eyes.Models.OfType<PartyEditContext>().Single().Members.First(member => member.id != before).id;
        SaveMatchParty(2, joining);

        // The first Save is turned down and the window corrects itself. The second must go through
        // without any further step by the player.
        game.Do("tap Save", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "tap Save", "wait for Start");
        Assert.DoesNotContain(joining, Stored(MonsterPartyType.PvpAttack1).userMonsterIds);
    }

    [Fact]
    public void A_star_that_a_sister_party_has_taken_elsewhere_is_off_this_one()
    {
        game.EnterLobby();
        game.Do("tap RatedBattle", "tap Stars", "tap 1st Star", "tap 1st Slot", "wait 1s");
        var window = Eyes.Models.OfType<StarEquipContext>().Single();
        // The slot's cast time is noted because the star must go elsewhere to a monster with the
        // same one.
        int castTime = window.StarEquipSlots[0].EquipCastTime;
        var members = game.Server.Player.Parties.SelectMany(party => party.userMonsterIds);
        // The carrier stands in no party yet, so the star alone is in dispute between the two
        // parties, not a monster as in the test before.
        var carrier = game.Server.Player.Monsters.First(
            monster => !members.Contains(monster.id) && monster.Species.GetStarCastTime() == castTime);
        // The cell whose ShowFlag is set gives the id of the star chosen here, and party 2 is
        // saved with that very star.
        SaveMatchParty(2, carrier.id, window.List.Cells.First(cell => cell.ShowFlag).UserStarId);

        // With the star taken off again, the window has nothing left to save.
        game.Do("tap Save", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "can't tap Save");
    }

    [Theory]
    [InlineData("tap Start")]
    [InlineData("tap Repeat")]
    public void A_quest_that_is_fought_elsewhere_ends_only_on_a_yes(string start)
    {
        var begin = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = QuestParties.Find(1)!.id };
        // The battle is begun by the second client before this one sets out, so the server already
        // has a quest under way.
        other.Post<QuestStartQuestResponse>("/quest/startQuest", begin);

        game.Do("tap Quest", "tap 1st Dungeon", "tap 1st QuestCell", "tap ChooseParty", start, "tap Yes");
        // No must leave the other battle running and lead back to the party page, where Start can
        // be tapped again.
        game.Do("see #END_BATTLE_ELSEWHERE", "picture battle-elsewhere", "tap No", "wait 1s", "see Start");
        Assert.True(IsStillFought());
        // The first Yes agrees to set out, the second to ending the battle elsewhere.
        game.Do(start, "tap Yes", "tap Yes", "wait 5s");
        Assert.False(IsStillFought());

        // Asks the server anew at each call, so the two assertions see the state after the No and
        // the state after the Yes.
        bool IsStillFought() => other.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").isExists;
    }

    [Theory]
    [InlineData(MonsterPartyType.Quest, "tap Quest, tap 1st Dungeon, tap 1st QuestCell, tap ChooseParty, tap Repeat, tap Yes, wait for \"Wave 1\"", "ChooseParty")]
    [InlineData(MonsterPartyType.EventArenaAttack1, "tap EventArena, wait for Stage, wait 1s, tap Held if there, tap Battle, tap Auto, tap Yes, tap Yes if there, wait for #DUEL_VERSUS", "Stage")]
    public void Repeat_ends_when_its_party_has_changed_elsewhere(MonsterPartyType type, string way, string end)
    {
        if (type != MonsterPartyType.Quest) game.Do("form an arena party");
        game.Do(way.Split(", "));
        // Both ways end by waiting for the battle to show, so the change falls into a repeat that
        // is already running.
        TurnRound(type);
        // The battle under way may still be fought to its end, hence the long wait. The repeat
        // then stops with a reason and still shows its results.
        game.Do("wait 5m for #AUTOPLAY_PARTY_CHANGED", "tap #OK", "see #AUTOPLAYRESULT_TITLE", "tap Close", $"wait for {end}");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Repeat_drinks_no_potion_unasked(bool isFilledElsewhere)
    {
        // There are two grounds for leaving the potion alone: a quest is being fought elsewhere
        // and must be asked about first, or the stamina was filled elsewhere and nothing is
        // needed.
        if (!isFilledElsewhere)
        {
            var begin = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = QuestParties.Find(1)!.id };
            other.Post<QuestStartQuestResponse>("/quest/startQuest", begin);
        }

        // Without stamina, Repeat has to offer a drink. Items 1 and 3 are both stocked, so that
        // the other device can drink item 3 while the count of item 1 tells what was drunk here.
        game.Do("set stamina 0", "set \"Item:1 5\"", "set \"Item:3 5\"");
        game.Restart();
        game.GoHome();
        game.Do("tap Quest", "tap 1st Dungeon", "tap 1st QuestCell", "tap ChooseParty", "tap Repeat", "tap More");
        // Drunk after the offer is on the screen, so the client still believes the stamina to be 0
        // when Yes is tapped.
        if (isFilledElsewhere) other.Post<ItemConsumeResponse>("/item/consume", new ItemConsumeRequest { itemId = 3, amount = 1 });

        game.Do("tap Yes");
        if (isFilledElsewhere) game.Do("wait for \"Wave 1\"");
        else game.Do("see #END_BATTLE_ELSEWHERE", "tap No", "wait 1s", "see Start");
        // Still 5 in both cases: once because the battle could start without a drink, once because
        // the player said No to ending the other battle.
        Assert.Equal(5, game.Server.Player.Count("Item:1"));
        // After the No, the player can still go through with it, but has to agree twice.
        if (!isFilledElsewhere) game.Do("tap Repeat", "tap More", "tap Yes", "tap Yes", "wait for \"Wave 1\"");
    }

    [Fact]
    public void A_defence_that_was_formed_elsewhere_outlives_the_end_of_its_link_here()
    {
        game.Do("tap PvP", "wait for NextPage", "tap NextPage until it is gone", "wait 1s", "tap Held if there", "tap RatedBattle", "tap Defense");
        var party = new UserMonsterPartyModel { partyType = MonsterPartyType.PvpDefense, partyNumber = 1, formationId = 1 };
        // A single monster and four empty places, a line-up that is easy to tell from others.
        party.PlaceMonsters([game.Server.Player.Monsters[0].id, 0, 0, 0, 0]);
        other.Post<MonsterPartySaveResponse>("/monsterParty/save", party);

        // The defence was saved after this page had been opened. Tapping Copy must neither ask to
        // copy nor touch what was saved.
        game.Do("tap Copy", "wait 1s", "don't see #PVP_PARTY_COPY_CONFIRM");
        // Single also fails if a second defence had been stored beside the first.
        Assert.Equal(party.userMonsterIds, game.Server.Player.Parties.Single(saved => saved.partyType == MonsterPartyType.PvpDefense).userMonsterIds);
    }

    [Fact]
    public void Parties_that_were_formed_elsewhere_give_way_to_a_link_only_on_another_yes()
    {
        game.EnterLobby();
        game.Do("tap RatedBattle", "wait for PartyCard", "tap Attack2", "wait 1s", "tap Copy");
        // Saved while the question about copying is open, so the player's Yes was asked for
        // without mention of this party.
        SaveMatchParty(1, game.Server.Player.Monsters[0].id, type: MonsterPartyType.PvpAttack2);
        game.Do("tap Yes", "wait 1s", "see \"changed on another device\"", "tap No", "wait 1s");
        // After the No to the second question, the server must still have the party, which shows
        // that the link did not replace it.
        Assert.Contains(game.Server.Player.Parties, party => party.partyType == MonsterPartyType.PvpAttack2);
    }

    [Fact]
    public void The_trees_egg_that_has_hatched_elsewhere_brings_nobody_here()
    {
        var eggs = other.Post<TownGetInfoResponse>("/town/getInfo").userEggs;
        // Of all the eggs the server lists, those of type HATCH_NORMAL are reported as hatched,
        // while this client still shows them as they were.
        int[] laid = [.. eggs.Where(egg => egg.eggType == UserEggType.HATCH_NORMAL).Select(egg => (int)egg.id)];
        other.Post<WorldTreeUpdateStatusResponse>("/worldTree/updateStatus", new WorldTreeUpdateStatusRequest { hatchedUserEggIds = laid });
        // The tree is tapped by its place on the screen. The message must come instead of the
        // banner that announces a hatching.
        game.Do("tap at 518 432", "wait for #SYSTEM_MESSAGE46", "tap #OK", "don't see #HATCH_BANNER");
    }

    [Fact]
    public void An_egg_of_the_field_that_has_hatched_elsewhere_is_gone_when_the_player_is_back()
    {
        game.Server.Player.LayEgg("Monster:139", 4);
        game.Restart();
        game.GoHome();
        // The client is already at home when the time is skipped, so the egg hatches elsewhere
        // while this player is away.
        game.Skip(TimeSpan.FromMinutes(1));
        // Takes every egg regardless of its type, so the one laid above is among them.
        int[] laid = [.. other.Post<TownGetInfoResponse>("/town/getInfo").userEggs.Select(egg => (int)egg.id)];
        other.Post<WorldTreeUpdateStatusResponse>("/worldTree/updateStatus", new WorldTreeUpdateStatusRequest { hatchedUserEggIds = laid });
        // Moving the pointer marks the player's return. The tap then goes to a place in the field,
        // and the home page with its Quest button must still be there afterwards.
        game.Do("point at 228 600", "wait 1s", "tap at 228 432", "wait 3s", "see Quest");
    }

    [Fact]
    public void An_account_that_was_deleted_elsewhere_is_not_only_called_lost()
    {
        // The client still counts as signed in, so opening the missions is the step that runs into
        // the missing account.
        other.Delete("/user/delete");
        game.Do("tap Missions", "see \"if you have deleted your account on another device\"");
    }

    [Fact]
    public void Who_was_fed_to_another_leaves_the_choice_of_materials()
    {
        game.Do("tap MonsterBox", "tap Sort", "tap #SORT_LEVEL_DESCEND", "tap Cell beside \"29\"", "tap Grow");
        game.Do("wait for Material", "tap 1st Material", "tap 2nd Material");
        // An array taken before the feeding, so the loop and the choice of the strongest eater go
        // by the levels of that moment, even while the server's list shrinks.
        var monsters = game.Server.Player.Monsters;
        // Everybody below level 29 is offered as food to cover the two materials chosen here.
        // Those whom the server refuses stay, since FeedTo swallows the refusal.
        foreach (var monster in monsters.Where(monster => monster.level < 29)) FeedTo(monsters.MaxBy(row => row.level)!, monster);

        game.Do("tap Feed", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "picture grow");
        // Both sides are sorted by id, so the client's records must name the same monsters as the
        // server, whatever their order.
        Assert.Equal(game.Server.Player.Monsters.Select(monster => monster.id).Order(), User.GetUserMonsters().Select(monster => monster.id).Order());
        game.Do("can't tap Feed");
    }

    [Fact]
    public void Who_has_evolved_already_is_shown_as_they_are_now()
    {
        GetWhoCanEvolve();
        game.Do("tap MonsterBox", "tap 1st Cell", "tap Evolution", "wait 1s");
        // Evolves the monster whose page is open here, which still offers the old evolution.
        string evolved = Evolve();

        game.Do("tap Evolve", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", $"see \"{evolved}\"");
        // Going on to Grow shows that the page works for the new form and does not merely print
        // its name.
        game.Do("tap Grow", "wait for FirstTab");
    }

    [Fact]
    public void Who_can_no_longer_pay_for_an_evolution_is_not_warned_of_it_either()
    {
        var player = game.Server.Player;
        // The gifts go straight to the server, so the client learns of them by the restart that
        // follows.
        foreach (string thing in (string[])["EvolutionItem:9 9", "Monster:136", "Monster:147"]) player.Give(thing);
        game.Restart();
        game.GoHome();
        game.Do("tap MonsterBox", "tap Cell", "tap Evolution", "tap Evolve", "tap Yes", "wait for #EVOLUTION_WARNING_TEXT");
        // Lowers the gold on the server alone. The warning on the screen still rests on the old
        // amount until the client catches up.
        player.Set("Gold 5");

        game.Do("skip 6m", "point at 375 20", "wait 3s", "don't see #EVOLUTION_ASK", "don't see #EVOLUTION_WARNING_TEXT");
    }

    [Fact]
    public void Who_was_fed_to_another_gets_no_item_any_more()
    {
        game.Do("tap MonsterBox", "tap Sort", "tap #SORT_NEW", "tap 6th Cell", "tap Items", "tap 1st Use", "see #YES");
        // The cell was chosen by its position, so the open page has to tell which monster it was.
        ulong id = Eyes.Models.OfType<MonsterDetailContext>().Single().UserMonsterId;
        var monsters = game.Server.Player.Monsters;
        // FeedTo hides a refusal, but it would not go unnoticed: the question would then still be
        // open in the last step.
        FeedTo(monsters.First(row => row.id != id), monsters.Single(row => row.id == id));
        game.Do("skip 6m", "point at 375 20", "wait 3s", "don't see #YES");
    }

    [Fact]
    public void What_was_spent_elsewhere_has_left_the_header_after_an_item()
    {
        game.Do("tap MonsterBox", "tap 2nd Cell");
        game.Server.Player.Set("Gold 5");
        game.Do("tap Items", "tap 1st Use", "tap #YES", "tap #OK", "wait for OK");
        // No time is skipped in this test, so using the item must itself bring the header up to
        // date with the gold set on the server.
        Assert.Equal(5, SystemManager.Instance.Header.Gold);
    }

    [Fact]
    public void Who_has_evolved_is_fed_for_no_other_price_than_was_shown()
    {
        GetWhoCanEvolve();
        game.Do("tap MonsterBox", "tap 1st Cell", "tap Grow", "wait for Material", "tap 1st Material", "see \"40\"");
        string evolved = Evolve();
        // Read after Evolve, so that whatever the evolution cost is not mistaken for the price of
        // the feeding.
        int gold = game.Server.Player.Count("Gold");

        // The price on the screen was 40 and is 80 for the new form. The first Yes was given to 40
        // and must not be charged at either price.
        game.Do("expect a refusal", "tap Feed", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", $"see \"{evolved}\"", "see \"80\"");
        Assert.Equal(gold, game.Server.Player.Count("Gold"));
        game.Do("tap Feed", "tap Yes", "wait for OK");
        Assert.Equal(gold - 80, game.Server.Player.Count("Gold"));
    }

    [Fact]
    public void Who_has_evolved_since_being_chosen_is_fed_to_nobody_unasked()
    {
        GetWhoCanEvolve();
        // Sorting the materials by newest puts the monster just given first, the same one that
        // Evolve changes further down.
        game.Do("tap MonsterBox", "tap 5th Cell", "tap Grow", "wait for Material", "tap Sort", "tap #SORT_NEW");
        game.Do("tap 1st Material", "tap Feed", "see Yes");
        string evolved = Evolve();
        int monsters = game.Server.Player.Monsters.Length;

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s");
        Assert.Equal(monsters, game.Server.Player.Monsters.Length);
        // The choice outlives the refusal, but the second question has to name the new form and
        // call it precious before anybody is fed away.
        game.Do("tap Feed", "see #PRECIOUS_AMONG", $"see \"{evolved}\"", "tap Yes", "wait for OK");
    }

    [Fact]
    public void Who_has_evolved_since_being_chosen_makes_room_for_another_in_a_trade()
    {
        GetWhoCanEvolve();
        // The 1st and the 4th to 10th make up the eight materials, and the first is the monster
        // just given. When it evolves it drops out, seven remain and Trade is closed. The 11th
        // makes them eight again.
        game.Do([.. ChooseForATrade.Split(", "), "tap Trade", "see Yes"]);
        Evolve();

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "can't tap Trade");
        game.Do("tap 11th Material", "tap Trade", "tap Yes", "wait for #EXCHANGE_TEXT9");
    }

    /// <summary>
    /// The same answer on both devices passes without a word, since the player has what they
    /// wanted. Opposite answers bring the message, because what was tapped here did not come about.
    /// </summary>
    [Theory]
    [InlineData("/friend/approve", "tap 1st Accept", "don't see #FRIEND_TEXT24", "don't see #SYSTEM_MESSAGE46")]
    [InlineData("/friend/reject", "tap 1st Accept", "see #SYSTEM_MESSAGE46", "tap #OK")]
    [InlineData("/friend/approve", "tap 1st Reject", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #OK")]
    [InlineData("/friend/reject", "tap 1st Reject", "tap Yes", "wait 1s", "don't see #SYSTEM_MESSAGE46")]
    public void A_friend_request_that_was_answered_elsewhere_is_answered_truly(string answer, string tap, params string[] words)
    {
        game.Do("add 2 friend requests", "tap Friends", "tap FriendRequestList", "wait for Accept");
        // Answers every request on the server's list, not just the one tapped here, which is why
        // no Accept may be left at the end.
        foreach (var asker in other.Get<FriendRequestListResponse>("/friend/requestList").users)
            other.Post<object>(answer, new FriendApproveRequest { requestedUserId = asker.id });

        game.Do(tap, "wait 1s");
        game.Do(words);
        game.Do("wait 1s", "don't see Accept");
    }

    [Fact]
    public void A_friend_code_that_was_given_out_elsewhere_stays_good()
    {
        game.Do("tap Friends", "tap FriendList", "tap SearchTab", "wait 1s");
        // Issued after the search tab was opened here. Asking for a code on this device must then
        // show that same code and not replace it.
        string code = other.Post<FriendIssueCodeResponse>("/friend/issueCode").friendCode;
        game.Do("tap #FRIEND_TEXT32", $"see \"{code}\"");
    }

    [Fact]
    public void Nobody_is_reminded_of_stamina_that_was_spent_elsewhere()
    {
        // Set before the restart, so the client starts out knowing 33 and does not hear of the
        // stamina that the quest elsewhere takes.
        game.Do("set stamina 33");
        game.Restart();
        game.GoHome();
        var begin = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = QuestParties.Find(1)!.id };
        other.Post<QuestStartQuestResponse>("/quest/startQuest", begin);

        // After four minutes the reminder must stay away. After a further hour it must come, which
        // shows that it was put off and not lost.
        game.Do("skip 4m", "wait 2s", "don't see #SYSTEM_MESSAGE29", "skip 1h", "wait 1s", "point at 5 5", "see #SYSTEM_MESSAGE29");
    }

    [Fact]
    public void Gold_that_has_come_in_elsewhere_is_in_the_purse_after_the_next_egg()
    {
        game.Server.Player.Give("Gold 1400");
        // C# evaluates the arguments before Do runs, so the expected sum is the server's gold
        // before the egg is tapped.
        game.Do("tap 1st Egg", "wait 12s", $"see \"{game.Server.Player.Count("Gold")}\"");
    }

    [Fact]
    public void An_item_that_is_used_up_can_no_longer_be_chosen()
    {
        game.Do("tap MonsterBox", "tap 3rd Cell", "tap Items", "wait for Use");
        // Takes the item away on the server while its Use button is still on the screen.
        game.Server.Player.Set("Item:6 0");

        game.Do("tap 1st Use", "tap Yes", "see #SYSTEM_MESSAGE45", "tap #CLOSE", "see #ITEM_NONE_HELD");
    }

    [Fact]
    public void A_star_at_which_the_player_looks_closer_is_shown_as_it_has_grown()
    {
        var star = game.Server.Player.Stars[0];
        string name = Master.GetStar(star.starEvolutionMonsterId)!.nameEN;
        game.Do("tap Party", "tap Stars", $"hold Star beside \"{name}\"", "wait for Close");
        // Feed consumes nine of item 6, so that many are provided.
        game.Server.Player.Give("Item:6 9");
        Feed(star);
        game.Do("skip 6m", "point at 5 5", "wait 2s");

        // The star is looked up again by its id, as the one taken at the start still has its
        // former level. The next line makes sure that the feeding did raise it.
        int level = game.Server.Player.Stars.Single(row => row.id == star.id).level;
        Assert.True(level > star.level);
        Assert.Equal(level, Assert.Single(Eyes.Models.OfType<StarMaterialDetailContext>()).Level.Level);
    }

    /// <summary>
    /// Ten draws of fifty leave the first gacha open. The second allows one draw, which the other
    /// device uses up, so its button must close.
    /// </summary>
    [Theory]
    [InlineData(1, 10, "10/50", "see DrawOne")]
    [InlineData(10000, 1, "0 of 1 left", "can't tap DrawOne")]
    public void A_gachas_page_learns_of_draws_that_were_made_elsewhere(int gacha, int draws, string progress, string button)
    {
        game.Do("tap Gacha", gacha == 1 ? "tap 3rd Card" : "tap 1st Card", "wait for DrawOne");
        other.Post<GacheExecuteResponse>(
            "/gacha/execute", new GachaExecuteRequest { gachaId = gacha, gachaPriceId = gacha, executeCount = draws });
        game.Do("skip 6m", "point at 375 20", "wait 2s", $"see \"{progress}\"", button);
    }

    [Fact]
    public void A_draw_that_would_count_otherwise_than_was_shown_is_not_made()
    {
        game.Do("tap Gacha", "tap 3rd Card", "see \"0/50\"", "tap DrawOne", "see Yes");
        // The question was asked at 0/50. After ten draws elsewhere, this draw would be the
        // eleventh and not the first.
        other.Post<GacheExecuteResponse>("/gacha/execute", new GachaExecuteRequest { gachaId = 1, gachaPriceId = 1, executeCount = 10 });
        // Read after the draws elsewhere, so that their cost stays out of the comparison.
        int gems = game.Server.Player.Count("Gem");
        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "see \"10/50\"");
        Assert.Equal(gems, game.Server.Player.Count("Gem"));
    }

    [Fact]
    public void Who_has_been_fed_elsewhere_gets_no_more_than_they_need()
    {
        const int GoldenSunberry = 7;
        game.Server.Player.Set($"Item:{GoldenSunberry} 40");
        GetWhoCanEvolve();
        game.Do("tap MonsterBox", "tap Sort", "tap #SORT_NEW", "tap 1st Cell", "tap Items");
        game.Do("tap More beside \"Golden Sunberry\"", "tap Use beside \"Golden Sunberry\"", "see Yes");
        // The last monster is also the 1st Cell under the newest-first order, so the other device
        // feeds the very one whose question is open here.
        other.Post<ItemConsumeResponse>(
            "/item/consume", new ItemConsumeRequest { itemId = GoldenSunberry, amount = 9, targetId = game.Server.Player.Monsters.Last().id });
        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46");
        // 40 less the nine fed elsewhere make 31, so nothing was used up here.
        Assert.Equal(31, game.Server.Player.Count($"Item:{GoldenSunberry}"));
    }

    [Fact]
    public void No_page_opens_for_whom_another_device_has_fed_away_while_it_was_asked_for()
    {
        game.Server.Player.Give("Monster:1");
        game.Restart();
        game.GoHome();
        // The messages are closed only if they appear, so the script does not depend on how many
        // of the failures are shown.
        game.Do("fail /monsterParty/list with notify 3 times", "tap MonsterBox", "tap #CLOSE if there", "wait 1s", "tap #CLOSE if there");
        game.Do("tap Sort", "tap #SORT_NEW", "tap 1st Cell", "wait for Grow");
        var monsters = game.Server.Player.Monsters;
        FeedTo(monsters[0], monsters[^1]);
        // FeedTo swallows a refusal, and without the feeding the rest would prove nothing. The
        // array keeps its old length, so the server's list must now be shorter.
        Assert.True(game.Server.Player.Monsters.Length < monsters.Length);

        // The delayed answer keeps the page from opening at once, so the news of the missing
        // monster can arrive meanwhile. The box must then stay, without the page for feeding.
        game.Do("skip 6m", "delay /friend/getLeaderMonster by 4s", "tap Grow", "wait 8s", "see Cell", "don't see Feed");
    }

    [Fact]
    public void An_item_counts_up_only_what_it_has_brought_itself()
    {
        const int Sunberry = 6, GoldenSunberry = 7;
        game.Server.Player.Set($"Item:{Sunberry} 40");
        game.Server.Player.Set($"Item:{GoldenSunberry} 40");
        GetWhoCanEvolve();
        game.Do("tap MonsterBox", "tap Sort", "tap #SORT_NEW", "tap 1st Cell", "tap Items", "wait for Use");
        other.Post<ItemConsumeResponse>(
            "/item/consume", new ItemConsumeRequest { itemId = GoldenSunberry, amount = 9, targetId = game.Server.Player.Monsters.Last().id });
        // Read after the golden sunberries were fed elsewhere, so it is the level from which the
        // item used here has to start.
        int level = game.Server.Player.Monsters.Last().level;
        game.Do("skip 6m", "point at 5 5", "wait 2s", "tap Use beside \"Sunberry\"", "tap Yes", "tap #OK");
        game.WaitUntil("the result", () => Eyes.Models.OfType<MonsterGrowResultContext>().Any());
        // The count must not begin below that level, or it would show the other device's gain as
        // this item's. The upper end is left open.
        Assert.InRange(Eyes.Models.OfType<MonsterGrowResultContext>().Single().Level.Level, level, int.MaxValue);
    }

    /// <summary>
    /// The gauge is sent as the target of the drink elsewhere. For the two arenas, items 4 and 5
    /// differ, while for stamina both devices use item 3.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 3, "tap Quest, tap 1st Dungeon, tap 1st QuestCell, tap ChooseParty, tap Start")]
    [InlineData((int)ArenaPotionType.Season, 4, 5, "tap PvP, wait for NextPage, tap NextPage until it is gone, tap Held if there, tap Refill")]
    [InlineData((int)ArenaPotionType.EventArena, 4, 5, "tap EventArena, tap Held, tap Refill")]
    public void Nothing_is_drunk_for_a_gauge_that_was_filled_elsewhere(int gauge, int item, int drunkElsewhere, string way)
    {
        game.Do("set stamina 2", "set match energy 0", "set arena energy 0", $"set \"Item:{item} 5\"", $"set \"Item:{drunkElsewhere} 5\"");
        game.Restart();
        game.GoHome();
        game.Do([.. way.Split(", "), "tap Yes", $"tap Use beside \"{Master.GetItem(item)!.nameEN}\"", "see Yes"]);
        other.Post<ItemConsumeResponse>(
            "/item/consume", new ItemConsumeRequest { itemId = drunkElsewhere, amount = 1, targetId = (ulong)gauge });
        // Read after the drink elsewhere. In the stamina case this is needed: item 3 has already
        // gone from 5 to 4 there, and must stay at 4.
        int left = game.Server.Player.Count($"Item:{item}");

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "tap Close");
        Assert.Equal(left, game.Server.Player.Count($"Item:{item}"));
        if (gauge == 0) game.Do("tap Start", "see \"Stamina 36\"");
        else game.Do("don't see Refill");
    }

    /// <summary>
    /// The monster given is always the newest, and each way chooses it to be given away. The last
    /// part is the button that raises the question and is tapped again after the refusal.
    /// </summary>
    [Theory]
    [InlineData(1, "tap MonsterBox, tap 5th Cell, tap Grow, wait for Material, tap Sort, tap #SORT_NEW, tap 1st Material", "tap Feed")]
    [InlineData(6, "tap Stars, tap 1st Cell, tap Grow, wait for Material, tap 1st Material", "tap Feed")]
    [InlineData(6, "tap MonsterBox, tap Sort, tap #SORT_NEW, tap 1st Cell, tap StarEvolution", "tap Evolve")]
    [InlineData(1, ChooseForATrade, "tap Trade")]
    public void Who_has_become_the_leader_elsewhere_is_not_given_away_unasked(int species, string way, string question)
    {
        game.Do("give \"Star:6\"", $"give \"Monster:{species}\"");
        game.Restart();
        game.GoHome();
        game.Do([.. way.Split(", "), question, "see Yes", "don't see #PRECIOUS_LEADER"]);
        ulong latest = game.Server.Player.Monsters.Last().id;
        // The first question came without a word about the leader, so a Yes to it must not count
        // for one.
        other.Post<object>("/friend/setLeaderMonster", new FriendSetLeaderMonsterRequest { userMonsterId = latest });

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", question, "see #PRECIOUS_LEADER");
    }

    [Fact]
    public void A_star_that_has_grown_elsewhere_is_turned_back_after_another_question()
    {
        game.Server.Player.Set("Item:6 9");
        game.Restart();
        game.GoHome();
        game.Do("tap Stars", "tap 1st Cell", "tap Revert", "tap TurnBack", "see Yes");
        // All the stars are fed, as the test does not know which of them stands in the 1st Cell.
        foreach (var star in game.Server.Player.Stars)
        {
            Feed(star);
            game.Server.Player.Set("Item:6 9"); // An item less would take the question back, too.
        }

        // The second question is asked about the grown star, and the Yes to that one goes through.
        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s", "tap TurnBack", "tap Yes");
        game.Do("see #STARBOX_REVERT_COMPLETE_TEXT");
    }

    [Fact]
    public void A_box_that_has_grown_elsewhere_grows_no_further_than_was_shown()
    {
        game.Do("tap MonsterBox", "tap Capacity", "tap More", "see \"210\"");
        // One step of expansion adds ten places: the same taps that promised 210 promise 220
        // afterwards.
        other.Post<MonsterBoxExpansionResponse>("/user/monsterBoxCountExpansionByGem", new MonsterBoxExpansionRequest { expansionCount = 1 });
        // Read after the purchase elsewhere, so that any change from here on would be this
        // device's.
        int gems = game.Server.Player.Count("Gem");

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "tap Capacity", "tap More", "see \"220\"");
        Assert.Equal(gems, game.Server.Player.Count("Gem"));
    }

    [Fact]
    public void A_reward_that_was_claimed_elsewhere_is_offered_no_more()
    {
        game.Do("tap Missions", "wait for Claim", "wait 1s");
        // Goes by the client's own records, so it claims just the rewards that are still on offer
        // here.
        foreach (var mission in User.GetUserMissions().Where(mission => mission.status == UserMissionStatus.Achieved))
            other.Post<MissionReceiveRewardResponse>(
                "/mission/receiveReward", new MissionReceiveRewardRequest { userMissionId = mission.id });

        game.Do("tap 1st Claim", "tap Yes", "wait 1s", "can't tap 1st Claim");
    }

    [Fact]
    public void Each_device_keeps_its_language_also_when_the_player_takes_another_name()
    {
        // The request carries a name and a language together. This device should learn the one
        // without taking over the other.
        other.Post<UserChangeProfileResponse>("/user/changeProfile", new UserChangeProfileRequest { userName = "Rowan", langType = 2 });
        game.Skip(TimeSpan.FromHours(1));
        game.Do("wait 1s", "tap Greeting until it is gone", "tap Menu", "tap Profile", "tap NextPage", "tap NextPage", "tap Rename");
        game.Do("tap NewName", "type \"Zora\"", "tap Next", "tap Change", "wait for #CHANGE_USER_NAME_SUCCEEDED");

        // Neither the language the player chose nor the one in use may have moved, although the
        // profile was fetched and then saved from here.
        Assert.Equal(LanguageType.En, PlayerLanguage.Chosen);
        Assert.Equal(LanguageType.En, PlayerLanguage.Current);
    }

    [Fact]
    public void The_open_profile_shows_the_leader_and_the_wallets_of_now()
    {
        game.Do("tap Menu", "tap Profile", "tap NextPage", "tap NextPage");
        var player = game.Server.Player;
        var chosen = player.Monsters[1];
        other.Post<object>("/friend/setLeaderMonster", new FriendSetLeaderMonsterRequest { userMonsterId = chosen.id });
        game.Do("skip 6m", "point at 5 5", "wait 2s");
        // The page has stayed open since before the change, so its picture must have been
        // exchanged in place.
        Assert.Equal(chosen.Species.iconAssetName, Eyes.Models.OfType<ProfileContext>().Single().Leader);

        game.Do("tap Wallets", "see 1st Wallet", "don't see 2nd Wallet");
        // Adding a wallet takes an address and key for the main one as well as for the new one, so
        // credentials are made from both private keys.
        var (own, added) = (other.Credentials(game.Server.Veteran().PrivateKey), other.Credentials(player.MakeWalletWith(118)));
        other.Post<ImportWalletResponse>("/user/addWallet", new ImportWalletRequest
        {
            mainAddress = own.address,
            mainAddressKey = own.addressKey,
            newAddress = added.address,
            newAddressKey = added.addressKey,
        });
        game.Do("skip 6m", "point at 9 9", "wait 2s", "see 2nd Wallet");
    }

    [Fact]
    public void A_change_of_language_gives_nobody_their_old_name_back()
    {
        game.Server.Player.Give("Gem:99 3000");
        // Two names follow each other elsewhere, so this client still has an outdated one when the
        // language is changed.
        foreach (string name in new[] { "Zora", "Robin" }) Rename(name);
        int gems = game.Server.Player.Count("Gem:99");
        game.Do("tap Menu", "tap Japanese", "tap Yes", "wait 2s", "tap Greeting until it is gone");
        // The language must have changed on the server while the latest name stays. An outdated
        // name sent along would show here.
        Assert.Equal(("Robin", LanguageType.Ja), (game.Server.Player.User.name, game.Server.Player.User.CastLangType));
        Assert.Equal(gems, game.Server.Player.Count("Gem:99"));
    }

    [Fact]
    public void A_first_name_that_is_free_no_more_is_not_paid_for_unasked()
    {
        game.Server.Player.Give("Gem:99 1000");
        // Taken before the renaming elsewhere, unlike the counts in other tests: that one is the
        // free first change and the one here is refused, so nothing may be missing in the end.
        int gems = game.Server.Player.Count("Gem:99");
        game.Do("tap Menu", "tap Profile", "tap NextPage", "tap NextPage", "tap Rename", "tap NewName", "type \"Zora\"", "tap Next");
        game.Do("see #CHANGE_USER_NAME_1ST_TIME");
        // Uses up the free change while this device still shows that the first time costs nothing.
        Rename("Robin");

        game.Do("expect a refusal", "tap Change", "see #SYSTEM_MESSAGE46");
        Assert.Equal(("Robin", gems), (game.Server.Player.User.name, game.Server.Player.Count("Gem:99")));
    }

    [Fact]
    public void A_formation_that_has_been_raised_asks_anew_for_its_new_price()
    {
        const int Formation = 3;
        game.Do("tap Formation", $"tap {Formation}rd Card", "tap Upgrade", "see \"500\"");
        // Checked at once, because a level-up that did not succeed would leave the price at 500
        // and the test without its subject.
        Assert.True(other.Post<FormationTryToLevelUpResponse>(
            "/formation/tryToLevelUp", new FormationTryToLevelUpRequest { userFormationId = Formation }).success);
        // Read after the level-up elsewhere, so its price is not counted here.
        int gold = game.Server.Player.Count("Gold");

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "see \"1500\"");
        Assert.Equal(gold, game.Server.Player.Count("Gold"));
    }

    [Theory]
    [InlineData("tap Gacha, tap 2nd Card", "tap DrawOne", 2900)]
    [InlineData("tap Stars, tap 1st Cell, tap Revert", "tap TurnBack", 2500)]
    [InlineData("tap MonsterBox", "tap Capacity, tap More", 2950)]
    public void No_sparkling_gems_are_taken_in_place_of_ordinary_ones_that_are_gone(string way, string question, int left)
    {
        // Gem counts the sparkling Gem:99 in, so 4000 with 3000 sparkling means 1000 ordinary
        // ones.
        game.Do("set \"Gem:99 3000\"", "set \"Gem 4000\"", "give \"Star:6 1\"");
        game.Restart();
        game.GoHome();
        game.Do($"{way}, {question}, see Yes".Split(", "));
        // Down to 3000 in all, which leaves sparkling ones alone. The open question was asked
        // while ordinary gems could still pay.
        game.Server.Player.Set("Gem 3000");

        game.Do("expect a refusal", "tap Yes", "see #SYSTEM_MESSAGE46", "tap #CLOSE", "wait 1s");
        Assert.Equal(3000, game.Server.Player.Count("Gem:99"));
        // Asked anew, the player may pay with sparkling gems: 3000 less 100 for the draw leave
        // 2900, less 500 for the star 2500, less 50 for the box 2950.
        game.Do($"{question}, tap Yes, wait 1s".Split(", "));
        Assert.Equal(left, game.Server.Player.Count("Gem:99"));
    }

    [Fact]
    public void A_player_who_comes_back_reads_the_help_in_this_devices_language()
    {
        other.Post<UserChangeProfileResponse>("/user/changeProfile", new UserChangeProfileRequest { userName = "Rowan", langType = 2 });
        game.Skip(TimeSpan.FromMinutes(6));

        game.Do("tap Menu", "wait 1s", "tap #HUMBERGER_TEXT16", "wait for Category");
        // Describe yields the text on the screen, which is searched letter by letter. The range
        // covers hiragana and katakana, which Japanese sentences hardly do without.
        Assert.DoesNotContain(Eyes.Describe(), letter => letter is >= 'ぁ' and <= 'ヿ');
    }

    /// <summary>The first party of a type, elsewhere: whoever stood first stands last, and the second leaves.</summary>
    UserMonsterPartyModel TurnRound(MonsterPartyType type)
    {
        var party = Stored(type);
        // A B C D E becomes E D C 0 A, where 0 is an empty place. C stays, so callers can tell the
        // old party from the new by places 1, 2, 4 and 5.
        party.PlaceMonsters([party.userMonsterId5, party.userMonsterId4, party.userMonsterId3, 0, party.userMonsterId1]);
        party.EquipStars([]);
        // Returns the party from the server's answer and not the one that was sent, so callers
        // compare with what was really stored.
        return other.Post<MonsterPartySaveResponse>("/monsterParty/save", party).userMonsterParty!;
    }

    /// <summary>
    /// Reads party number 1 of the type from the server, not from the client's records, and throws
    /// if there is none.
    /// </summary>
    UserMonsterPartyModel Stored(MonsterPartyType type = MonsterPartyType.Quest) =>
        game.Server.Player.Parties.First(party => party.partyType == type && party.partyNumber == 1);

    /// <summary>
    /// Stores a party of one monster, with no star if star is 0. In spite of its name it serves
    /// quest parties too, by the last parameter. A refusal is not caught here and fails the test.
    /// </summary>
    void SaveMatchParty(int number, ulong member, ulong star = 0, MonsterPartyType type = MonsterPartyType.PvpAttack1)
    {
        var party = new UserMonsterPartyModel { partyType = type, partyNumber = number, formationId = 1 };
        party.PlaceMonsters([member]);
        party.EquipStars([star]);
        other.Post<MonsterPartySaveResponse>("/monsterParty/save", party);
    }

    /// <summary>
    /// The gift is made on the server, so the client must restart to know it. That leads back to
    /// the home page, so call this before walking anywhere. The new monster is then the last one,
    /// on which Evolve relies.
    /// </summary>
    void GetWhoCanEvolve()
    {
        game.Server.Player.Give("Monster:1");
        game.Restart();
        game.GoHome();
    }

    /// <summary>The latest monster, elsewhere.</summary>
    /// <returns>The name of its new form.</returns>
    string Evolve()
    {
        // Takes the last monster at the moment of the call, so nothing may be added between the
        // gift and this. It needs a species with at least one evolution, of which the first is
        // used.
        var monster = game.Server.Player.Monsters.Last();
        var evolution = Master.GetEvolutions(monster.monsterId)[0];
        other.Post<MonsterEvolutionResponse>(
            "/monster/evolve", new MonsterEvolutionRequest { targetUserMonsterId = monster.id, evolutionId = evolution.id });
        return Master.GetMonster(evolution.afterMonsterId)!.nameEN;
    }

    /// <summary>Nine sunberries, elsewhere.</summary>
    void Feed(UserStarModel star) => other.Post<ItemConsumeResponse>(
        "/item/consume", new ItemConsumeRequest { itemId = 6, amount = 9, targetId = star.userMonsterId });

    /// <summary>
    /// The request carries a language beside the name, so langType is sent along with the same
    /// value each time.
    /// </summary>
    void Rename(string name) =>
        other.Post<UserChangeProfileResponse>("/user/changeProfile", new UserChangeProfileRequest { userName = name, langType = 1 });

    /// <summary>
    /// A refusal by the server is swallowed, so that a caller can offer monsters without sorting
    /// out who may be eaten. Whoever needs the feeding to have happened must check it afterwards.
    /// </summary>
    void FeedTo(UserMonsterModel eater, UserMonsterModel food)
    {
        try
        {
            other.Post<MonsterGrowMonsterResponse>(
                "/monster/grow", new MonsterGrowMonsterRequest { targetUserMonsterId = eater.id, materialUserMonsterIds = [food.id] });
        }
        catch (RefusedException)
        {
            // It is locked, or a party needs it.
        }
    }
}
