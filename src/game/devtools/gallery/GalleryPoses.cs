namespace Quillmoor.Screens;

// The gallery holds still what the game shows only in passing, or sets from code.

/// <summary>Shows a button as it looks under the finger.</summary>
public sealed class PosePressed : Component
{
    protected override void Start() => Object.Get<ButtonFace>()?.IsPressed = true;
}

/// <summary>Shows a share of a picture, or of a text's characters.</summary>
public sealed class PosePartly : Component, IUpdate
{
    public float Share { get; set; }
    public FillKind Kind { get; set; }

    public void Update()
    {
        if (Object.Get<Image>() is { } image) (image.FillKind, image.FillAmount) = (Kind, Share);
        if (Object.Get<Label>() is { } label) label.VisibleCharacters = (int)(Share * label.CharacterCount);
    }
}

/// <summary>Plays a motion again and again, each time from the element's usual pose.</summary>
public sealed class PoseInMotion : Component
{
    const float SecondsApart = 1.6f;

    public string Motion { get; set; } = "";

    protected override void OnEnable() => StartCoroutine(Repeat());

    IEnumerator Repeat()
    {
        while (true)
        {
            yield return new WaitForSeconds(SecondsApart / 2);
            Object.Get<Animator>()?.Play(Motion);
            yield return new WaitForSeconds(SecondsApart);
            Object.X = 0;
            Object.Y = 0;
            Object.Turn = 0;
            Object.Scale = Vector2.One;
            Object.Alpha = 1;
        }
    }
}
