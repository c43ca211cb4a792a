namespace Quillmoor.UI;

/// <summary>An endless strip of two equal panels that leapfrog.</summary>
public sealed class ScrollSwapConrtroller : Component, IUpdate
{
    public SceneObject? Left { get; set; }
    public SceneObject? Right { get; set; }

    /// <summary>How far the strip has moved; it runs to the left as this falls below 0.</summary>
    public float Position { get; set; }

    public void Update()
    {
        if (Left is null || Right is null || Left.Size.X is not (> 0 and var width)) return;
        var (leading, following) = MathF.Ceiling(Position / width) % 2 == 0 ? (Left, Right) : (Right, Left);
        leading.X = Position % width;
        following.X = leading.X + width;
    }
}

/// <summary>Moves the endless strip of its element.</summary>
public sealed class ScrollSwapPositionBinder : Binder<float>
{
    protected override void OnValueChanged(float value) => Object.Get<ScrollSwapConrtroller>()?.Position = value;
}
