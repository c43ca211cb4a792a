/*
 * Checks the developer pages from both sides: a player's game neither shows nor answers them, and
 * a developer's game can use them without harm to saved data. Most tests call Open, which starts a
 * game on one page with IsForDevelopers set, and then act by script or directly on the options
 * objects. They compare the state of the server, the caches or the panel text afterwards.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class DeveloperToolsTests
{
    [Fact]
    public void A_player_has_no_panel_and_no_endpoint_for_it()
    {
        using var game = TestGame.Start();
        game.Do("wait 1s", "don't see Debug");
        Assert.False(game.Server.Answers("GET", "/debug/battle/getAllMaster"));
        Assert.False(game.Server.Answers("POST", "/monster/convert-monster"));
    }

    [Fact]
    public void A_test_account_is_made_once_and_never_replaces_a_saved_one()
    {
        using var game = Open("register", Account.New);
        game.Do("tap \"TestUserRegisterApi\"", "wait for \"statusCode Success\"");
        // The keys are taken before the restart, because the later check compares them with what
        // is saved after the second attempt.
        string[] keys = SaveData.Instance.UserData.PrivateKeys;
        Assert.Equal("ci-test-user", game.Server.Player.User.name);

        game.Do("restart", "tap \"TestUserRegisterApi\"", "wait for #DEV_HAS_ACCOUNT");
        // Assert.Single also proves that the first registration left exactly one key. The second
        // attempt must neither add to it nor replace it.
        Assert.Equal([Assert.Single(keys)], SaveData.Instance.UserData.PrivateKeys);
    }

    [Theory]
    [InlineData("endpoints", "\"WorldTreeList\"", "\"Success\"")]
    [InlineData("endpoints", "\"GetMonster\"", "\"Success\"")]
    [InlineData("endpoints", "\"DebugAddMonster\"", "\"Success\"")]
    [InlineData("sound", "#DEV_PLAY", "\"Attack\"")]
    [InlineData("timeline", "Play", "Play")]
    public void A_trial_goes_through(string page, string button, string outcome)
    {
        using var game = Open(page);
        // The button is tapped again after its outcome is seen, so that a second use is also
        // covered by the check of the log.
        game.Do($"tap {button}", $"see {outcome}", $"tap {button}");
        Assert.DoesNotContain(game.Logged, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void The_options_reach_the_game()
    {
        using var game = Open("sound");
        game.Do("wait for #DEV_PLAY");
        var options = DebugOptions.Current;

        float usualWait = SystemManager.Instance.GetWaveWaitTime();
        options.WaveWaitTime = 0;
        Assert.Equal(0, SystemManager.Instance.GetWaveWaitTime());
        // A negative wait drops the override: after 0 has taken effect, setting -1 makes the
        // option read as the usual wait again.
        options.WaveWaitTime = -1;
        Assert.Equal(usualWait, options.WaveWaitTime);

        // The value is a run of triples that begin with a quest id, here 3 and 7. Their keys are
        // deleted, while quest 1 keeps its key although a 1 stands second in the first triple.
        Caches.Master.SetOperationConfigs([new() { key = "quest_clear_tutorial_version_info", value = "3,1,2030-01-01,7,2,2030-01-01" }]);
        int[] quests = [1, 3, 7];
        foreach (int quest in quests) Preferences.SetInt($"QuestTutorial-{quest}", 1);
        options.ResetFirstTips();
        Assert.Equal([1], quests.Where(quest => Preferences.HasKey($"QuestTutorial-{quest}")));

        int monsters = game.Server.Player.Monsters.Length;
        options.MonsterAmount = 3;
        options.ExecuteRandomAddMonster();
        // The added monsters are counted on the server, so the game gets time to deliver them
        // first.
        game.Wait(TimeSpan.FromSeconds(7));
        Assert.Equal(monsters + 3, game.Server.Player.Monsters.Length);
    }

    [Fact]
    public void A_search_without_a_name_keeps_the_text_and_one_without_a_match_empties_it()
    {
        using var game = Open("sound");
        game.Do("wait for #DEV_PLAY");
        // Koeda has Butt as its second skill and nobody has Butter, so the searches below meet a
        // skill with a user and one without.
        Caches.Master.SetMonsters([new() { id = 1, nameEN = "Koeda", activeSkillId2 = 8 }, new() { id = 2, nameEN = "Kogari" }]);
        Caches.Master.SetSkills(
            [new() { id = 8, nameEN = "Butt", effectIds = "4_5" }, new() { id = 9, nameEN = "Butter", effectIds = "6" }]);
        const string Both = "Koeda : ID = 1\n(スキル2) Butt : ID = 8\n \nKogari : ID = 2";
        var search = OriginalDebugOptions.Current;

        // The order matters: the empty name must find the text that "Ko" left behind. The
        // lower-case "ko" then matches neither name, since case counts, and clears it.
        foreach (var (name, shown) in new[] { ("Ko", Both), ("", Both), ("ko", "") })
        {
            search.SearchMonsterName = name;
            search.SearchMonster();
            Assert.Equal(shown, DebugPanelContext.Current.SearchText);
        }

        // The search matches part of a name, so "Butt" finds Butter as well.
        search.SearchSkillName = "Butt";
        search.SearchSkill();
        Assert.Equal(
            "Butt : ID = 8\neffect = 4_5\n使用モンスター(ID)：Koeda(1)\n \nButter : ID = 9\neffect = 6\n使用モンスター：なし",
            DebugPanelContext.Current.SearchText);
    }

    static TestGame Open(string page, Account account = Account.Veteran) =>
        new(new PlaySetup { Account = account, IsForDevelopers = true, Page = page });
}
