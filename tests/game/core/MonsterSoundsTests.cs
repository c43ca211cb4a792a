namespace Quillmoor.Tests;

public sealed class MonsterSoundsTests : IDisposable
{
    readonly TestStage stage = new();
    readonly List<AudioSource> heard = [];

    public MonsterSoundsTests() => Stage.Service<Mixer>().Started += heard.Add;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_line_keeps_its_voice_and_deepens_as_it_grows()
    {
        foreach (int size in new[] { 45, 140, 260 })
        {
            new MonsterModel { raceType = 8, size = size }.Call();
            stage.Seconds(1);
        }

        Assert.All(heard, call => Assert.Equal("QuadCall", call.Clip.Name));
        Assert.True(heard[0].Speed > heard[1].Speed && heard[1].Speed > heard[2].Speed);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(8800)]
    public void The_smallest_and_the_largest_are_no_caricatures(int size)
    {
        new MonsterModel { raceType = 6, size = size, elementType = ElementType.Dark }.Call();

        Assert.InRange(heard.Single().Speed, 0.62f, 1.6f);
    }

    [Fact]
    public void A_monster_strikes_in_two_ways_that_suit_its_build()
    {
        var bird = new MonsterModel { raceType = 2 };

        Assert.Equal([SEType.Peck, SEType.Flap], Enumerable.Range(0, 50).Select(_ => bird.NextBlow()).Distinct().Order());
    }
}
