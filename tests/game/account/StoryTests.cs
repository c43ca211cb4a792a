/*
 * Plays the story scene with prepared pages and listens through the mixer's `Started` event. The
 * listener has to be in place before `StartAt`, or it would miss the sounds of the first page.
 */
namespace Quillmoor.Tests;

public sealed class StoryTests : HubTest
{
    [Fact]
    public void Each_page_brings_a_phrase_of_its_own_and_the_one_before_dies_away()
    {
        List<AudioSource> phrases = [];
        Stage.Service<Mixer>().Started += source =>
        {
            // The wind plays beside the phrases and would upset their count and order.
            if (source.Clip.Name != nameof(SEType.StoryWind)) phrases.Add(source);
        };
        Network.Next(Replies.Success("""{"stories":[{"textTag":"STORY_TEXT1"},{"textTag":"STORY_TEXT2"},{"textTag":"STORY_TEXT3"}]}"""));
        StartAt(SceneType.Story);
        var story = Assert.IsType<StoryContext>(SceneLoader.Current?.Object.GetInChildren<ContextBehaviour>()?.BindContext);
        for (int page = 1; page < 3; page++)
        {
            Game.Seconds(1);
            story.SelectNextEvent.SafeInvoke();
        }

        // Long enough for the phrase before to fade, short enough for the last one to be still
        // playing.
        Game.Seconds(0.5f);
        Assert.Equal(["StoryFeathers", "StoryQuill", "StoryDew"], phrases.Select(phrase => phrase.Clip.Name));
        Assert.Equal([false, false, true], phrases.Select(phrase => phrase.IsPlaying));

        story.SelectSkipEvent.SafeInvoke();
        Game.Seconds(0.5f);
        Assert.False(phrases[^1].IsPlaying);
    }

    [Fact]
    public void The_wind_blows_for_as_long_as_a_page_is_read()
    {
        List<AudioSource> sounds = [];
        Stage.Service<Mixer>().Started += sounds.Add;
        Network.Next(Replies.Success("""{"stories":[{"textTag":"STORY_TEXT1"}]}"""));
        StartAt(SceneType.Story);
        // Any sound will do, so the wind may loop or start afresh, but it must be heard at each of
        // the thirty seconds.
        for (int second = 0; second < 30; second++)
        {
            Game.Seconds(1);
            Assert.Contains(sounds, sound => sound.IsPlaying);
        }
    }
}
