namespace Quillmoor.UI;

/// <summary>Beside a <see cref="UIMonsterPrefabBinder"/>: the monster blinks, and can be hurt or glad.</summary>
public sealed class MonsterFace : Binder<string?>, IUpdate
{
    const float BlinkSeconds = 0.12f, ShortestGaze = 2, LongestGaze = 5;
    const float FlashSeconds = 0.12f, FlashStrength = 0.6f;

    (Image Open, Image Closed, Image Joy, Image Pain, Image Flash)? pictures;
    Sway? body;
    string name = "";

    // In real seconds: a faster battle doesn't make monsters blink faster.
    float untilBlink = NextGaze(), closedFor, flashFor;

    /// <summary>No for figures of more than 200 units: the picture with closed eyes has no more.</summary>
    public bool Blinks { get; set; } = true;

    /// <summary>Yes for whoever can be struck: the face for that is fetched beforehand.</summary>
    public bool Winces { get; set; }

    public bool KeepsEyesClosed { get; set; }

    /// <summary>Screws up its eyes, whatever else its face would show.</summary>
    public bool IsHurt { get; set; }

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

    /// <summary>Lights up for a moment.</summary>
    public void Flash() => flashFor = FlashSeconds;

    public void Update()
    {
        if (pictures is not var (open, closed, joy, pain, flash)) return;
        if (untilBlink <= 0) (untilBlink, closedFor) = (NextGaze(), Math.Max(closedFor, IsGlad ? 0 : BlinkSeconds));

        body?.IsLimp = IsHurt || KeepsEyesClosed;
        pain.Enabled = IsHurt;
        closed.Enabled = (KeepsEyesClosed || closedFor > 0) && !pain.Enabled && closed.Sprite is not null;
        open.Enabled = !closed.Enabled;
        joy.Enabled = IsGlad && open.Enabled && !pain.Enabled;
        joy.Tint = Tint;
        pain.Tint = Tint;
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
        if (Winces) pictures.Value.Pain.Object.GetOrAdd<PictureLoader>().Show("winces/" + name);
        ShowJoy();
    }

    // Most monsters on a screen never need it.
    void ShowJoy()
    {
        if (IsGlad) pictures?.Joy.Object.GetOrAdd<PictureLoader>().Show("joys/" + name);
    }

    static float NextGaze() => Chance.Looks.Range(ShortestGaze, LongestGaze);

    (Image, Image, Image, Image, Image) MakePictures()
    {
        var figure = Object.Get<UIMonsterPrefabBinder>()?.Figure.Object
            ?? throw new InvalidOperationException($"'{Object}' has a face but no monster: it belongs inside a <Monster>.");
        body = figure.Get<Sway>();
        return (figure.GetOrAdd<Image>(), Hidden(), Hidden(), Hidden(), Cover(new Image { Blend = Blend.Additive }));

        Image Hidden() => Cover(new Image { Enabled = false });

        Image Cover(Image image) => new SceneObject("Face", figure) { Width = Length.Rest(), Height = Length.Rest() }.Add(image);
    }
}
