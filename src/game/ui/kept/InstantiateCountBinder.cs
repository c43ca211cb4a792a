namespace Quillmoor.UI;

/// <summary>Shows a number as so many copies of a view, filled up with copies of a second one, if any, to <see cref="Max"/>.</summary>
public class InstantiateCountBinder : Binder<int>
{
    readonly List<SceneObject> deactiveCopies = [];

    public ViewTemplate? Active { get; set; }
    public ViewTemplate? Deactive { get; set; }
    public int Max { get; set; } = 10;

    /// <summary>In the order of their making; the newest stands first in the row.</summary>
    protected List<SceneObject> ActiveCopies { get; } = [];

    protected override void OnValueChanged(int value)
    {
        int count = Math.Clamp(value, 0, Max);
        Fill(ActiveCopies, Active, count, inFront: true);
        Fill(deactiveCopies, Deactive, Max - count, inFront: false);
    }

    void Fill(List<SceneObject> copies, ViewTemplate? template, int count, bool inFront)
    {
        while (template is not null && copies.Count < count)
        {
            copies.Add(template.Build(Object));
            if (inFront) copies[^1].SiblingIndex = 0;
        }
        for (; copies.Count > count; copies.RemoveAt(copies.Count - 1)) copies[^1].Destroy();
    }
}

/// <summary>A row of flags of which only the oldest waves.</summary>
public sealed class UIPvPFlagAnimationBinder : InstantiateCountBinder
{
    protected override void OnValueChanged(int value)
    {
        base.OnValueChanged(value);
        foreach (var animator in ActiveCopies.Skip(1).SelectMany(flag => flag.AllInChildren<Animator>())) animator.Enabled = false;
    }
}
