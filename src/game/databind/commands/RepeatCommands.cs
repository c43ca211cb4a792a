namespace Quillmoor.DataBind;

/// <summary>Raises its event again and again while its element is held, faster after a while. All times are frames.</summary>
public class ButtonLongPressContinuousClickEventCommand : Command, IPointerDown, IPointerUp
{
    const int LastCount = 9999;

    Coroutine? pressCoroutine;

    /// <summary>The latest press has been held for a repeat or more.</summary>
    public bool HasFired { get; private set; }

    public event Action? OnContinuousClickExecuted;

    public int RepeatThreshold { get; set; } = 30;
    public int RepeatInterval { get; set; } = 5;
    public int RepeatRapidThreshold { get; set; } = 60;
    public int RepeatRapidInterval { get; set; } = 3;

    public void OnPointerDown(PointerEvent pointer)
    {
        StopCoroutine(pressCoroutine);
        HasFired = false;
        pressCoroutine = StartCoroutine(Repeat());
    }

    public void OnPointerUp(PointerEvent pointer) => StopCoroutine(pressCoroutine);

    protected virtual void OnRepeat()
    {
        var path = ModelPath.Parse(Path);
        path.HolderFrom(Holder)?.Invoke(path.Name);
    }

    IEnumerator Repeat()
    {
        for (int count = 0; count <= LastCount && Object.IsInteractable; count++)
        {
            if (count > RepeatThreshold && count % (count > RepeatRapidThreshold ? RepeatRapidInterval : RepeatInterval) == 0)
            {
                HasFired = true;
                OnRepeat();
                OnContinuousClickExecuted.SafeInvoke();

                // This frame isn't counted: as a player feels it, a repeat comes every 6 frames, and later every 4.
                yield return null;
            }
            yield return null;
        }
    }
}

/// <summary>Repeats its event with the view model that its element shows.</summary>
public sealed class ButtonLongPressContinuousClickContextEventCommand : ButtonLongPressContinuousClickEventCommand
{
    protected override void OnRepeat() => RaiseWithContext(Path);
}
