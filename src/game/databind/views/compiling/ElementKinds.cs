/*
 * Holds the table that turns element names and attribute names into actions on scene objects. Each
 * kind pairs a Create action, which puts components or a layout on a new object, with settings
 * that carry a ValueKind for their value and an action to apply it. Setting wraps the typed
 * action, and Of, OfLayout and StyleOf build on it to reach a component, a layout or a styled
 * graphic. Static fields are initialised from top to bottom, so shared settings must stand above
 * the kinds that use them, and the kinds above All, or nulls would end up in the table.
 */
namespace Quillmoor.DataBind;

/// <summary>An attribute that is a plain setting: what it needs, and what it does to the element.</summary>
sealed record ViewAttribute(string Name, ValueKind Kind, Action<SceneObject, object?> Set);

/// <summary>One of the elements that views are made of.</summary>
/// <param name="Create">Gives a new object what makes it this kind.</param>
sealed record ElementKind(string Name, Action<SceneObject> Create, params IReadOnlyList<ViewAttribute> Attributes)
{
    /// <summary>The object that its children go into.</summary>
    public Func<SceneObject, SceneObject> Host { get; init; } = element => element;
}

/// <summary>The table of all elements and their settings. Events, lists, motions and windows have compilers of their own.</summary>
static class ElementKinds
{
    /// <summary>What all elements take, unless they have an attribute of the same name.</summary>
    public static readonly IReadOnlyList<ViewAttribute> Common =
    [
        Setting<Place>("at", ValueKinds.Written("a place", Place.Parse), Put),
        Setting<(Length, Length)>(
            "size", ValueKinds.Written("a size", Length.ParseSize), (element, size) => (element.Width, element.Height) = size),
        Setting<Alignment>("pivot", ValueKinds.Alignment, (element, pivot) => element.Pivot = pivot.Fractions),
        Setting<float>("max", ValueKinds.Number, (element, width) => element.MaxWidth = width),
        Setting<float>("max-height", ValueKinds.Number, (element, height) => element.MaxHeight = height),
        Setting<bool>("shown", ValueKinds.Flag, (element, shown) => element.SetActive(shown)),
        Setting<bool>("enabled", ValueKinds.Flag, (element, enabled) => element.Interactable = enabled),
        Setting<Color?>("color", ValueKinds.Colour, (element, colour) => Painted(element).Tint = colour),
        Setting<float>("x", ValueKinds.Number, (element, x) => element.X = x),
        Setting<float>("y", ValueKinds.Number, (element, y) => element.Y = y),
        Setting<Vector2>("scale", ValueKinds.Pair, (element, scale) => element.Scale = scale),
        Setting<float>("zoom", ValueKinds.Number, (element, zoom) => element.Zoom = zoom),
        Setting<float>("turn", ValueKinds.Number, (element, degrees) => element.Turn = degrees),
        Setting<float>("alpha", ValueKinds.Number, (element, alpha) => element.Alpha = alpha),
        Setting<bool>("flip", ValueKinds.Flag, (element, flip) => element.Flip = flip),
        Setting<bool>("clip", ValueKinds.Flag, (element, clips) => element.Clips = clips),
        Of<Button, string>("sound", ValueKinds.Sound, (button, cue) => button.Sound = cue),
        Of<Button, ButtonKey>("key", ValueKinds.Enumeration(typeof(ButtonKey)), (button, key) => button.Key = key),
    ];

    /// <summary>
    /// The style of a panel, shared by the containers. The Panel is only added when a style is set,
    /// so a Box or Row without one draws nothing of its own through this setting.
    /// </summary>
    static readonly ViewAttribute Paper = StyleOf<Panel>(StyleKind.Box);
    static readonly ViewAttribute Pad = Setting<Insets>("pad", ValueKinds.Insets, (element, pad) => element.Padding = pad);
    /// <summary>
    /// Shared by Tab and Button. It looks for a ButtonFace on the element itself, and adds one if
    /// there is none.
    /// </summary>
    static readonly ViewAttribute FaceText = Of<ButtonFace, string>("text", ValueKinds.Wording, (face, text) => face.Text = text);
    static readonly ViewAttribute FaceIcon = Of<ButtonFace, Sprite?>("icon", ValueKinds.Icon, (face, icon) => face.Icon = icon);

