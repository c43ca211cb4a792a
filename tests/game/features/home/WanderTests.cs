using Quillmoor.Desktop;
using Quillmoor.UI;

namespace Quillmoor.Tests;

public sealed class WanderTests
{
    [Fact]
    public void Whoever_is_greeted_stays_and_a_pat_pleases_it_beyond_the_greeting()
    {
        const int FramesOfAPat = 36, FewestFramesPerGreeting = 300;
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        game.Do("wait 1s");
        Wander[] friends = [.. Eyes.All<Wander>()];

        int start = Time.FrameCount;
        for (int greeting = 0; greeting < 10; greeting++)
        {
            game.WaitUntil("a greeting to end", () => !friends.Any(IsGlad));
            game.WaitUntil("a greeting", () => friends.Any(IsGlad), patience: TimeSpan.FromMinutes(3));
            var glad = friends.Where(IsGlad).ToDictionary(friend => friend, friend => friend.Object.X);
            for (int frame = 0; frame < 30; frame++)
            {
                game.Steps();
                Assert.All(glad, each => Assert.Equal(each.Value, each.Key.Object.X, tolerance: 0.01f));
            }
        }

        // One every few seconds would be a tic.
        Assert.True(Time.FrameCount - start > 10 * FewestFramesPerGreeting, $"Ten greetings in {Time.FrameCount - start} frames.");

        var patted = friends.First(IsGlad);
        patted.Object.GetInParents<ContextBehaviour>()!.BindContext!.Invoke("SelectMonster");
        for (int frame = 0; frame < FramesOfAPat; frame++)
        {
            Assert.True(IsGlad(patted));
            game.Steps();
        }
    }

    static bool IsGlad(Wander friend) => friend.Body!.AllInChildren<MonsterFace>().Any(face => face.IsGlad);
}
