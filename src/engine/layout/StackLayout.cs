namespace Quillmoor.Engine;

/// <summary>What rows and columns share: one child after another.</summary>
public abstract class StackLayout : Layout
{
    public float Gap { get; set => Change(ref field, value); }
    public Alignment Align { get; set => Change(ref field, value); }

    /// <summary>The last child comes first. The order of drawing stays.</summary>
    public bool Reverse { get; set => Change(ref field, value); }

    protected float Gaps(int members) => Gap * Math.Max(0, members - 1);

    protected SceneObject InOrder(List<SceneObject> members, int index) => members[Reverse ? members.Count - 1 - index : index];
}
