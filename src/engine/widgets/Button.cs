namespace Quillmoor.Engine;

/// <summary>Something to tap. It shows the press on its <see cref="ButtonFace"/>, or without one by giving way under the finger.</summary>
public sealed class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    const float GiveUnits = 8, SmallestScale = 0.92f, PressSeconds = 0.08f, ReleaseSeconds = 0.16f;
    const float LowestPlace = 300;

    bool isHeld;
    Vector2 restingScale, givenScale;
    Tween? giving;

    public event Action? Clicked;

    /// <summary>Takes the pointer's clicks, if it matters where they fall. Keys still raise <see cref="Clicked"/>.</summary>
    public Action<PointerEvent>? ClickedAt { get; set; }

    /// <summary>Held, with the pointer still over it.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The cue that a click plays. Null: that of its style; empty: silence.</summary>
    public string? Sound { get; set; }

    /// <summary>No for a button whose press another component shows.</summary>
    public bool GivesWay { get; set; } = true;

    public ButtonKey Key { get; set; }

    /// <summary>Whether it is a tappable area rather than a button to look at: then it shows neither pointer nor press.</summary>
    public bool IsPlace => Object.Size.Y >= LowestPlace && (Object.Size.X >= Canvas.ReferenceSize.X || Sound == "");

    public void OnPointerDown(PointerEvent pointer) => ShowPressed(isHeld = true);
    public void OnPointerUp(PointerEvent pointer) => ShowPressed(isHeld = false);
    public void OnPointerEnter(PointerEvent pointer) => ShowPressed(isHeld);
    public void OnPointerExit(PointerEvent pointer) => ShowPressed(false);
    public void OnPointerClick(PointerEvent pointer) => Click(ClickedAt is { } take ? () => take(pointer) : Clicked);

    /// <summary>A face stays in its place, as a tab must on its panel and a switch beside its label.</summary>
    public Hover HoverAt(Vector2 point) =>
        IsPlace ? Hover.None : Object.Get<StyledGraphic>() is ButtonFace or SwitchFace ? Hover.Lit : Hover.Raised;

    public void Click() => Click(Clicked);

    protected override void Awake()
    {
        Object.InteractableChanged += ShowDisabled;
        ShowDisabled();
    }

    protected override void OnDisable()
    {
        isHeld = false;
        ShowPressed(false);
        giving?.Kill(complete: true);
    }

    protected override void OnDestroy() => Object.InteractableChanged -= ShowDisabled;

    void Click(Action? answer)
    {
        if ((Sound ?? Object.Get<StyledGraphic>()?.Style.Sound) is { Length: > 0 } cue) Stage.Find<ISoundCues>()?.Play(cue);
        answer?.Invoke();
    }

    void ShowDisabled() => Object.Get<ButtonFace>()?.IsDisabled = !Object.Interactable;

    void ShowPressed(bool pressed)
    {
        if (pressed == IsPressed) return;
        IsPressed = pressed;
        if (Object.Get<ButtonFace>() is { } face) face.IsPressed = pressed;
        else if (GivesWay && !IsDestroyed) GiveWay();
    }

    void GiveWay()
    {
        if (IsPlace) return;

        bool isGiving = giving is { IsDone: false } && Object.Scale == givenScale;
        if (IsPressed && !isGiving) restingScale = givenScale = Object.Scale;
        giving?.Kill();
        float pressedScale = Math.Max(SmallestScale, 1 - GiveUnits / Math.Max(Object.Size.X, Object.Size.Y));
        giving = IsPressed
            ? ScaleTo(restingScale * pressedScale, PressSeconds)
            : ScaleTo(restingScale, ReleaseSeconds).Eased(Ease.OutBack);
    }

    Tween ScaleTo(Vector2 goal, float seconds) => Tween.To(Object, () => givenScale, Give, goal, seconds).Unscaled();

    /// <summary>What else scales the object meanwhile has the last word: a cell may be tapped while it is still popping up.</summary>
    void Give(Vector2 scale)
    {
        if (Object.Scale == givenScale) Object.Scale = givenScale = scale;
    }
}
