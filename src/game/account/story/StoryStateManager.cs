/*
 * Runs a story in two states that share its pages: Init fills Stories and enters Main only when
 * there is at least one, because Main reads page 0 at once.
 */
namespace Quillmoor.Screens;

public enum StoryStateType { Init, Main }

/// <summary>The two steps of a story, and what they share.</summary>
public sealed class StoryStateManager(SceneBase scene, StoryGroup group) : StateManager<StoryStateManager, StoryStateType>(scene)
{
    public StoryGroup StoryGroup => group;
    public StoryContext StoryContext { get; } = new();

    /// <summary>The pages, in their order.</summary>
    public StoryModel[] Stories { get; set; } = [];

    /// <summary>
    /// Both states end here: Init when there are no pages, Main after the last page or a skip.
    /// </summary>
    public static void GoHome() =>
        Hub.FadeController.FadeOut(FadeController.ShortSeconds, isShowTips: false, () => Hub.SceneLoader.LoadScene(SceneType.MainMenu));

    protected override void Create()
    {
        Register(StoryStateType.Init, new StoryStateInit(this));
        Register(StoryStateType.Main, new StoryStateMain(this));
    }
}
