namespace Quillmoor.UI;

/// <summary>Reveals its text one character at a time.</summary>
public sealed class RichTextStoryAnimator : Component, IUpdate
{
    float time;

    /// <summary>In seconds.</summary>
    public float SpeedPerCharacter { get; set; } = 0.1f;

    public bool PlayOnEnable { get; set; }
    public bool IsLoop { get; set; }
    public bool IsAnimating { get; private set; }

    Label Text => Object.GetOrAdd<Label>();

    /// <summary>Stops, and hides every character.</summary>
    public void Init() => Rest(visible: 0);

    /// <summary>A reveal that is running goes on.</summary>
    public void Play()
    {
        if (IsAnimating) return;
        time = 0;
        IsAnimating = true;
        Text.VisibleCharacters = 0;
    }

    // All, not the present count: a longer text that is set afterwards must not be cut off.
    public void Finish() => Rest(visible: int.MaxValue);

    public bool IsFinished() => Text.VisibleCharacters >= Text.CharacterCount;

    public void Update()
    {
        if (!IsAnimating) return;
        int count = Text.CharacterCount;
        time += Time.DeltaTime;
        Text.VisibleCharacters = (int)Math.Min(time / SpeedPerCharacter, count);
        if (!IsLoop && time > SpeedPerCharacter * count) Finish();
        else if (time >= SpeedPerCharacter * (count + 1)) time = 0;
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    void Rest(int visible)
    {
        time = 0;
        IsAnimating = false;
        Text.VisibleCharacters = visible;
    }
}
