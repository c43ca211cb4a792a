namespace Quillmoor.UI;

/// <summary>A window that asks for a yes or a no. The routine that has yielded it reads the answer.</summary>
public abstract class QuestionContext : AwaitedContext
{
    /// <summary>No, until the player has said yes.</summary>
    public bool IsYes { get; private set; }

    /// <summary>The game no longer asks.</summary>
    public virtual void TakeBack() => Answer(false);

    protected void Answer(bool isYes)
    {
        IsYes = isYes;
        Close();
    }
}
