using System.Xml.Linq;

namespace Quillmoor.Screens;

/// <summary>Every widget, style and motion on a few pages. Its lists come from the theme, so a new style shows by itself.</summary>
public partial class GalleryContext : Context
{
    public GalleryContext()
    {
        var theme = Theme.Current;
        Colors.AddRange(Samples(theme.Colors.Keys));
        ButtonStyles.AddRange(Samples(StyleKind.Button));
        BoxStyles.AddRange(Samples(StyleKind.Box));
        TextStyles.AddRange(Samples(StyleKind.Text));
        GaugeStyles.AddRange(Samples(StyleKind.Gauge));
        Motions.AddRange(Samples(theme.Motions.Attributes("name").Select(name => name.Value)));
        Level = 0.66f;
        IsOn = true;
        ReadLongText();
    }

    [PropertyName] public partial Collection<GallerySampleContext> Colors { get; }
    [PropertyName] public partial Collection<GallerySampleContext> ButtonStyles { get; }
    [PropertyName] public partial Collection<GallerySampleContext> BoxStyles { get; }
    [PropertyName] public partial Collection<GallerySampleContext> TextStyles { get; }
    [PropertyName] public partial Collection<GallerySampleContext> GaugeStyles { get; }
    [PropertyName] public partial Collection<GallerySampleContext> Motions { get; }

    /// <summary>The sliders set it; gauges, filled pictures and the reveal follow.</summary>
    [PropertyName] public partial float Level { get; set; }

    /// <summary>A value and no fixed text, because it is meant not to fit.</summary>
    [PropertyName] public partial string LongText { get; set; }

    [PropertyName] public partial string Typed { get; set; }
    [PropertyName] public partial bool IsOn { get; set; }
    [PropertyName] public partial bool ShowsDialog { get; set; }

    // One small view model for each family of components.
    [PropertyName] public partial GalleryValuesContext Values { get; set; } = new();
    [PropertyName] public partial GalleryBundlesContext Bundles { get; set; } = new();
    [PropertyName] public partial GalleryListsContext Lists { get; set; } = new();
    [PropertyName] public partial GalleryGesturesContext Gestures { get; set; } = new();
    [PropertyName] public partial GalleryWindowsContext Windows { get; set; } = new();
    [PropertyName] public partial GalleryAnimationsContext Animations { get; set; } = new();
    [PropertyName] public partial GalleryPlacesContext Places { get; set; } = new();

    /// <summary>Opens the gallery as the only scene.</summary>
    public static void Show()
    {
        Scenes.Load("Gallery");
        Views.Load("Gallery", new GalleryContext());
    }

    [EventMethod] void OpenStore() => Bundles.OpenStore();
    [EventMethod("Switch")] void Switch() => IsOn = !IsOn;
    [EventMethod("SwitchDialog")] void SwitchDialog() => ShowsDialog = !ShowsDialog;

    [EventMethod("SwitchLanguage")]
    void SwitchLanguage()
    {
        var other = PlayerLanguage.Current == LanguageType.Ja ? LanguageType.En : LanguageType.Ja;
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)other);
        ReadLongText();
    }

    void ReadLongText() => LongText = Texts.Get("GALLERY_LONG");

    static List<GallerySampleContext> Samples(StyleKind kind) => Samples(Theme.Current.StylesOf(kind).Select(style => style.Name));

    static List<GallerySampleContext> Samples(IEnumerable<string> names) =>
        [.. names.Select(name => new GallerySampleContext { Name = name })];
}

/// <summary>One colour, style or motion of the theme.</summary>
public partial class GallerySampleContext : Context
{
    [PropertyName] public partial string Name { get; set; }
}
