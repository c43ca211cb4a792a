/*
 * Drives the whole game through the quest scenes with written commands such as tap, see and skip,
 * and looks into the static Caches where the screen does not tell enough. The constructor starts a
 * game and walks to the dungeon list, where each test begins; Dispose ends that game. Tests change
 * the server's player or set a delay or fault before the step that should meet it, so the order of
 * commands matters.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class QuestSceneTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public QuestSceneTests()
    {
        game.GoHome();
        game.Do("tap Quest", "wait for Dungeon");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_scene_opens_where_the_player_has_left_off()
    {
        // Choosing a dungeon and a quest first fills the caches that the returns below depend on.
        game.Do("tap 1st Dungeon", "tap 1st QuestCell", "wait for Enemy");
        var cover = SystemManager.Instance.FadeController;
        (QuestFromType From, int Next, string Sight)[] ways =
        [
            (QuestFromType.IngameResult, 2, "QuestCell"),
            (QuestFromType.IngameLose, 2, "Start"),
            (QuestFromType.QuestDetail, 2, "ChooseParty beside \"First Steps\""),
            (QuestFromType.IngameWin, 2, "ChooseParty beside \"The Frog Chorus\""),
            (QuestFromType.IngameWin, 999, "Dungeon"),
        ];

        foreach (var (from, next, sight) in ways)
        {
            Caches.Quest.UpdateQuestSelect(from);
            Caches.Quest.UpdateNextQuestId(next);
            // The slow answers show whether the cover waits for its data. If it lifted early, the
            // sight looked for right after it would be missing.
            game.Do("delay /quest/* by 5s");
            SystemManager.Instance.GoTo(SceneType.Quest);
            // Waiting for the opaque cover must come first: the old scene is uncovered too, and
            // the next wait would end at once.
            game.WaitUntil("the cover to come", () => cover.IsOpaque);
            game.WaitUntil("the cover to lift", () => !cover.IsOpaque);
            game.Do($"see {sight}");
            game.WaitUntil("the cover to be gone", () => !cover.IsCovering);
        }
    }

    [Fact]
    public void The_list_opens_at_the_dungeon_that_the_player_has_come_to()
    {
        game.Do("clear the road before quest 52", "tap Main", "wait 1s");
        game.Do("see \"Misty Fen\"", "see \"Aurora Icefield\"", "don't see \"Dewdrop Meadow\"");
    }

    [Fact]
    public void The_header_makes_way_for_a_dungeons_missions_each_time()
    {
        var header = SystemManager.Instance.Header;
        // The second visit shows that hiding and restoring still work after one full round.
        for (int visit = 0; visit < 2; visit++)
        {
            game.Do("tap 1st Missions", "tap Steps", "tap 1st Close", "wait until #MISSION_TEXT13 is gone");
            // Closing the inner window of steps must not bring the header back while the missions
            // are still open.
            Assert.False(header.IsOpen);
            game.Do("tap Close", "wait 1s");
            Assert.True(header.IsOpen);
        }
    }

    [Fact]
    public void The_next_quest_is_the_chosen_one_unless_that_opens_another()
    {
        game.Server.Player.ClearQuest(101);
        ShowEvents();
        game.Do("tap 1st Dungeon", "tap 1st QuestCell");
        Assert.Equal(101, Caches.Quest.NextQuestId);

        // The first quest was already cleared, so it stays the next one itself. The second has not
        // been, so winning it would open 103.
        game.Do("tap last Back", "tap 2nd QuestCell");
        Assert.Equal(103, Caches.Quest.NextQuestId);
    }

    [Fact]
    public void A_challenge_opened_from_the_list_costs_its_stamina()
    {
        ShowEvents();
        // The challenge goes from the dungeon list straight to its page, without a quest cell, so
        // the selection has to be stored on that way too.
        game.Do("tap \"Night Sky Challenge\"", "wait for #QUEST_TEXT24");

        Assert.Equal((121, 3), (Caches.Quest.SelectedQuestId, Caches.Quest.SelectedQuestNeedEnergy));
    }

    [Fact]
    public void The_price_on_an_open_page_follows_the_bonus_hours()
    {
        ShowEvents();
        game.Do("tap 1st Dungeon", "tap 1st QuestCell", "see #QUEST_TEXT60", "see \"30\" beside Cost");
        // The page is not opened again between the checks; only the clock moves, into the bonus
        // hours and out of them.
        game.Do("skip 2h", "see #QUEST_TEXT59", "see \"31\" beside Cost");
        game.Do("skip 2h", "see #QUEST_TEXT60", "see \"30\" beside Cost");
    }

    [Fact]
    public void The_bonus_price_holds_while_the_page_is_renewed()
    {
        game.Server.Player.ClearQuest(101);
        ShowEvents();
        // The delay is set after the page has loaded, so it holds back only the renewal.
        game.Do("tap 1st Dungeon", "tap 2nd QuestCell", "skip 2h", "see #QUEST_TEXT59", "wait 1s", "delay /quest/showDetail by 5s");
        Caches.Quest.DungeonBonusTime?.id = 7; // As another server may number it.
        // Asks for fresh data. One second later the answer, held for five, is still missing, and
        // the bonus price of 4 must come from what was known before.
        CacheEvents.Instance.Refetches++;
        game.Do("wait 1s");
        Assert.Equal(4, Caches.Quest.SelectedQuestNeedEnergy);
    }

    [Fact]
    public void The_drop_window_opens_only_on_an_answer()
    {
        game.Do("fail /quest/showDetail with notify");
        SystemManager.Instance.OpenQuestDrop(1);
        // The first call meets the fault, and dismissing the message must leave no empty window
        // behind. The second call gets an answer.
        game.Do("tap Yes", "wait 1s", "don't see #QUEST_DROPS");

        SystemManager.Instance.OpenQuestDrop(1);
        game.Do("tap DropMonster", "see #ACTIVE_SKILL");
    }

    /// <summary>
    /// Has to start from the dungeon list. Paging to the end brings in events beyond the first
    /// page.
    /// </summary>
    void ShowEvents() => game.Do("tap Event", "wait for NextPage", "tap NextPage until it is gone");
}
