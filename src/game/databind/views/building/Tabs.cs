namespace Quillmoor.DataBind;

/// <summary>A strip of tabs and, if any of them has children, the page below that shows those of the tab that is on.</summary>
sealed class TabGroup : Component
{
    const float StripHeight = 64, StripGap = 6, SlideSeconds = 0.18f;

    SceneObject? sheet;
    ButtonFace? pebble;
    Tween? sliding;
    int shownInFrame;

    public SceneObject Strip =>
        field ??= new SceneObject("Strip", Object) { Layout = new RowLayout { Gap = StripGap }, Height = Length.Rest() };

    public Style Style
    {
        get;
        set
        {
            field = value;
            foreach (var tab in Tabs) tab.Face.Style = value;
            sheet?.GetOrAdd<Panel>().Style = value.Page ?? Style.None;
        }
    } = Theme.Current.DefaultStyle(StyleKind.Tabs);

    IEnumerable<TabButton> Tabs => Strip.Children.Select(child => child.Get<TabButton>()).OfType<TabButton>();

    public void Unfold() => Object.Layout = new ColumnLayout();

    public SceneObject AddPage()
    {
        Strip.Height = StripHeight;
        sheet ??= Filling("Sheet", Object);
        var page = Filling("Page", sheet);
        page.SetActive(false);
        return page;
    }

    public void Select(TabButton chosen)
    {
        foreach (var tab in Tabs) tab.Show(tab == chosen);
    }

    /// <summary>Has the pebble come over from the tab that was on before. Tabs with a surface of their own only change colour.</summary>
    public void MovePebbleTo(ButtonFace tab)
    {
        (var last, pebble) = (pebble, tab);
        if (last is null || last == tab || !last.Object.IsActive || Style.Surface.Shows || Time.FrameCount == shownInFrame) return;

        float way = last.Object.Rect.X + last.SurfaceShift - tab.Object.Rect.X;
        sliding?.Kill(complete: true);
        tab.SurfaceShift = way;
        sliding = Tween.Float(Object, way, 0, SlideSeconds, shift => tab.SurfaceShift = shift).Eased(Ease.OutCubic).Unscaled();
    }

    protected override void OnEnable() => shownInFrame = Time.FrameCount;

    protected override void Start()
    {
        if (Tabs.FirstOrDefault(tab => tab.Object.ActiveSelf) is { } first && !Tabs.Any(tab => tab.IsFollowing)) Select(first);
    }

    static SceneObject Filling(string name, SceneObject parent) => new(name, parent) { Width = Length.Rest(), Height = Length.Rest() };
}

/// <summary>One tab. Unless a view model says whether it is on, a tap switches it on and the others off.</summary>
sealed class TabButton : Component
{
    SceneObject? page;

    public bool IsFollowing { get; private set; }
    public ButtonFace Face => Object.GetOrAdd<ButtonFace>();
    public SceneObject Page => page ??= Group?.AddPage() ?? Object;

    TabGroup? Group => Object.GetInParents<TabGroup>();

    public void Unfold()
    {
        (Object.Width, Object.Height) = (Length.Rest(), Length.Rest());
        Face.Style = Group?.Style ?? Style.None;
        Object.Add<Button>().Clicked += () =>
        {
            if (!IsFollowing) Group?.Select(this);
        };
    }

    public void Follow(bool on)
    {
        IsFollowing = true;
        Show(on);
    }

    public void Show(bool on)
    {
        Face.IsOn = on;
        if (on) Group?.MovePebbleTo(Face);
        page?.SetActive(on);
    }
}
