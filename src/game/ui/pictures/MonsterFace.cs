namespace Quillmoor.UI;

/// <summary>On a monster's picture, or around the first: the monster blinks, and can be hurt, glad or fierce.</summary>
public sealed class MonsterFace : Component, IUpdate
{
    const string Figures = "monsters/";
    const float BlinkSeconds = 0.12f, ShortestGaze = 2, LongestGaze = 5, SecondsToFetch = 1;
    const float FlashSeconds = 0.12f, FlashStrength = 0.6f;

    PictureLoader? figure;
    (Image Open, Image Closed, Image Mood, Image Pain, Image Flash)? pictures;
    Sway? body;
    string name = "";
    bool canBlink;

    // In real seconds: a faster battle doesn't make monsters blink faster.
    float untilBlink = NextGaze(), closedFor, flashFor;

    /// <summary>Yes for whoever can be struck: the face for that is fetched beforehand.</summary>
    public bool Winces { get; set; }

    public bool KeepsEyesClosed { get; set; }

    /// <summary>Neither blinks nor breathes nor sways.</summary>
    public bool IsStiff { get; set; }

    /// <summary>Screws up its eyes, whatever else its face would show.</summary>
    public bool IsHurt { get; set; }

    /// <summary>Shows its joyful face, with which it doesn't blink.</summary>
    public bool IsGlad
    {
        get;
        set
        {
            field = value;
            ShowMood();
        }
    }

    /// <summary>Scowls unless it is glad, and spreads its wings and ears.</summary>
    public bool IsFierce
    {
        get;
        set
        {
            field = value;
            ShowMood();
        }
    }

    public Color Tint { get; set; } = Color.White;

    bool HasMood => IsGlad || IsFierce;

    /// <summary>Lights up for a moment.</summary>
    public void Flash() => flashFor = FlashSeconds;

    public void Update()
    {
        figure ??= Object.Get<UIMonsterPrefabBinder>()?.Figure ?? Object.GetInChildren<PictureLoader>();
        if (figure is null) return;
        if (figure.Name != name) Meet(figure);
        if (pictures is not var (open, closed, mood, pain, flash)) return;
        if (!canBlink && (KeepsEyesClosed || untilBlink < SecondsToFetch))
        {
            canBlink = true;
            Show(closed, "blinks/");
        }
        if (untilBlink <= 0) (untilBlink, closedFor) = (NextGaze(), Math.Max(closedFor, HasMood ? 0 : BlinkSeconds));

        body?.IsLimp = IsHurt || KeepsEyesClosed;
        body?.IsTense = IsFierce;
        body?.IsStiff = IsStiff;
        pain.Enabled = IsHurt;
        closed.Enabled = (KeepsEyesClosed || closedFor > 0) && !pain.Enabled;
        mood.Enabled = HasMood && !closed.Enabled && !pain.Enabled;
        mood.Tint = Tint;
        pain.Tint = Tint;
        closed.Tint = Tint;
        open.Tint = Tint;
        flash.Sprite = flashFor > 0 ? open.Sprite : null;
        flash.Object.Alpha = FlashStrength * Math.Max(0, flashFor) / FlashSeconds;

        float passed = Time.UnscaledDeltaTime;
        if (!IsStiff) untilBlink -= passed;
        closedFor -= passed;
        flashFor -= passed;
    }

    static float NextGaze() => Chance.Looks.Range(ShortestGaze, LongestGaze);

    void Meet(PictureLoader monster)
    {
        name = monster.Name;
        pictures ??= MakePictures(monster.Object);
        (canBlink, closedFor) = (false, 0);
        if (Winces) Show(pictures.Value.Pain, "winces/");
        ShowMood();
    }

    // Most monsters on a screen never need one.
    void ShowMood()
    {
        if (HasMood && pictures is { } made) Show(made.Mood, IsGlad ? "joys/" : "scowls/");
    }

    /// <summary>A face lies beside the figure, in a folder of its own. A star has none.</summary>
    void Show(Image face, string folder) =>
        face.Object.GetOrAdd<PictureLoader>().Show(name.Contains(Figures) ? name.Replace(Figures, folder) : "");

    (Image, Image, Image, Image, Image) MakePictures(SceneObject monster)
    {
        body = monster.Get<Sway>();
        return (
            monster.GetOrAdd<Image>(), Hidden("Blink"), Hidden("Mood"), Hidden("Pain"), Cover("Flash", new Image { Blend = Blend.Additive }));

        Image Hidden(string face) => Cover(face, new Image { Enabled = false });

        Image Cover(string face, Image image) =>
            new SceneObject(face, monster) { Width = Length.Rest(), Height = Length.Rest() }.Add(image);
    }
}
