namespace Quillmoor.DataBind;

/// <summary>The places of the egg field. A new egg grows out of nothing in the first free one; if there is none, it isn't shown.</summary>
public sealed class EggsAnchoredBinder : ContextPrefabAnchoredCollectionBinder
{
    internal static void Grow(SceneObject egg)
    {
        egg.Scale = Vector2.Zero;
        egg.TweenScale(1, seconds: 1).Eased(Ease.OutBack);
    }

    protected override void OnAddItem(IContext item)
    {
        if (Place(Count, item, Anchors.FirstOrDefault(anchor => anchor.Children.Count == 0)) is { } copy) Grow(copy.Object);
    }
}
