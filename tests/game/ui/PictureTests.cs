using Quillmoor.Storage;

namespace Quillmoor.Tests;

public sealed class PictureTests : StoreTest
{
    static readonly string[] Names = ["items/berry", "items/mint", "monsters/koeda", "monsters/koeda_r", "monsters/umipo",
        "icons/monsters/koeda", "icons/monsters/koeda_r", "background/sea_back_R"];

    readonly SceneObject element;

    public PictureTests()
    {
        element = new SceneObject("picture") { Width = 900, Height = 100 };
        // Each picture is known by its width.
        OpenStore(Names.Select((name, index) => ("sprites/" + name, AssetKind.Picture, Png(index + 1, 1))));
        foreach (string name in Names) AssetBundleManager.SetExistenceCheckedAsset("sprites/" + name);
    }

    PictureLoader Loader => element.GetOrAdd<PictureLoader>();
    string? Shown => element.GetInChildren<Image>()?.Sprite is { } sprite ? Names[(int)sprite.PixelSize.X - 1] : null;
    IEnumerable<string> Held => Names.Where(name => AssetBundleManager.IsLoaded("sprites/" + name, Path.GetFileName(name)));

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(9)]
    public void A_picture_that_was_asked_for_earlier_never_shows_and_is_given_back(int framesBetween)
    {
        Loader.Show("items/berry.png");
        Game.Steps(framesBetween);
        Loader.Show("items/mint");

        Game.StepUntil(() => Shown is not null);
        Assert.Equal("items/mint", Shown);
        Game.Steps(10);
        Assert.Equal("items/mint", Shown);
        Assert.Equal(["items/mint"], Held);
    }

    [Fact]
    public void An_element_destroyed_while_it_loads_holds_nothing_and_holds_up_nobody()
    {
        var other = new SceneObject("other").Add<PictureLoader>();
        other.Show("items/berry");
        Loader.Show("items/berry");
        other.Object.Destroy();

        Game.StepUntil(() => Shown is not null, maxFrames: 10);
        element.Destroy();
        Assert.Empty(Held);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("items/")]
    [InlineData("items/.png")]
    public void An_empty_name_empties_the_picture_without_asking_anybody(string? name)
    {
        Loader.Show("items/berry");
        Game.Steps(10);
        Loader.Show(name);
        Game.Steps(10);

        Assert.Equal((null, 1), (Shown, Network.Sent.Count));
        Assert.Empty(Held);
        Assert.Empty(Game.Warnings);
    }

    [Fact]
    public void A_folder_binder_takes_a_bare_name_and_empties_for_none_but_a_present_stays()
    {
        var item = element.Add<UIItemBinder>();
        item.Value = "elsewhere/berry.png";
        Game.StepUntil(() => Shown == "items/berry");
        item.Value = "";
        Assert.Null(Shown);

        var present = element.Add<UIPresentBinder>();
        present.Value = "items/mint.png";
        Game.StepUntil(() => Shown == "items/mint");
        present.Value = "";
        Assert.Equal("items/mint", Shown);
    }

    [Fact]
    public void A_name_cannot_lead_out_of_the_pack()
    {
        string outside = Path.Combine(Game.Folders.Data, "secret.png");
        File.WriteAllBytes(outside, Png(1, 1));
        string name = Path.GetRelativePath(Path.Combine(Game.Folders.ReadOnly, "packed/builtin"), outside);

        Assert.Null(BuiltInPictures.Instance.Find(name));
    }

    [Fact]
    public void A_built_in_picture_that_could_not_be_read_is_there_the_next_time()
    {
        string file = Path.Combine(Game.Folders.ReadOnly, "packed/builtin/title/none.png");
        SafeFile.Write(file, Png(1, 1));
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.Null(BuiltInPictures.Instance.Find("title/none"));
        Assert.NotNull(BuiltInPictures.Instance.Find("title/none"));
    }

    [Theory]
    [InlineData("koeda", false, "monsters/koeda", false)]
    [InlineData("koeda.png", true, "monsters/koeda_r", false)]
    [InlineData("umipo", true, "monsters/umipo", true)]
    public void A_figure_faces_right_by_its_own_mirror_image_or_else_by_a_flip(string name, bool mirrored, string shown, bool flipped)
    {
        var binder = element.Add<UIMonsterPrefabBinder>();
        binder.SetIsMirrored(mirrored);
        binder.Value = name;
        Game.Steps(10);

        Assert.Equal((shown, flipped), (Shown, element.Find("Monster")?.Flip));
    }

    [Fact]
    public void A_flipped_icon_gives_up_its_flip_for_a_mirror_image()
    {
        element.Flip = true;
        Bind(new UIMonsterIconBinder(), "koeda");

        Assert.Equal(("icons/monsters/koeda_r", false), (Shown, element.Flip));
    }

    [Fact]
    public void An_address_in_the_store_becomes_a_bundle()
    {
        Bind(new UIUrlImageBinder(), NetworkManager.Instance.Asset + "monster/256/koeda.png");

        Assert.Equal("icons/monsters/koeda", Shown);
    }

    [Fact]
    public void A_background_is_known_by_its_bare_name_and_its_side()
    {
        Bind(new FieldImageBinder { Side = FieldImageBinder.Half.Right }, "some/folder/sea_back.png");

        Assert.Equal("background/sea_back_R", Shown);
    }

    [Fact]
    public void A_news_panel_takes_the_proportions_of_its_picture()
    {
        Network.Next(Replies.Bytes(Png(12, 6)));
        Bind(new UINewsImageBinder(), "https://news.example/festival.png");

        Assert.Equal(new Vector2(900, 450), element.Size);
    }

    static byte[] Png(int width, int height) => Sprite.Generate(width, height, (_, _) => Color.White).ToPng();

    void Bind(Binder binder, string value)
    {
        element.Add(binder);
        Game.Steps();
        binder.Value = value;
        Game.Steps(10);
    }
}
