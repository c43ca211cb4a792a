namespace Quillmoor.UI;

/// <summary>Shows the picture that a value stands for.</summary>
public abstract class PictureBinder : Binder<string?>
{
    protected PictureLoader Loader => Object.GetOrAdd<PictureLoader>();

    /// <summary>An empty value leaves the last picture where it is, instead of taking it away.</summary>
    protected virtual bool IgnoresEmpty => false;

    protected abstract string PictureFor(string value);

    protected override void OnValueChanged(string? value)
    {
        if (!string.IsNullOrEmpty(value)) Loader.Show(PictureFor(value));
        else if (!IgnoresEmpty) Loader.Show(null);
    }
}

/// <summary>One half of a battlefield's background.</summary>
public sealed class FieldImageBinder : PictureBinder
{
    public enum Half { Left, Right }

    public Half Side { get; set; }

    protected override string PictureFor(string value) =>
        $"background/{System.IO.Path.GetFileNameWithoutExtension(value)}{(Side == Half.Left ? "_L" : "_R")}";
}
