using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class FormationTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    static int Level => User.GetUserFormationByFormationId(1)?.level ?? 0;

    [Fact]
    public void Every_try_is_paid_and_the_last_level_leads_back_to_a_list_that_offers_no_more()
    {
        game.GoHome();
        game.Do("tap Formation", "tap 1st Card");
        int failures = 0;
        while (Master.GetFormationLevel(1, Level + 1) is not null)
        {
            int level = Level;
            int left = SystemManager.Instance.Header.Gold - (Master.GetFormationLevel(1, level)?.needGoldToTryLevelUp ?? 0);
            game.Do("tap Upgrade", "tap Yes", "wait 1s");
            if (Level == level) failures++;
            game.Do(Level == level ? "tap Close" : "wait until Celebration is gone", $"own {left} \"Gold\"");
            Assert.Equal(left, SystemManager.Instance.Header.Gold);
        }

        game.Do("see #FORMATION_TEXT11", "tap 1st Card", "wait 1s", "don't see Upgrade");
        Assert.NotEqual(0, failures);
    }

    [Fact]
    public void Just_enough_gold_buys_one_try_also_when_its_answer_is_cut()
    {
        game.Do("set \"Gold 500\"", "fail /formation/tryToLevelUp with cut");
        game.GoHome();
        game.Do("tap Formation", "tap 1st Card", "tap Upgrade", "tap Yes", "wait 2s", "tap Yes if there");
        game.Do("wait for #FORMATION_SHORT_OF_GOLD", "wait 3s", "can't tap Upgrade", "own 0 \"Gold\"");
        Assert.Equal(2, Level);
    }
}
