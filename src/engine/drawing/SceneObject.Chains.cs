namespace Quillmoor.Engine;

// What the walk that finds a frame's graphics follows. Most children of a screen are hidden and most components draw nothing;
// the lists would have it fetch each of them from memory just to pass it over, which takes as long as all the rest.
public sealed partial class SceneObject
{
    // Undone when a child comes, goes, moves among its siblings or is switched.
    SceneObject? firstShownChild;
    bool areChildrenChained;

    internal Graphic? FirstGraphic { get; private set; }

    internal SceneObject? FirstShownChild
    {
        get
        {
            if (!areChildrenChained) ChainChildren();
            return firstShownChild;
        }
    }

    /// <summary>For an object that has been reached from its parent's <see cref="FirstShownChild"/>.</summary>
    internal SceneObject? NextShownSibling { get; private set; }

    void ChainGraphics()
    {
        FirstGraphic = null;
        for (int i = components.Count - 1; i >= 0; i--)
            if (components[i] is Graphic graphic and not GroundShadow) Prepend(graphic);
        if (Get<GroundShadow>() is { } shadow) Prepend(shadow);
    }

    void Prepend(Graphic graphic)
    {
        graphic.NextOfObject = FirstGraphic;
        FirstGraphic = graphic;
    }

    void ChainChildren()
    {
        for (int i = children.Count - 1; i >= 0; i--)
        {
            if (!children[i].ActiveSelf) continue;
            children[i].NextShownSibling = firstShownChild;
            firstShownChild = children[i];
        }
        areChildrenChained = true;
    }

    // Link by link, so that no child keeps a destroyed sibling alive.
    void UnchainChildren()
    {
        while (firstShownChild is { } child)
        {
            firstShownChild = child.NextShownSibling;
            child.NextShownSibling = null;
        }
        areChildrenChained = false;
    }
}
