namespace Quillmoor.Screens;

/// <summary>A dialog of the profile that is either confirmed or left. Only the first press counts.</summary>
public abstract class ProfileQuestionContext : AwaitedContext
{
    public bool IsConfirmed { get; private set; }

    protected void Answer(bool confirms)
    {
        if (!KeepWaiting) return;
        IsConfirmed = confirms;
        Close();
    }
}
