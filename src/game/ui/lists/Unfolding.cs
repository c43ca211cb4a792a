namespace Quillmoor.UI;

/// <summary>On what unfolds under a tapped line of a list: the list moves until line and answer are seen whole.</summary>
public sealed class Unfolding : Component
{
    protected override void OnEnable() => StartCoroutine(ShowWhole());

    IEnumerator ShowWhole()
    {
        // It has its height only once the frame is laid out.
        yield return null;
        if (Object.Parent is { } line) Object.GetInParents<ScrollView>()?.GlideIntoView(line);
    }
}