    /// <summary>
    /// What Row and Column have in common. The three layout settings address StackLayout, so one
    /// list serves both.
    /// </summary>
    static readonly ViewAttribute[] Stack =
    [
        Paper, Pad,
        OfLayout<StackLayout, float>("gap", ValueKinds.Number, (stack, gap) => stack.Gap = gap),
        OfLayout<StackLayout, Alignment>("align", ValueKinds.Alignment, (stack, align) => stack.Align = align),
        OfLayout<StackLayout, bool>("reverse", ValueKinds.Flag, (stack, reverse) => stack.Reverse = reverse),
    ];

    public static readonly ElementKind Box = new("Box", _ => { }, Paper);
    public static readonly ElementKind Row = new("Row", element => element.Layout = new RowLayout(), Stack);
    public static readonly ElementKind Column = new("Column", element => element.Layout = new ColumnLayout(), Stack);

    /// <summary>
    /// A Grid takes its gap as a pair, where Row and Column take one number. That is why it lists
    /// its own settings instead of using Stack.
    /// </summary>
    public static readonly ElementKind Grid = new("Grid", element => element.Layout = new GridLayout(), Paper, Pad,
        OfLayout<GridLayout, int>("columns", ValueKinds.Whole, (grid, columns) => grid.Columns = columns),
        OfLayout<GridLayout, Vector2>("gap", ValueKinds.Pair, (grid, gap) => grid.Gap = gap));

    /// <summary>
    /// ListCompiler compares against this kind: a list directly inside a Scroll rewinds unless told
    /// otherwise, and only a Column in a Scroll may recycle.
    /// </summary>
    public static readonly ElementKind Scroll =
        new("Scroll", element => element.Add<ScrollView>().Object.Layout = new ScrollLayout(), Paper, Pad);

    /// <summary>
    /// Children go into the group's Strip and not into the element itself. ListCompiler asks the
    /// same Host where to put its binder, so generated tabs land in the strip too.
    /// </summary>
    public static readonly ElementKind Tabs = new("Tabs", element => element.Add<TabGroup>().Unfold(),
        Of<TabGroup, Style>("style", ValueKinds.StyleOf(StyleKind.Tabs), (tabs, style) => tabs.Style = style))
    { Host = element => element.GetOrAdd<TabGroup>().Strip };

    /// <summary>
    /// Text, icon and padding belong to the tab's own object, while its children go into the Page
    /// that its TabButton holds.
    /// </summary>
    public static readonly ElementKind Tab = new("Tab", element => element.Add<TabButton>().Unfold(), FaceText, FaceIcon, Pad,
        Of<TabButton, bool>("on", ValueKinds.Flag, (tab, on) => tab.Follow(on)))
    { Host = element => element.GetOrAdd<TabButton>().Page };

    public static readonly ElementKind Text = new("Text", Made<Label>, StyleOf<Label>(StyleKind.Text), Pad,
        Of<Label, string>("text", ValueKinds.Wording, (label, text) => label.Text = text),
        Of<Label, int>("lines", ValueKinds.Written("a number or *", Lines), (label, lines) => label.Lines = lines),
        Of<Label, Alignment>("align", ValueKinds.Alignment, (label, align) => label.Align = align),
        Of<Label, bool>("tags", ValueKinds.Flag, (label, allowed) => label.AllowsTags = allowed));

    /// <summary>
    /// A picture may be given as a name or as a Sprite, hence the object type, and ShowPicture
    /// tells them apart. The with expression makes a copy, so narrowing Takes to Sprite leaves the
    /// shared ValueKinds.Picture as it is for other users.
    /// </summary>
    public static readonly ElementKind Image = new("Image", Made<Image>,
        Setting<object?>("src", ValueKinds.Picture with { Takes = type => type == typeof(Sprite) }, ShowPicture),
        Of<Image, ImageFit>("fit", ValueKinds.Enumeration(typeof(ImageFit)), (image, fit) => image.Fit = fit),
        Of<Image, Blend>("blend", ValueKinds.Enumeration(typeof(Blend)), (image, blend) => image.Blend = blend));

