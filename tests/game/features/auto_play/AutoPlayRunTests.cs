/*
 * Plays quests automatically in a running game and checks that stamina, potions, wins and the
 * result panel agree with the server's records. Repeat prepares the player, stores the starting
 * figures and sets the run going; the test then provokes an ending through scripted commands, and
 * Audit compares the figures afterwards. Because Audit works from the fields that Repeat fills,
 * Repeat has to come first. The numbered AUTOPLAY_END texts tell the reasons for stopping apart.
 */
using Quillmoor.Desktop;
using Quillmoor.Server;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>Runs that end in every way, each audited against the server's books.</summary>
[Trait("Pace", "Slow")]
public sealed class AutoPlayRunTests : IDisposable
{
    const int FestivalQuest = 101, HopelessQuest = 112, Potion = 1, Potions = 2, StaminaInPotion = 10;

    readonly TestGame game = TestGame.Start(Account.Veteran);
    /// <summary>
    /// Starting figures written by Repeat. The account has a past, so only differences from these
    /// say what a run did.
    /// </summary>
    int questId, clearsBefore, monstersBefore;

    Arrange Books => game.Server.Player;

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_drinks_a_potion_only_when_stamina_is_short_and_stops_when_none_is_left()
    {
        Repeat(FestivalQuest);
        var battlefield = WaitForBattle();
        // Set by hand during the battle: the wins that follow must bring it back to 0, or a single
        // later defeat would make three.
        AutoPlayController.LoseCount = 2;
        game.WaitUntil("a second win", () => AutoPlayController.TotalWinCount == 2, TimeSpan.FromMinutes(2));
        // The next battle has to take place in the same scene object, not in a reloaded one.
        Assert.Same(battlefield, SceneLoader.Current);
        Assert.Equal(0, AutoPlayController.LoseCount);
        Assert.Equal(1, Books.Count($"Item:{Potion}"));
        Assert.True(Stage.Current.KeepsDisplayAwake);

        game.Do("wait 3m for #AUTOPLAY_END2", "tap Yes");
        // Two potions give 20 stamina, which the audit squares with five wins at 4 each.
        Assert.Equal((5, 0), (AutoPlayController.TotalWinCount, AutoPlayController.RemainPotion));
        Audit();
    }

    [Fact]
    public void Three_defeats_in_a_row_stop_it()
    {
        Books.ClearQuest(HopelessQuest - 1);
        Repeat(HopelessQuest, potions: 9);
        game.Do("wait 3m for #AUTOPLAY_END3", "tap Yes");
        Assert.Equal((0, 3), (AutoPlayController.TotalWinCount, AutoPlayController.TotalLoseCount));
        // Audit needs the same number that Repeat was given, as it derives the potions drunk from
        // it.
        Audit(potions: 9);
    }

    [Theory]
    [InlineData("/quest/deleteProgress")]
    [InlineData("/user/getInfo")]
    [InlineData("/quest/showDetail")]
    [InlineData("/monsterParty/list")]
    public void A_call_that_fails_twice_on_the_way_back_from_a_defeat_stops_it(string path)
    {
        Books.ClearQuest(HopelessQuest - 1);
        Repeat(HopelessQuest);
        // The fault is armed only once the battle is on, so that calls made on the way in cannot
        // use it up.
        WaitForBattle();
        game.Do($"fail {path} with notify 2 times", "wait 2m for #AUTOPLAY_END5", "tap Yes", "wait 1s", "tap Yes if there", "wait 10s");
        Assert.Equal(Texts.Format("AUTOPLAY_LOSE", 1), AutoPlayAudit.Panel.LoseText);
        game.Do("tap Close");
    }

    [Fact]
    public void Potions_that_could_not_pay_for_the_quest_stay_in_the_bag()
    {
        game.GoHome();
        // Each potion now restores 1, so both together give 2, less than one start costs. The row
        // is changed before the run begins, as the run decides by it.
        Master.GetItemEffect(Master.GetItem(Potion)!.itemEffectId)!.value = 1; // both are in the shipped tables
        Repeat(FestivalQuest);
        game.Do("wait for #AUTOPLAY_END2", "tap Yes", "own 2 \"Item:1\"");
    }

    [Fact]
    public void A_battle_waits_behind_the_panel_and_goes_on_when_that_closes()
    {
        Repeat(FestivalQuest);
        WaitForBattle();
        game.Do("tap Stop", "wait 1m");
        // After a minute behind the panel the battle is still open on the server, so it was held
        // rather than finished or dropped.
        Assert.NotNull(Books.QuestUnderWay);
        game.Do("tap Close", "wait for #RESULT_WIN", "wait 10s", "see #NEXT");
        Assert.Equal(clearsBefore + 1, Books.Clears(questId));
    }

