namespace Quillmoor.Screens;

/// <summary>A page of the gallery whose values all move on at the press of one button.</summary>
public abstract partial class GallerySteppingContext : Context
{
    protected GallerySteppingContext() => ShowStep();

    /// <summary>0, 1, 2 and round again.</summary>
    [PropertyName] public partial int Index { get; private set; }

    [PropertyName] public partial bool IsOn { get; private set; }
    [PropertyName] public partial float Rate { get; private set; }

    protected int Step { get; private set; }

    protected abstract void Fill();

    protected T OneOf<T>(params ReadOnlySpan<T> choices) => choices[Step % choices.Length];

    protected T OneOf<T>() where T : struct, Enum => OneOf(Enum.GetValues<T>());

    [EventMethod]
    void Next()
    {
        Step++;
        ShowStep();
    }

    void ShowStep()
    {
        Index = Step % 3;
        IsOn = OneOf(true, false);
        Rate = OneOf(0.7f, 1, 0.4f);
        Fill();
    }
}
