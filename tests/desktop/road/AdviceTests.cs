using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

[Collection("Simulations"), Trait("Pace", "Slow")]
public class AdviceTests
{
    const int Players = 24;

    // Nearly all of the time goes into their journeys, so one set serves all tests.
    static readonly Lazy<Team[][]> Parties =
        new(() => AdviceTrial.PartiesOf(Players, firstSeed: 1, new Referee(SparringOf(Load()))));

    readonly GameContent content = Load();

    /// <summary>
    /// Powers are not to be fitted to these players: find them with others, `advice --seed 500`. Luck may put a quest in thirty beyond the bounds
    /// for so few.
    /// </summary>
    [Fact]
    public void Quests_advise_the_right_power_and_element()
    {
        var trial = NewTrial();
        Quest[] quests = [.. AdviceTrial.JudgedIn(content.Quests)];
        string[] faults = [.. quests.SelectMany(trial.FaultsOf)];
        Assert.True(faults.Length <= quests.Length / 30, string.Join('\n', faults));
    }

    [Fact]
    public void Wrong_advice_is_found()
    {
        var quest = content.Quests.Quests[20];
        quest.row.tips = quest.row.tips.Replace("水属性", "草属性");
        quest.row.recommendedBp /= 2;
        var trial = NewTrial();
        Assert.Contains("at the recommended", trial.FaultsOf(quest).First());

        quest.row.recommendedBp *= 2;
        Assert.Contains("the tip names Grass", trial.FaultsOf(quest).Last());
    }

    static GameContent Load() => GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);

    static Sparring SparringOf(GameContent content) => new(content.Monsters, problem => Assert.Fail(problem));

    AdviceTrial NewTrial() => new(content, SparringOf(content), Parties.Value);
}
