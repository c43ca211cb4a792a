namespace Quillmoor.UI;

/// <summary>A picture that the server names by its address in the file store, and that the game has as a bundle.</summary>
public sealed class UIUrlImageBinder : PictureBinder
{
    protected override string PictureFor(string value)
    {
        string store = NetworkManager.Instance.Asset;
        var steps = (store == "" ? value : value.Replace(store, "")).Split('/');
        var folders = steps[..^1].Where(folder => folder != "256").Select(folder => folder == "monster" ? "icons/monsters" : folder);
        return string.Join('/', [.. folders, steps[^1]]);
    }
}

/// <summary>A picture from the web, whose panel keeps its width and takes the picture's proportions.</summary>
public sealed class UINewsImageBinder : PictureBinder
{
    /// <summary>Null: the picture's own element.</summary>
    public SceneObject? Panel { get; set; }

    protected override bool IgnoresEmpty => true;

    protected override void OnStart() => Loader.Shown += picture =>
    {
        var panel = Panel ?? Object;
        panel.Height = panel.Size.X * picture.Size.Y / picture.Size.X;
    };

    protected override string PictureFor(string value) => value;
}

/// <summary>An article's picture from the web, which a second element may show as well.</summary>
public sealed class ContentfulImageBinder : PictureBinder
{
    public SceneObject? LinkObject { get; set; }

    /// <summary>In units; 0 is no limit.</summary>
    public int MaxWidth { get; set; }

    protected override bool IgnoresEmpty => true;

    protected override void OnStart()
    {
        if (MaxWidth > 0) Object.MaxWidth = MaxWidth;
        Loader.Shown += _ => ShowOnLink();
    }

    protected override string PictureFor(string value) => value;

    protected override void OnValueChanged(string? value)
    {
        base.OnValueChanged(value);
        ShowOnLink();
    }

    void ShowOnLink() => LinkObject?.GetOrAdd<Image>().Sprite = Object.Get<Image>()?.Sprite;
}

/// <summary>A present's icon, which the value names with its folder.</summary>
public sealed class UIPresentBinder : PictureBinder
{
    public string CommonAssetPathName { get; set; } = PictureFolders.BundlePrefix;

    protected override bool IgnoresEmpty => true;

    protected override string PictureFor(string value) => CommonAssetPathName.Replace(PictureFolders.BundlePrefix, "") + value;
}

/// <summary>One of eleven pictures for a rating of 0 to 5 in halves: <see cref="Container"/> and a number from 0 to 10.</summary>
public sealed class UIAbilityBinder : Binder<float>
{
    const int Best = 5;

    public string Container { get; set; } = "";

    protected override void OnValueChanged(float value)
    {
        float halves = value * 2;
        if (value is >= 0 and <= Best && float.IsInteger(halves)) Object.GetOrAdd<PictureLoader>().Show($"{Container}{(int)halves}");
        else Log.Error($"未定義のAbilityです{value}");
    }
}

/// <summary>Shows the Japanese or the English form of a picture.</summary>
public sealed class LanguageImageSwitcher : Component
{
    public string JpSprite { get; set; } = "";
    public string EnSprite { get; set; } = "";

    protected override void OnEnable() =>
        Object.GetOrAdd<PictureLoader>().Show(PlayerLanguage.Current == LanguageType.En ? EnSprite : JpSprite);
}
