namespace Quillmoor.Screens;

/// <summary>The window of a result's caption. It comes and goes without a fade: the words have a motion of their own.</summary>
public sealed class UIMonsterGrowResultText : UIBase
{
    protected override IEnumerator OnOpen()
    {
        yield return null;
    }

    protected override IEnumerator OnClose()
    {
        yield return null;
        ClosedEvent.SafeInvoke();
    }
}
