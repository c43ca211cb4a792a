namespace Quillmoor.UI;

/// <summary>Beside a <see cref="UIMonsterPrefabBinder"/>: the monster blinks, and can wince. For figures of up to 200 units.</summary>
public sealed class MonsterFace : Binder<string?>, IUpdate
{
    const float BlinkSeconds = 0.12f, ShortestGaze = 2, LongestGaze = 5;
    const float WinceSeconds = 0.16f, FlashSeconds = 0.12f, FlashStrength = 0.6f;

    (Image Open, Image Closed, Image Flash)? pictures;

    // In real seconds: a faster battle doesn't make monsters blink faster.
    float untilBlink = NextGaze(), closedFor, flashFor;

    public bool KeepsEyesClosed { get; set; }

    public Color Tint { get; set; } = Color.White;

    /// <summary>Lights up, and screws up its eyes.</summary>
    public void Wince() => (closedFor, flashFor) = (WinceSeconds, FlashSeconds);

    public void Update()
    {
        if (pictures is not var (open, closed, flash)) return;
        if (untilBlink <= 0) (untilBlink, closedFor) = (NextGaze(), Math.Max(closedFor, BlinkSeconds));

        closed.Enabled = (KeepsEyesClosed || closedFor > 0) && closed.Sprite is not null;
        open.Enabled = !closed.Enabled;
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
        string name = System.IO.Path.GetFileName(value) ?? "";
        pictures.Value.Closed.Object.GetOrAdd<PictureLoader>().Show(name == "" ? "" : "blinks/" + name);
    }

    static float NextGaze() => Chance.Looks.Range(ShortestGaze, LongestGaze);

    (Image, Image, Image) MakePictures()
    {
        var figure = Object.Get<UIMonsterPrefabBinder>()?.Figure.Object
            ?? throw new InvalidOperationException($"'{Object}' has a face but no monster: it belongs inside a <Monster>.");
        return (figure.GetOrAdd<Image>(), Cover(new Image { Enabled = false }), Cover(new Image { Blend = Blend.Additive }));

        Image Cover(Image image) => new SceneObject("Face", figure) { Width = Length.Rest(), Height = Length.Rest() }.Add(image);
    }
}