    public static readonly ElementKind Button =
        new("Button", Pressable<ButtonFace>, StyleOf<ButtonFace>(StyleKind.Button), FaceText, FaceIcon, Pad,
        Of<ButtonFace, bool>("on", ValueKinds.Flag, (face, on) => face.IsOn = on));

    public static readonly ElementKind Switch = new("Switch", Pressable<SwitchFace>, StyleOf<SwitchFace>(StyleKind.Switch),
        Of<SwitchFace, bool>("on", ValueKinds.Flag, (face, on) => face.IsOn = on));

    public static readonly ElementKind Gauge = new("Gauge", Made<Gauge>, StyleOf<Gauge>(StyleKind.Gauge),
        Of<Gauge, float>("value", ValueKinds.Number, (gauge, value) => gauge.Value = value));

    /// <summary>
    /// Here max is the upper end of the value range. It takes the place of the common max, which
    /// would set the element's MaxWidth. FieldCompiler finds the value attribute by its name to
    /// write the player's changes back, so renaming it here means renaming it there.
    /// </summary>
    public static readonly ElementKind Slider =
        new("Slider", element => element.Add<SliderFace>().Object.Add<Slider>(), StyleOf<SliderFace>(StyleKind.Slider),
        Of<Slider, float>("value", ValueKinds.Number, (slider, value) => slider.Value = value),
        Of<Slider, float>("min", ValueKinds.Number, (slider, min) => slider.Min = min),
        Of<Slider, float>("max", ValueKinds.Number, (slider, max) => slider.Max = max),
        Of<Slider, bool>("whole", ValueKinds.Flag, (slider, whole) => slider.WholeSteps = whole));

    /// <summary>
    /// As in a Slider, max replaces the common width setting: max="5" sets Max to 5 and leaves
    /// MaxWidth alone.
    /// </summary>
    public static readonly ElementKind Marks = new("Marks", Made<Marks>,
        Of<Marks, int>("value", ValueKinds.Whole, (marks, value) => marks.Value = value),
        Of<Marks, int>("max", ValueKinds.Whole, (marks, max) => marks.Max = max),
        Of<Marks, Sprite?>("src", ValueKinds.Icon, (marks, sprite) => marks.Sprite = sprite),
        Of<Marks, Sprite?>("rest", ValueKinds.Icon, (marks, sprite) => marks.Rest = sprite));

    public static readonly ElementKind Radar = new("Radar", Made<Radar>, StyleOf<Radar>(StyleKind.Radar),
        Of<Radar, IReadOnlyList<float>>("values", ValueKinds.Series, (radar, values) => radar.Values = values));

    /// <summary>
    /// Two components share the object: FieldFace takes the style and the icon, InputField the text
    /// and how it is edited. FieldCompiler relies on the name of the text attribute for writing
    /// back.
    /// </summary>
    public static readonly ElementKind Input =
        new("Input", element => element.Add<FieldFace>().Object.Add<InputField>(), StyleOf<FieldFace>(StyleKind.Input), Pad,
        Of<InputField, string>("text", ValueKinds.Wording, (input, text) => input.Text = text),
        Of<InputField, string>("hint", ValueKinds.Wording, (input, hint) => input.Hint = hint),
        Of<InputField, int>("limit", ValueKinds.Whole, (input, letters) => input.MaxLength = letters),
        Of<InputField, bool>("focus", ValueKinds.Flag, (input, takesFocus) => input.TakesFocus = takesFocus),
        Of<InputField, bool>("select", ValueKinds.Flag, (input, selectsAll) => input.SelectsAll = selectsAll),
        Of<FieldFace, Sprite?>("icon", ValueKinds.Icon, (face, icon) => face.Icon = icon));

    /// <summary>
    /// A new kind must be added here as well. Without that, Find doesn't know it and IsReserved
    /// leaves its name free.
    /// </summary>
    public static readonly IReadOnlyList<ElementKind> All =
        [Box, Row, Column, Grid, Scroll, Tabs, Tab, Text, Image, Button, Switch, Gauge, Slider, Marks, Radar, Input];

