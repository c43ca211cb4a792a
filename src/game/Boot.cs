namespace Quillmoor;

/// <summary>The way into the game, on a stage that has its platform and its <see cref="GameSettings"/>.</summary>
public static class Boot
{
    public const string EmptyPage = "empty";

    /// <summary>What developers can open in place of the game, with <c>--open</c> or a play's <c>open</c>.</summary>
    public static readonly IReadOnlyDictionary<string, Action> Pages = new Dictionary<string, Action>
    {
        ["shell"] = ShellSamplerContext.Show,
        [EmptyPage] = () => { },
        ["effects"] = EffectSheetContext.Show,
        ["example"] = ExampleScreen.Show,
        ["gallery"] = GalleryContext.Show,
    };

    public static void Start(string? page = null)
    {
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        Stage.Provide<ISoundCues>(SoundManager.Instance);
        var hub = SystemManager.Create();
        if (page is null) hub.SceneLoader.LoadScene(SceneType.Title, passOnExit: false);
        else Pages[page]();
    }
}
