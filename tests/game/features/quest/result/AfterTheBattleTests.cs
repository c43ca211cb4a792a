/*
 * Checks the steps that follow a won quest, without playing one: which quest or dungeon comes
 * next, which tip pages appear, and which hatched eggs get a show. The tests fill the static
 * Caches or pass models directly and call the deciding method. Tips also use Preferences to
 * remember what was seen and coroutines that wait until a tip is closed, so those tests depend on
 * the order of their steps.
 */
namespace Quillmoor.Tests;

/// <summary>What a won quest leads to: the next quest, tips, and a show for some of its eggs.</summary>
public sealed class AfterTheBattleTests : HubTest
{
    /// <summary>
    /// The list runs 7, 3, 5: higher priority first, then lower id. A first clear of 7 leads to 3,
    /// and one of the last quest, 5, stays there. Null clears mean no record and count as none. A
    /// repeated clear returns the same quest even when the list lacks it, as with 9, but a first
    /// clear of 9 finds no place and gives null.
    /// </summary>
    [Theory]
    [InlineData(7, 0, 3)]
    [InlineData(3, 0, 5)]
    [InlineData(3, null, 5)]
    [InlineData(3, 1, 3)]
    [InlineData(5, 0, 5)]
    [InlineData(9, 0, null)]
    [InlineData(9, 1, 9)]
    public void Only_a_first_clear_leads_on_to_the_following_quest(int questId, int? clears, int? next)
    {
        var dungeon = new QuestListResponse
        {
            quests = [new() { id = 5, displayPriority = 1 }, new() { id = 3, displayPriority = 1 }, new() { id = 7, displayPriority = 2 }],
            userQuests = clears is { } count ? [new() { questId = questId, clearCount = count }] : [],
        };
        Assert.Equal(next, QuestReport.NextQuestId(questId, dungeon));
    }

    /// <summary>
    /// The array holds clears from before the win, so the won quest counts in addition to it: with
    /// 1 and 3 cleared, winning 2 completes the dungeon. Winning a quest that was already cleared
    /// opens nothing.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 1, 2 }, false, true)]
    [InlineData(2, new[] { 1 }, false, false)]
    [InlineData(3, new[] { 1, 2, 3 }, false, false)]
    [InlineData(3, new[] { 1, 2 }, true, false)] // it was completed before the tables gave it quest 3
    [InlineData(3, new[] { 1 }, false, false)] // quest 2 is new, and 3 was open already
    [InlineData(2, new[] { 1, 3 }, false, true)]
    public void A_win_opens_the_next_dungeon_if_it_completes_its_own(int questId, int[] cleared, bool wasComplete, bool opens)
    {
        // Dungeon 2 follows dungeon 1 because its priority is the next lower one.
        Caches.Master.UpdateDungeons(
        [
            new() { id = 1, type = DungeonType.Main, displayPriority = 9, questIds = "1,2,3" },
            new() { id = 2, type = DungeonType.Main, displayPriority = 8 },
        ]);
        Caches.User.UpdateUserDungeons([new() { dungeonId = 1, clearCount = wasComplete ? 1 : 0 }]);
        Caches.Quest.UpdateUserQuest([.. cleared.Select(id => new UserQuestModel { id = id, questId = id, clearCount = 1 })]);

        Assert.Equal(opens ? 2 : null, new QuestModel { id = questId, dungeonId = 1 }.OpenedDungeon()?.id);
    }

    [Fact]
    public void The_newest_version_of_a_tip_that_has_begun_shows_once()
    {
        // The value is a flat run of triples: quest id, version, start time. Version 3 starts in
        // 2099, so version 2 is the newest that has begun.
        const string Versions = "4,1,2020-01-01 00:00:00,4,2,2021-01-01 00:00:00,4,3,2099-01-01 00:00:00";
        Caches.Master.SetOperationConfigs(
        [
            new() { key = "quest_clear_tutorial_version_info", value = Versions },
            new() { key = "quest_clear_tutorial_assets_id4_v2", value = "Quest,Mission" },
            new() { key = "password_tips_version_info", value = "4,1,2020-01-01 00:00:00" },
        ]);

        // ToList starts the three coroutines once and in order. Quest 5 has no tip and ends at
        // once, the first 4 waits on its open tip, and the second 4 finds that version already
        // marked as seen.
        var reading = new[] { 5, 4, 4 }.Select(questId => GlobalCoroutine.Instance.StartCoroutine(QuestTips.TryShowQuestTips(questId))).ToList();
        Assert.Equal([true, false, true], reading.Select(tips => tips.IsDone));
        Assert.Single(Hub.OverContentParent.Children);
        var tip = Topmost<TutorialContext>(Hub.OverContentParent);
        // The version is stored while the tip is still open, which is what stops the second
        // request. The page name gets the language as its suffix.
        Assert.Equal(("Quest_en", 2), (tip.AssetPath, Preferences.GetInt("QuestTutorial-4")));

        tip.Close();
        // The waiting coroutine needs frames after the close before it can finish.
        Game.Steps(2);
        Assert.True(reading[1].IsDone);
        Assert.False(Preferences.HasKey("PasswordTips"), "A tip without pages has not been seen.");
    }

    [Fact]
    public void The_password_tips_show_the_highest_version_that_has_begun_and_has_pages()
    {
        // The first number of a triple does not matter for password tips: version 3 is chosen
        // although it stands under 9, and version 5 has not begun.
        const string Starts = "4,2,2020-01-01 00:00:00,9,3,2021-01-01 00:00:00,4,5,2099-01-01 00:00:00";
        var versions = new OperationConfigModel { key = "password_tips_version_info", value = Starts };
        Caches.Master.SetOperationConfigs([versions]);
        // Nothing may be marked as seen here, or the same version could not be shown once its
        // pages exist below.
        Assert.Empty(TipPages.Password.TakeUnseen());

        Caches.Master.SetOperationConfigs([versions, new() { key = "password_tips_assets_v3", value = "Quest,Mission" }]);
        Assert.Equal(["Quest", "Mission"], TipPages.Password.TakeUnseen());
        // Taking the pages marks the version as seen, so a second call gets none.
        Assert.Empty(TipPages.Password.TakeUnseen());
    }

    [Fact]
    public void New_and_rare_monsters_get_a_show_and_unknown_ones_no_cell()
    {
        Caches.Master.UpdateEggs([new() { id = 1 }]);
        Caches.Master.SetMonsters([new() { id = 1 }, new() { id = 2 }]);
        var rare = Hatch(3);
        // Monster 3 is missing from the master data, so its cell has to come from the model that
        // the egg carries. Monster 4 has neither and is left out.
        rare.monster = new() { id = 3, isToken = true };

        // The set holds the monsters that are not new. The first 2 is new and gets a show, and its
        // twin no longer counts as new. Monster 3 is known, but being a token monster earns it the
        // show.
        var eggs = RewardEgg.AllIn([Hatch(1), Hatch(2), Hatch(2), rare, Hatch(4)], new HashSet<int> { 1, 3 });

        Assert.Equal([(1, false, false), (2, true, true), (2, false, false), (3, false, true)],
            eggs.Select(egg => (egg.Monster.id, egg.IsNew, egg.DeservesShow)));

        static EggHatchResultModel Hatch(int monsterId) =>
            new() { eggId = 1, rewardItem = new() { gameObjectType = GameObjectType.Monster, gameObjectId = monsterId } };
    }
}
