namespace Quillmoor.UI;

/// <summary>Beside a <see cref="UIMonsterPrefabBinder"/>: the monster blinks, can wince, and can be glad.</summary>
public sealed class MonsterFace : Binder<string?>, IUpdate
{
    const float BlinkSeconds = 0.12f, ShortestGaze = 2, LongestGaze = 5;
    const float WinceSeconds = 0.16f, FlashSeconds = 0.12f, FlashStrength = 0.6f;

    (Image Open, Image Closed, Image Joy, Image Flash)? pictures;
    string name = "";

    // In real seconds: a faster battle doesn't make monsters blink faster.
    float untilBlink = NextGaze(), closedFor, flashFor;

    /// <summary>No for figures of more than 200 units: the picture with closed eyes has no more.</summary>
    public bool Blinks { get; set; } = true;

    public bool KeepsEyesClosed { get; set; }

    /// <summary>Shows its joyful face, with which it doesn't blink.</summary>
    public bool IsGlad
    {
        get;
        set
        {
            field = value;
            ShowJoy();
        }
    }

    public Color Tint { get; set; } = Color.White;

    /// <summary>Lights up, and screws up its eyes.</summary>
    public void Wince() => (closedFor, flashFor) = (WinceSeconds, FlashSeconds);

    public void Update()
    {
        if (pictures is not var (open, closed, joy, flash)) return;
        if (untilBlink <= 0) (untilBlink, closedFor) = (NextGaze(), Math.Max(closedFor, IsGlad ? 0 : BlinkSeconds));

        closed.Enabled = (KeepsEyesClosed || closedFor > 0) && closed.Sprite is not null;
        open.Enabled = !closed.Enabled;
        joy.Enabled = IsGlad && open.Enabled;
        joy.Tint = Tint;
        closed.Tint = Tint;
        open.Tint = Tint;
        flash.Sprite = flashFor > 0 ? closed.Sprite : null;
        flash.Object.Alpha = FlashStrength * Math.Max(0, flashFor) / FlashSeconds;

        float passed = Time.UnscaledDeltaTime;
        untilBlink -= passed;
        closedFor -= passed;
        flashFor -= passed;
    }

    protected override void OnValueChanged(string? value)
    {
        pictures ??= MakePictures();
        name = System.IO.Path.GetFileName(value) ?? "";
        if (Blinks) pictures.Value.Closed.Object.GetOrAdd<PictureLoader>().Show("blinks/" + name);
        ShowJoy();
    }

    // Most monsters on a screen never need it.
    void ShowJoy()
    {
        if (IsGlad) pictures?.Joy.Object.GetOrAdd<PictureLoader>().Show("joys/" + name);
    }

    static float NextGaze() => Chance.Looks.Range(ShortestGaze, LongestGaze);

    (Image, Image, Image, Image) MakePictures()
    {
        var figure = Object.Get<UIMonsterPrefabBinder>()?.Figure.Object
            ?? throw new InvalidOperationException($"'{Object}' has a face but no monster: it belongs inside a <Monster>.");
        var (closed, joy) = (Cover(new Image { Enabled = false }), Cover(new Image { Enabled = false }));
        return (figure.GetOrAdd<Image>(), closed, joy, Cover(new Image { Blend = Blend.Additive }));

        Image Cover(Image image) => new SceneObject("Face", figure) { Width = Length.Rest(), Height = Length.Rest() }.Add(image);
    }
}
