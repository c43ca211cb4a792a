using System.Xml.Linq;

namespace Quillmoor;

/// <summary>The way into the game, on a stage that has its platform and its <see cref="GameSettings"/>.</summary>
public static class Boot
{
    public const string EmptyPage = "empty";
    const string FirstPicture = "title/special", FirstFriend = "title/quillura", TitleCast = "title/monsters/";

    /// <summary>What developers can open in place of the game, with <c>--open</c> or a play's <c>open</c>.</summary>
    public static readonly IReadOnlyDictionary<string, Action> Pages = new Dictionary<string, Action>
    {
        ["shell"] = ShellSamplerContext.Show,
        [EmptyPage] = () => { },
        ["effects"] = EffectSheetContext.Show,
        ["example"] = ExampleScreen.Show,
        ["gallery"] = GalleryContext.Show,
    };

    /// <summary>Decoding it takes about as long as opening the window, so a program does both at once.</summary>
    public static void ReadFirstPicture(float? pixelsPerUnit = null)
    {
        BuiltInPictures.Instance.ReadAhead(FirstPicture, pixelsPerUnit);
        BuiltInPictures.Instance.ReadAhead(FirstFriend, pixelsPerUnit);
    }

    /// <summary>Needs no view file and no server, so it can be the very first frame. The title scene takes its place.</summary>
    public static void ShowFirstPicture()
    {
        var page = new SceneObject("FirstPicture") { Width = Length.Rest(0), Height = Length.Rest(0) };
        page.Add(new Image { Sprite = BuiltInPictures.Instance.Find(FirstPicture), Fit = ImageFit.Bleed });
        new SceneObject("Quillura", page) { At = Place.Centered with { Offset = new Vector2(0, 122) } }
            .Add(new Image { Sprite = BuiltInPictures.Instance.Find(FirstFriend) });
    }

    /// <summary>Has other threads decode the title's pictures and scale the large ones, which would hold up the game for long.</summary>
    public static void ReadTitlePictures()
    {
        float scale = Canvas.Current.PixelsPerUnit;
        // The title begins with the first picture, which is there already, but may be too coarse.
        if (!SparingPictures.IsHalfEnough()) ReadFirstPicture(scale);
        BuiltInPictures.Instance.ReadAhead("title/scene", scale);
        foreach (string monster in Pictures.NamesIn(TitleCast)) BuiltInPictures.Instance.ReadAhead(TitleCast + monster, scale);
        BuiltInPictures.Instance.ReadAhead(PlayerLanguage.Chosen == LanguageType.Ja ? "title/logo_ja" : "title/logo_en", scale);
        BuiltInPictures.Instance.ReadAhead("toys/feather");
        BuiltInPictures.Instance.ReadAhead("effects/petal");
        BuiltInPictures.Instance.ReadAhead("mascots/hello");
    }

    /// <summary>Has other threads read the view files, for which everything else waits.</summary>
    public static void ReadViews() => _ = ViewLibrary.Current;

    /// <summary>Has another thread load what the title did without.</summary>
    public static void LoadClasses() => Task.Run(ViewLibrary.Current.Types.LoadAll);

    /// <summary>What can be done before the server's address is known.</summary>
    public static void Prepare()
    {
        Theme.Current.FallBackOn(BuiltInTheme);
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        Stage.Provide<ISoundCues>(SoundManager.Instance);
        SystemManager.Create();
        AutoPlayController.Create();
        Stage.Provide<IPvpPartyStates>(new PvpPartyStates());
        Tour.ProvideGuides();
    }

    /// <summary>Has the page on top do its exit work before the program ends, such as to report eggs that have just hatched.</summary>
    public static Coroutine? Leave() => SceneLoader.Current is { } scene ? scene.StartCoroutine(scene.OnSceneExit()) : null;

    /// <summary>Follows <see cref="Prepare"/>.</summary>
    public static void Start(string? page = null)
    {
        Stage.Provide(new Housekeeping());
        if (page is null) Hub.SceneLoader.LoadScene(SceneType.Title, passOnExit: false);
        else (Pages.GetValueOrDefault(page) ?? DeveloperTools.Pages[page])();
        if (GameSettings.Current.IsForDevelopers) DeveloperTools.Start();
    }

    /// <summary>Windows open and close by the theme, so the game can't go on without one.</summary>
    static XElement BuiltInTheme()
    {
        using var file = typeof(Boot).Assembly.GetManifestResourceStream(Theme.FileName)
            ?? throw new InvalidOperationException("The program has been built without its theme.");
        return XElement.Load(file, LoadOptions.SetLineInfo);
    }
}