    /// <summary>
    /// Names are compared with case, so Row is found and row gives null.
    /// </summary>
    public static ElementKind? Find(string name) => All.FirstOrDefault(kind => kind.Name == name);

    /// <summary>
    /// Besides the kinds, six words are reserved that have no entry in the table: Motion is
    /// reserved although Find gives null for it.
    /// </summary>
    public static bool IsReserved(string name) =>
        Find(name) is not null || name is "View" or "Views" or "For" or "Slot" or "Motion" or "Step";

    /// <summary>
    /// Adapts a typed action to the untyped one in ViewAttribute. A null becomes the default of T,
    /// such as 0 for a float or null for a Style. The match is on the exact boxed type: an int
    /// handed to a float setting doesn't match and sets 0, so the ValueKind must deliver T itself.
    /// </summary>
    static ViewAttribute Setting<T>(string name, ValueKind kind, Action<SceneObject, T> set) =>
        new(name, kind, (element, value) => set(element, value is T given ? given : default!)); // a kind gives none only where none fits

    /// <summary>
    /// The component is looked up each time a value is set, and added when missing. So a common
    /// setting such as sound gives even a Row a Button.
    /// </summary>
    static ViewAttribute Of<TPart, T>(string name, ValueKind kind, Action<TPart, T> set) where TPart : Component, new() =>
        Setting<T>(name, kind, (element, value) => set(element.GetOrAdd<TPart>(), value));

    /// <summary>
    /// Unlike Of, this never creates what it sets: TLayout has no new() constraint, and the layout
    /// is expected from the kind's Create, which must have run before.
    /// </summary>
    static ViewAttribute OfLayout<TLayout, T>(string name, ValueKind kind, Action<TLayout, T> set) where TLayout : Layout =>
        Setting<T>(name, kind, (element, value) =>
        {
            // With no layout, or one of another type, the value is dropped without an error.
            if (element.Layout is TLayout layout) set(layout, value);
        });

    /// <summary>
    /// The setting is called style on whichever graphic it addresses; the StyleKind passed to
    /// ValueKinds.StyleOf sets one element's styles apart from another's.
    /// </summary>
    static ViewAttribute StyleOf<TGraphic>(StyleKind kind) where TGraphic : StyledGraphic, new() =>
        Of<TGraphic, Style>("style", ValueKinds.StyleOf(kind), (graphic, style) => graphic.Style = style);

    static void Made<T>(SceneObject element) where T : Component, new() => element.Add<T>();

    /// <summary>
    /// The face goes on first and the Button second, both on the same object, since Object leads
    /// from the new face back to its element.
    /// </summary>
    static void Pressable<TFace>(SceneObject element) where TFace : Component, new() => element.Add<TFace>().Object.Add<Button>();

    /// <summary>In a row, a column or a grid, whatever says where it stands steps out of line.</summary>
    static void Put(SceneObject element, Place place) =>
        (element.At, element.Floats) = (place, element.Parent?.Layout is not (null or BoxLayout));

    /// <summary>A Box without a style takes a colour as a plain veil.</summary>
    static Graphic Painted(SceneObject element) =>
        element.Get<StyledGraphic>() ?? (element.Get<Graphic>() is { } own and not Dim ? own : element.Add<Panel>());

    /// <summary>
    /// Turns "3" into 3 and "*" into Label.AnyLines. Zero, negative numbers and other words throw a
    /// FormatException, so a Label gets no count below 1 by way of a number.
    /// </summary>
    static int Lines(string text) => text == "*" ? Label.AnyLines
        : int.TryParse(text, out int lines) && lines > 0 ? lines
        : throw new FormatException($"'{text}' is no number of lines: write 1, 2 … or *.");

    static void ShowPicture(SceneObject element, object? picture)
    {
        // A name is left to the PictureLoader, while a Sprite is set on the Image directly.
        // Anything else, null included, clears the Image's sprite, because the cast with as yields
        // null.
        if (picture is string name) element.GetOrAdd<PictureLoader>().Show(name);
        else element.GetOrAdd<Image>().Sprite = picture as Sprite;
    }
}
