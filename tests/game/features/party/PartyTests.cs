/*
 * Checks the rules around a party without a running game: who may stand where, which place is the
 * target, and what power, price, drop bonus and matchup a line-up gives. The constructor adds a
 * formation and monsters 7 and 8 to the box of the base class. Draft turns a string of digits into
 * a PartyDraft, Edit plays short moves on it and Lineup writes it back as digits, so most cases
 * read as before, moves and after.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class PartyTests : BoxTest
{
    public PartyTests()
    {
        // Places 0 and 1 are the front and 2 to 4 the rear, which decides the effect that a
        // monster gets.
        Master.SetFormations([new() { id = 1, vanguardNumber = 2, rearguardNumber = 3 }]);
        Master.SetFormationLevels([new() { formationId = 1, level = 2, vanguardEffect = "1_10,2_50", rearguardEffect = "2_20" }]);
        User.UpdateUserFormations([new() { id = 1, formationId = 1, level = 2 }]);
        Master.SetMonsters([.. Master.Monsters, new() { id = 7 }, new() { id = 8 }]);
        User.UpdateUserMonsters([Own(7, 7), Own(8, 8)]);
    }

    [Fact]
    public void The_forecast_of_a_formation_tells_each_side_its_own_gain()
    {
        // Replaces the levels from the constructor. The player owns level 2, so the step leads to
        // 3, and the four values differ so that a mix-up of sides or levels shows.
        Master.SetFormationLevels(
        [
            new() { formationId = 1, level = 2, vanguardEffect = "1_10", rearguardEffect = "2_20" },
            new() { formationId = 1, level = 3, vanguardEffect = "1_30", rearguardEffect = "2_40" },
        ]);
        var page = new FormationUpgradeContext();
        page.Show(FormationStep.Of(User.GetUserFormation(1))!, ownedGold: 0);
        Assert.Equal((10, 30), (page.BeforeVanguardEffect, page.AfterVanguardEffect));
        Assert.Equal((20, 40), (page.BeforeRearguardEffect, page.AfterRearguardEffect));
    }

    [Theory]
    [InlineData(2, "123", 2)]
    [InlineData(3, "2", 2)]
    [InlineData(3, "", 3)]
    public void The_quest_party_that_was_chosen_fights_unless_it_is_empty(int shown, string filled, int fighting)
    {
        // With party 3 shown but only party 2 filled, 2 fights. With none filled there is nothing
        // to fall back on, and the shown 3 stays.
        QuestParties.ShownNumber = shown;
        foreach (char number in filled)
            User.UpdateUserMonsterParty(new() { partyType = MonsterPartyType.Quest, partyNumber = number - '0', userMonsterId1 = 1 });
        Assert.Equal(fighting, QuestParties.ChosenNumber);
    }

    // A party is five monster numbers, 0 for an empty place. p3 picks monster 3, t0 taps place 0, d14 drags place 1 onto place 4,
    // f changes the formation.
    [Theory]
    [InlineData("10300", "", "10300", 1)]
    [InlineData("10300", "p4 p5", "14350", 4)]
    [InlineData("03450", "p5", "53400", 3)]
    [InlineData("13457", "p8", "13457", -1)]
    [InlineData("13457", "p4", "13057", -1)]
    [InlineData("13457", "p4 p8", "13057", -1)]
    [InlineData("13457", "p4 t2 p8", "13857", -1)]
    [InlineData("13457", "t1 p8", "18457", -1)]
    [InlineData("13457", "t1 t1", "10457", 1)]
    [InlineData("13457", "t1 t1 p8", "18457", -1)]
    [InlineData("13457", "t1 t1 f", "10457", -1)]
    [InlineData("13457", "t1 t1 t1 f", "10457", 1)]
    [InlineData("13457", "t1 f", "13457", -1)]
    [InlineData("13457", "t1 t2", "13457", 2)]
    [InlineData("13457", "t1 p8 t1", "18457", 1)]
    [InlineData("10000", "p2 p6", "10000", 1)]
    [InlineData("10000", "t0 p2", "20000", 1)]
    [InlineData("13000", "d04", "03001", 2)]
    [InlineData("13000", "d12 p4", "10300", -1)]
    [InlineData("13457", "t1 t1 d23", "10547", 1)]
    [InlineData("13457", "t1 t1 d01", "01457", 1)]
    [InlineData("13457", "t1 t1 d01 p8", "08457", 0)]
    public void Picks_taps_and_drags_move_monsters_and_the_target(string before, string moves, string after, int target) =>
        Assert.Equal((after, target), Edit(Draft(before), moves));

    [Theory]
    [InlineData("", "19300")]
    [InlineData("d12 t3 p4", "13940")]
    [InlineData("d12 t3 p4 p5", "13540")]
    [InlineData("p4", "14300")]
    [InlineData("p4 t1 t1", "10300")]
    public void A_member_that_the_device_does_not_know_stays_until_another_takes_its_place(string moves, string saved)
    {
        // Monster 9 is in the party but not in the box. In \"d12 t3 p4\" the drag gives 13900 and
        // the pick goes to place 3, so 9 stays and 13940 is saved. A further p5 finds the place of
        // 9 open and takes it.
        var draft = Draft("19300");
        Edit(draft, moves);
        // The ids are read here and not Lineup, which would write 0 for the unknown member.
        Assert.Equal(saved, string.Concat(draft.MonsterIds));
    }

    // r lets the game choose among monsters 1 to 3, two of which are kin.
    [Theory]
    [InlineData("13457", "p4", "13057", 2)]
    [InlineData("13457", "t3 p3", "10437", 1)]
    [InlineData("10457", "t3 t3", "10407", 1)]
    [InlineData("13457", "t1 t1 t1", "10457", 1)]
    [InlineData("13000", "d04", "03001", 0)]
    [InlineData("13000", "t0 f", "13000", 2)]
    [InlineData("13457", "t0 f", "13457", -1)]
    [InlineData("00457", "r", "13000", 2)]
    public void In_the_arena_every_change_aims_at_the_first_empty_place(string before, string moves, string after, int target)
    {
        var draft = Draft(before);
        // Has to be set before the moves. From 10457, \"t3 t3\" takes 5 out and gives 10407; the
        // target is then place 1, the first empty one, and not place 3, which was just emptied. A
        // full party has no target, hence -1.
        draft.AlwaysAimsAtFirstEmptyPlace = true;
        Assert.Equal((after, target), Edit(draft, moves));
    }

    [Theory]
    [InlineData("2136457", "23457")]
    [InlineData("1263", "13000")]
    [InlineData("38", "80003")]
    [InlineData("", "00000")]
    public void A_recommendation_takes_the_first_of_each_group(string candidates, string party)
    {
        // The old line-up is replaced, not filled up: 1263 gives 13000, since 2 and 6 are kin of
        // 1, and 8 is gone. The candidates 38 are just the present members, and those keep their
        // places.
        var draft = Draft("80003");
        draft.PlaceMonstersBasedOnFirstFive(candidates.Select(id => Monster(id - '0')));
        Assert.Equal(party, Lineup(draft));
    }

    // Monsters 1, 2 and 6 are of one group. Monster 4 stands in party 2 of the first attack type.
    [Theory]
    [InlineData(MonsterPartyType.PvpAttack1, 1, 4, PickResult.InOtherParty, "13500")]
    [InlineData(MonsterPartyType.PvpAttack1, 2, 4, PickResult.Placed, "14350")]
    [InlineData(MonsterPartyType.PvpDefense, 1, 4, PickResult.Placed, "14350")]
    [InlineData(MonsterPartyType.PvpDefense, 1, 2, PickResult.KinInParty, "14350")]
    [InlineData(MonsterPartyType.EventArenaAttack1, 1, 2, PickResult.Placed, "12435")]
    public void The_rule_decides_who_may_be_picked_and_who_is_recommended(
        MonsterPartyType type, int number, int picked, PickResult result, string recommended)
    {
        // Only another party of the same type bars monster 4: party 1 of this type may not take
        // it, while party 2 itself and the defence may.
        User.UpdateUserMonsterParty(new() { partyType = MonsterPartyType.PvpAttack1, partyNumber = 2, userMonsterId3 = 4 });
        bool isArena = type == MonsterPartyType.EventArenaAttack1;
        var draft = Draft("10000", isArena ? new EventArenaPartyRule(new() { allowSameMonster = 1 }) : new PvpPartyRule(type, number));

        // Asked before the pick, because Pick changes the draft and with it the answer.
        Assert.Equal(result == PickResult.Placed, draft.IsAvailable(Monster(picked)));
        Assert.Equal(result, draft.Pick(Monster(picked)));
        draft.PlaceMonstersBasedOnFirstFive("12435".Select(id => Monster(id - '0')));
        Assert.Equal(recommended, Lineup(draft));
    }

    // Monsters 1, 2 and 6 are of one group.
    [Theory]
    [InlineData("t0", true)]
    [InlineData("t1", false)]
    public void Kin_may_take_the_place_of_the_member_that_is_the_target(string tap, bool isAvailable)
    {
        // With t0 the target is monster 1 itself, so its kin 2 replaces it. With t1 the target is
        // 3, and 1 would stay beside 2.
        var draft = Draft("13457");
        Edit(draft, tap);
        Assert.Equal((isAvailable, isAvailable), (draft.IsAvailable(Monster(2)), draft.Pick(Monster(2)) == PickResult.Placed));
    }

    [Fact]
    public void Power_follows_the_place_and_the_star_and_the_labels_follow_the_table()
    {
        // In front, 100 plus 10% and 200 plus 50% make 410. In the rear, 100 and 200 plus 20% make
        // 340. The star's 100 is added to the defence before the percentage: 300 plus 20% is 360,
        // and with the attack 460.
        foreach (var monster in User.GetUserMonsters()) (monster.attack, monster.defense) = (100, 200);
        var party = new QuestPartySelectContext();
        // The star on the empty place 1 must add nothing.
        party.Show(PartyFormation.Of(null), Draft("10340").Places, [null, new() { hpBuff = 9 }, null, new() { defenseBuff = 100 }, null]);

        // The front also has a second effect, 2_50, which counts in the power although the label
        // names only the first.
        Assert.Equal([410, 0, 340, 460, 0], party.PartyMonsters.Select(place => place.BpValue));
        Assert.Equal((1210, "Front: ATK +10%", "Rear: DEF +20%"), (party.TotalBP, party.VanguardEffectText, party.RearguardEffectText));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Only_a_damage_challenge_bars_a_monster_that_has_just_changed_hands(int battleType, bool isBarred)
    {
        // Only monster 3, on place 1, is locked, so the other places show that the bar hits nobody
        // else.
        Monster(3).tradeLockedUntil = "2030-01-01 09:00:00";
        var party = new QuestPartySelectContext { Rule = new QuestPartyRule(new() { battleType = battleType }) };
        party.Show(PartyFormation.Of(null), Draft("13000").Places);
        Assert.Equal([false, isBarred, false, false, false], party.PartyMonsters.Select(place => place.IsLimited));
    }

    [Fact]
    public void The_price_follows_a_bonus_hour_that_ends_while_the_page_is_read()
    {
        Quest.UpdateSelectedQuestNeedEnergy(10);
        // These dates still hold an hour later, so it is the period named in eventPeriodsIds that
        // ends the bonus.
        Quest.DungeonBonusTime = new()
        {
            needEnergy = 2,
            eventPeriodsIds = "9",
            startAt = "2029-12-30 00:00:00",
            endAt = "2030-01-05 00:00:00",
        };
        var page = new QuestPartySelectContext();
        page.ShowQuest(new() { needEnergy = 10 });
        Assert.Equal((2, true), (page.NeedEnergy, page.IsBonusTime));

        Game.Clock.Advance(TimeSpan.FromHours(1));
        // Moves the open page on to the new time; the price goes from 2 back to 10 without
        // ShowQuest being called again.
        page.FollowTime();
        Assert.Equal((10, false), (page.NeedEnergy, page.IsBonusTime));
    }

    [Theory]
    [InlineData("50000", "none")]
    [InlineData("13000", "×1.25")]
    [InlineData("63000", "×1.50")]
    public void The_drop_bonus_adds_the_rows_of_exactly_each_members_limit_break(string party, string bonus)
    {
        // A break takes 2 monsters, so the count of 3 gives monster 6 one break. It then matches
        // the row of monster 1 with one break, and monster 3 adds its own 25. Monster 1 without a
        // break does not match that row, and the row of monster 5 is for another quest.
        Master.SetLimitOvers([new() { id = 0, needMonsterCount = 2 }]);
        Monster(6).limitOverMonsterCount = 3;
        Quest.SetQuestMonsterSpecialDrops(
        [
            new() { questId = 1, monsterId = 1, limitOverCount = 1, dropUpPercent = 25 },
            new() { questId = 1, monsterId = 3, limitOverCount = 0, dropUpPercent = 25 },
            new() { questId = 2, monsterId = 5, limitOverCount = 0, dropUpPercent = 25 },
        ]);
        Assert.Equal(bonus, DropBonus.Describe(new() { id = 1 }, Draft(party).Places.OfType<UserMonsterModel>()));
    }

    [Theory]
    [InlineData("355", "Even Weak Strong")]
    [InlineData("3555", "Even Even Even")] // Too few are Water.
    [InlineData("345", "Even Even Strong")] // Fire is beaten by as many as it beats.
    [InlineData("", "Even Even Even")]
    public void An_element_is_weak_or_strong_against_all_who_wait(string enemies, string matchups)
    {
        // Monster 3 is the Water one. One in three is enough to make Fire weak and Grass strong,
        // one in four is not. No enemies at all leave everything even.
        var opposition = new Opposition(enemies.Select(species => new EnemyModel { monsterId = species - '0' }));
        Assert.Equal(matchups, string.Join(' ', new[] { ElementType.Light, ElementType.Fire, ElementType.Grass }.Select(opposition.MatchupOf)));
    }

    /// <summary>
    /// Half of these enemies are Water, which would otherwise make Fire weak; the challenge turns
    /// that into even.
    /// </summary>
    [Fact]
    public void In_a_challenge_it_does_no_harm_to_take_more() => Assert.Equal(
        Matchup.Even, new Opposition([new() { monsterId = 3 }, new() { monsterId = 5 }], isDamageChallenge: true).MatchupOf(ElementType.Fire));

    /// <summary>
    /// Each digit is one id, so only monsters 1 to 9 can be written; 0 is an empty place. Without a
    /// rule the plain PartyRule applies.
    /// </summary>
    static PartyDraft Draft(string party, PartyRule? rule = null) =>
        new([.. party.Select(id => (ulong)(id - '0'))], rule ?? new());

    /// <summary>
    /// Plays the moves in order and returns the line-up with the target, -1 for none. From 13457,
    /// \"t1 t1 p8\" aims at place 1, then takes 3 out and leaves 10457, then puts 8 there: 18457
    /// and no target.
    /// </summary>
    static (string Lineup, int Target) Edit(PartyDraft draft, string moves)
    {
        foreach (string move in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // The result of the pick is dropped, so a refused one shows only as an unchanged
            // line-up, as with p8 on a full party without a target.
            if (move[0] == 'p') draft.Pick(Monster(move[1] - '0'));
            else if (move[0] == 't') draft.Tap(move[1] - '0');
            else if (move[0] == 'f') draft.Deselect();
            else if (move[0] == 'r') draft.PlaceMonstersBasedOnFirstFive([Monster(1), Monster(2), Monster(3)]);
            else draft.Exchange(move[1] - '0', move[2] - '0');
        }

        return (Lineup(draft), draft.SelectedMonsterViewIndex);
    }

    /// <summary>
    /// A place whose monster is null gives 0, whether it is empty or its member is unknown to the
    /// device.
    /// </summary>
    static string Lineup(PartyDraft draft) => string.Concat(draft.Places.Select(monster => monster?.id ?? 0));
}
