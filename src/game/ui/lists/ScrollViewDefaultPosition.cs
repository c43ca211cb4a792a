namespace Quillmoor.UI;

/// <summary>Has its scroll view start at the top, or at the bottom, each time it appears.</summary>
public sealed class ScrollViewDefaultPosition : Component
{
    public bool DefaultBottom { get; set; }

    protected override void OnEnable()
    {
        if (Object.Get<ScrollView>() is not { } scroll) return;
        scroll.StartsAtBottom = DefaultBottom;
        scroll.Rewind();
    }
}
