/*
 * Makes an element with a 'window' attribute open and close through its UIBase component. Compile
 * finds the look in the theme, and CompileLook adds cover, dim and motions. Either the 'shown'
 * value drives the window through Follow, or CompileTriggers ties it to the view model's Open and
 * Close. Names and paths are settled while compiling, and the OnBuild steps then add the
 * components to the built object.
 */
using System.Xml.Linq;

namespace Quillmoor.DataBind;

/// <summary><c>window</c>, with <c>opened</c> and <c>closed</c>: the element comes and goes as the theme says.</summary>
static class WindowCompiler
{
    public static void Compile(ElementDraft element, WrittenAttribute? shown)
    {
        if (!element.Node.Has("window")) return;
        element.Read("window", window =>
        {
            var look = Theme.Current.Windows.FirstOrDefault(known => NameOf(known) == window.Text)
                ?? throw Spelling.Unknown("The theme has no window", window.Text, Theme.Current.Windows.Select(NameOf));
            CompileLook(element, look);
            // One driver only: with 'shown' present, the view model's triggers are left out.
            if (shown is null) CompileTriggers(element, window);
        });
        if (shown is not null) element.Compilation.Attempt(shown.Origin, () => element.Bind(shown, ValueKinds.Flag, Follow));
        element.Read("opened", opened => Raise<UIOpenedCommand>(element, opened));
        element.Read("closed", closed => Raise<UIClosedCommand>(element, closed));
    }

    static string NameOf(XElement window) => (string?)window.Attribute("name") ?? "";

    static void CompileLook(ElementDraft element, XElement look)
    {
        // Both motions are looked up now, so an unknown name fails while compiling and not while
        // building.
        var (opening, closing) = (MotionOf("open"), MotionOf("close"));
        var dim = (string?)look.Attribute("dim") is { } colour ? Color.Parse(colour) : (Color?)null;
        bool covers = (string?)look.Attribute("covers") == "yes";
        bool saysHowItStarts = element.Node.Attachments.Exists(component => component.Xml.Attribute("defaultClose") is not null);

        // The dim is painted first: it lies under the element's own paper.
        if (dim is not null) element.Plan.Steps.Insert(0, (built, _) => built.Add(new Dim { Tint = dim }));
        element.OnBuild(built =>
        {
            if (covers) built.Add<Cover>();
            // Starts closed unless an attachment has 'defaultClose'; the |= can set the flag but
            // not clear it.
            built.GetOrAdd<UIBase>().DefaultClose |= !saysHowItStarts;
            TransitionMotion.AddPair(built, opening, closing);
        });

        // A look without the attribute gets an empty motion, so AddPair has both halves; a name
        // that yields no motion is a mistake.
        Motion MotionOf(string attribute) => (string?)look.Attribute(attribute) is { } name
            ? MotionCompiler.OfTheme(element, name)?.Make(null)
                ?? throw new FormatException($"The theme's window '{NameOf(look)}' names no motion '{name}'.")
            : new Motion(attribute, []);
    }

    /// <summary>A window that is its view model's whole view, or that shows a value of it, opens and closes with that one.</summary>
    static void CompileTriggers(ElementDraft element, WrittenAttribute window)
    {
        // The element's own holder comes before the model around it; with neither there is nothing
        // to follow.
        if ((element.Node.Holder ?? window.Site.Model) is not { } model) return;
        string open = element.PathTo(model, nameof(Context.Open));
        string close = element.PathTo(model, nameof(Context.Close));
        element.OnBuild(built =>
        {
            built.Add(new UIOpenDataTrigger { Path = open });
            built.Add(new UICloseDataTrigger { Path = close });
        });
    }

    /// <summary>
    /// Anything but true, null included, closes the window, and Close is called only while it is
    /// open.
    /// </summary>
    static void Follow(SceneObject element, object? shown)
    {
        var window = element.GetOrAdd<UIBase>();
        if (shown is true) window.Open();
        else if (window.IsOpen) window.Close();
    }

    /// <summary>
    /// The path is found once, and each built object gets a command of its own.
    /// </summary>
    static void Raise<T>(ElementDraft element, WrittenAttribute attribute) where T : Command, new()
    {
        string path = GestureCompiler.Event(element, attribute, offered: 0).Path;
        element.OnBuild(built => built.Add(new T { Path = path }));
    }
}
