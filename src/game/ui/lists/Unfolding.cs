namespace Quillmoor.UI;

/// <summary>On what appears in a line of a list, such as the answer to a question: the list moves until the line is seen whole.</summary>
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