    [Fact]
    public void A_box_that_fills_stops_it_before_another_potion()
    {
        // Room for one monster and nine potions make the box, not stamina, the thing that runs
        // out.
        Books.FillBox(roomLeft: 1);
        Repeat(1, potions: 9);
        game.Do("wait 5m for #AUTOPLAY_END1", "tap Yes");
        Assert.Equal(monstersBefore + 1, Books.Monsters.Length);
        Assert.Equal(AutoPlayController.TotalWinCount, Books.Clears(1) - clearsBefore);
        // One more potion would have lifted stamina to 10 or above, so a value under 10 shows that
        // none was drunk after the box filled.
        Assert.InRange(Books.User.energy, 0, StaminaInPotion - 1);
    }

    /// <summary>
    /// The event closes either during the first battle, before a win counts, or on the reward
    /// screen, after one. The player lands on a different page in each case, and one of the two
    /// potions is gone in both.
    /// </summary>
    [Theory]
    [InlineData("#INGAME_WAVE", 0, "Presents")]
    [InlineData("#RESULT_REWARDS", 1, "Dungeon")]
    public void An_event_that_ends_stops_it_and_leads_out_of_the_quest(string endsAt, int wins, string landsAt)
    {
        Repeat(FestivalQuest);
        game.Do($"wait for {endsAt}", "skip 14d", "wait for #AUTOPLAY_END4", "tap Yes");
        Assert.Equal((wins, 1), (AutoPlayController.TotalWinCount, Books.Count($"Item:{Potion}")));
        game.Do("tap Close", $"wait for {landsAt}");
    }

    [Theory]
    [InlineData("ExpiredQuest", "Presents")]
    [InlineData("notify code 18002", "Dungeon")]
    public void A_quest_that_the_server_calls_ended_stops_it_at_once_and_leads_out_of_it(string refusal, string landsAt)
    {
        Repeat(FestivalQuest);
        game.WaitUntil("a win", () => AutoPlayController.TotalWinCount == 1);
        // One refusal is enough here, whereas an ordinary failure has to happen twice before the
        // run stops.
        game.Do($"fail /quest/startQuest with {refusal}", "wait for #AUTOPLAY_END4", "tap Yes");
        Audit();
        game.Do("tap Close", $"wait for {landsAt}");
    }

    [Fact]
    public void A_stop_at_any_moment_leaves_the_panel_true()
    {
        const int FramesOfARound = 330, Stride = 19;
        // Stops the run at frames 0, 19, 38 and so on up to 323, eighteen moments in all, instead
        // of trying each frame.
        for (int frames = 0; frames < FramesOfARound; frames += Stride)
        {
            Repeat(FestivalQuest);
            game.Steps(frames);
            game.Do("tap Stop", "wait 10s");
            Audit();
            // Game time runs at 30 frames a second, with two seconds of slack. The ten seconds
            // spent on the panel must not count: a stop at frame 323 may show 12.8 at most.
            Assert.InRange(AutoPlayController.ElapsedTime, 0, frames / 30f + 2);
            Assert.Equal(Books.QuestUnderWay is not null, AutoPlayAudit.Panel.IsBattleLeft);

            // A battle that was under way has waited behind the panel, and goes on now.
            game.Do("tap Close");
            // The battle has to be over before the next pass, where Repeat takes new starting
            // figures.
            game.WaitUntil("the battle's end", () => Books.QuestUnderWay is null);
            game.Do("wait 1s");
            SystemManager.Instance.BackToHome();
            game.Do("wait for Presents", "tap Greeting until it is gone");
        }
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("garbage")]
    [InlineData("notify")]
    public void One_failure_of_any_call_passes_unnoticed(string fault)
    {
        Repeat(FestivalQuest);
        // The five faults are armed together before the run gets far, and each is used up by one
        // call, so the usual five wins must still come out.
        foreach (string path in new[] { "/item/consume", "/quest/startQuest", "/monster/bookList", "/quest/list", "/quest/endQuest" })
            game.Do($"fail {path} with {fault}");
        game.Do("wait 3m for #AUTOPLAY_END2", "tap Yes");
        Assert.Equal(5, AutoPlayController.TotalWinCount);
        Audit();
    }

