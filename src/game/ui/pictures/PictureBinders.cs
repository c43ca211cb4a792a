namespace Quillmoor.UI;

/// <summary>Shows the picture that a value stands for, where <c>src</c> cannot spell its name.</summary>
public abstract class PictureBinder : Binder<string?>
{
    protected PictureLoader Loader => Object.GetOrAdd<PictureLoader>();

    protected abstract string PictureFor(string value);

    protected override void OnValueChanged(string? value) => Loader.Show(string.IsNullOrEmpty(value) ? null : PictureFor(value));
}

/// <summary>One half of a battlefield's background.</summary>
public sealed class FieldImageBinder : PictureBinder
{
    public enum Half { Left, Right }

    public Half Side { get; set; }

    protected override string PictureFor(string value) =>
        $"background/{System.IO.Path.GetFileNameWithoutExtension(value)}{(Side == Half.Left ? "_L" : "_R")}";
}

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
    /// <summary>None: the picture's own element.</summary>
    public SceneObject? Panel { get; set; }

    protected override void OnStart() => Loader.Shown += picture =>
    {
        var panel = Panel ?? Object;
        panel.Height = panel.Size.X * picture.Size.Y / picture.Size.X;
    };

    protected override string PictureFor(string value) => value;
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
        else Log.Error(FormattableString.Invariant($"未定義のAbilityです{value}"));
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
