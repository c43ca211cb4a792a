namespace Quillmoor.UI;

/// <summary>A tween as data, for an <see cref="ITweenPlayer"/> to play. Times are seconds.</summary>
public abstract record TweenAssetBase(float Duration, float Delay);

/// <summary>A move to a point of the canvas, y upwards.</summary>
public sealed record TweenAssetMove(Vector2 Position, float Duration, float Delay = 0) : TweenAssetBase(Duration, Delay);

/// <summary>Tweens that belong together.</summary>
public sealed record TweenSet(params IReadOnlyList<TweenAssetBase> Tweens);

/// <summary>Plays one kind of <see cref="TweenAssetBase"/>.</summary>
[UnusedByGame]
public interface ITweenPlayer
{
    /// <summary>A routine that ends with the tween; null if there is nothing to play it on.</summary>
    IEnumerator? Play(TweenAssetBase asset, IReadOnlyList<object> components);
}

/// <summary>Plays its kind of asset on the first of the targets.</summary>
public abstract class TweenPlayerBase<TAsset, TTarget> : ITweenPlayer where TAsset : TweenAssetBase
{
    public IEnumerator? Play(TweenAssetBase asset, IReadOnlyList<object> components) =>
        asset is TAsset typed && components is [TTarget target, ..] ? Play(typed, target) : null;

    public abstract IEnumerator Play(TAsset asset, TTarget target);
}

/// <summary>Moves an element across the canvas.</summary>
public sealed class TweenPlayerMove : TweenPlayerBase<TweenAssetMove, SceneObject>
{
    public override IEnumerator Play(TweenAssetMove asset, SceneObject target)
    {
        yield return target.TweenWorldPosition(asset.Position, asset.Duration).After(asset.Delay);
    }
}
