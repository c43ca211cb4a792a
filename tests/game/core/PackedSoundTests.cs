namespace Quillmoor.Tests;

public sealed class PackedSoundTests
{
    [Fact]
    public void Every_sound_and_piece_of_music_has_been_composed()
    {
        using var stage = new TestStage();
        var sounds = new BuiltInSounds();
        Assert.All(Enum.GetValues<SEType>(), type => Assert.NotNull(sounds.Effect(type)));
        Assert.All(Enum.GetValues<BGMType>().Except([BGMType.None]), type => Assert.NotNull(sounds.Music(type)));
    }

    [Fact]
    public void Battles_have_two_places_to_begin_their_tune()
    {
        using var stage = new TestStage();
        var sounds = new BuiltInSounds();
        var tunes = Enum.GetValues<BGMType>().Where(type => $"{type}".StartsWith(nameof(BGMType.Ingame)));
        Assert.All(tunes, type => Assert.InRange(sounds.Music(type)!.Entry, 20, 60));
    }
}