    [Theory]
    [InlineData("/item/consume", "notify 2 times")]
    [InlineData("/item/consume", "cut 10 times")]
    [InlineData("/quest/startQuest", "garbage 2 times")]
    [InlineData("/quest/startQuest", "cut 10 times")]
    [InlineData("/quest/startQuest", "BackToHome 2 times")]
    [InlineData("/monster/bookList", "refused 10 times")]
    [InlineData("/quest/list", "notify 2 times")]
    [InlineData("/quest/endQuest", "notify 2 times")]
    [InlineData("/quest/endQuest", "cut 10 times")]
    public void A_second_failure_stops_it_and_nothing_is_lost_or_doubled(string path, string fault)
    {
        Repeat(FestivalQuest);
        // The fault is armed after a first win, so the stop falls in the middle of a run that
        // already has something to lose.
        game.WaitUntil("a win", () => AutoPlayController.TotalWinCount == 1);
        game.Do($"fail {path} with {fault}", "wait 2m for #AUTOPLAY_END5", "tap Yes", "wait 1s", "tap Yes if there", "wait 10s");
        Audit();
        game.Do("tap Close");
    }

    [Fact]
    public void A_quest_begun_on_another_device_stops_it_says_so_and_leaves_the_panel_to_be_read()
    {
        Repeat(FestivalQuest);
        WaitForBattle();
        using var other = game.OpenOtherDevice();
        // The run has drained the stamina, so the other device is given enough to pay for its own
        // quest.
        Books.SetStamina(20);
        // Starting with endsBattle set displaces the battle that the first device is still
        // fighting, whose report is then refused.
        var begin = new QuestStartQuestRequest { questId = 1, userMonsterPartyId = Books.Parties[0].id, endsBattle = true };
        other.Post<QuestStartQuestResponse>("/quest/startQuest", begin);
        game.Do("expect a refusal", "expect a refusal", "wait 2m for #AUTOPLAY_END5", "tap Yes", "see \"You have begun another\"", "tap Yes");
        game.Do("wait 3s", "see \"Won: 0\"", "tap Close", "wait for Presents");
    }

    [Fact]
    public void An_error_that_leads_to_the_title_takes_the_run_with_it()
    {
        Repeat(FestivalQuest);
        WaitForBattle();
        SystemManager.Instance.BackToTitle();
        game.Do("wait 2s", "don't see Stop");
        Assert.False(AutoPlayController.IsPlaying || Stage.Current.KeepsDisplayAwake);
        Assert.Null(AutoPlayController.Run);
    }

    /// <summary>
    /// Leaves the player with no stamina and a known number of potions, so that a run has to begin
    /// by drinking one.
    /// </summary>
    void Repeat(int quest, int potions = Potions)
    {
        Books.SetStamina(0);
        Books.Set($"Item:{Potion} {potions}");
        // The server's record was changed behind the client's back, so the client must load the
        // player again. Id 0 means that nobody is loaded yet, and going home does it.
        if (User.User.id == 0) game.GoHome();
        else game.Await("the player", new UserGetInfoApi().SendRequest());
        // The client's own potion row is set to the same amount; a player without such a row gets
        // one under a made-up id.
        User.UpdateUserItems([new() { id = User.GetUserItemByItemId(Potion)?.id ?? Potion, itemId = Potion, amount = potions }]);
        questId = quest;
        // Taken after the preparation and before the run starts, since a later reading would
        // already include its results.
        clearsBefore = Books.Clears(quest);
        monstersBefore = Books.Monsters.Length;
        game.Do("note the books");
        game.RepeatQuest(quest);
    }

    SceneBase? WaitForBattle()
    {
        game.Do("wait for #INGAME_WAVE");
        return SceneLoader.Current;
    }

    /// <summary>For runs of under three minutes, in which a point of stamina at most comes back by itself.</summary>
    void Audit(int potions = Potions)
    {
        Assert.False(AutoPlayController.IsPlaying || Stage.Current.KeepsDisplayAwake);
        game.Audit.Check();

        int wins = Books.Clears(questId) - clearsBefore;
        int drunk = potions - Books.Count($"Item:{Potion}");
        // Stamina is paid at the start, so a battle that is still open counts along with the won
        // and the lost.
        int starts = wins + AutoPlayController.TotalLoseCount + (Books.QuestUnderWay is null ? 0 : 1);
        Assert.Equal(potions - drunk, AutoPlayController.RemainPotion);
        // What is left, less what was drunk, plus what was spent, is what came back by itself.
        // With two potions and five starts at 4, 0 - 20 + 20 gives 0.
        Assert.InRange(Books.User.energy - drunk * StaminaInPotion + starts * Caches.Quest.SelectedQuestNeedEnergy, 0, 1);
        Assert.InRange(Books.User.energy, 0, StaminaInPotion - 1);
    }
}
