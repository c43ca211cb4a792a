namespace Quillmoor.DataBind;

/// <summary>Turns pages of equal width sideways, by a drag or with two buttons, and raises its event with the new page's index.</summary>
public sealed class ScrollEventCommand : Command, IDrag
{
    const float TurnSeconds = 0.2f;

    float defaultX, startX;
    double startTime;
    int index;

    public float PageWidth { get; set; }
    public int Count { get; set; }

    /// <summary>A drag that is faster than this, in units a second, turns the page however short it is.</summary>
    public float FlickSpeed { get; set; } = 600;

    /// <summary>The strip of pages that moves.</summary>
    public SceneObject? Target { get; set; }

    public Button? NextButton { get; set; }
    public Button? PrevButton { get; set; }

    public float GetIndexPositionX(int page) => defaultX - PageWidth * page;

    public void OnSelectNext() => TurnTo(index + 1);
    public void OnSelectPrev() => TurnTo(index - 1);

    public bool TakesDrag(PointerEvent pointer) => pointer.IsSideways;

    public void OnBeginDrag(PointerEvent pointer)
    {
        startX = Target?.X ?? 0;
        startTime = Time.Elapsed;
        Target?.KillTweens();
    }

    public void OnDrag(PointerEvent pointer) =>
        Target?.X = Math.Clamp(startX - Travelled(pointer), GetIndexPositionX(Math.Max(0, Count - 1)), GetIndexPositionX(0));

    public void OnEndDrag(PointerEvent pointer)
    {
        float way = Travelled(pointer);
        bool turns = Math.Abs(way) > PageWidth / 2 || Math.Abs(way / (Time.Elapsed - startTime)) > FlickSpeed;
        if (turns) TurnTo(index + (way >= 0 ? 1 : -1));
        Glide();
    }

    protected override void OnAwake()
    {
        defaultX = Target?.X ?? 0;
        NextButton?.Clicked += OnSelectNext;
        PrevButton?.Clicked += OnSelectPrev;
    }

    static float Travelled(PointerEvent pointer) => pointer.PressPosition.X - pointer.Position.X;

    void TurnTo(int page)
    {
        if (page < 0 || page >= Count) return;
        index = page;
        Glide();
        Execute(index);
    }

    void Glide()
    {
        Target?.KillTweens();
        Target?.TweenShift(new Vector2(GetIndexPositionX(index), Target.Y), TurnSeconds);
    }
}
