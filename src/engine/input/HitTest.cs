namespace Quillmoor.Engine;

/// <summary>
/// Finds what lies under a point. Panels that show, covers and whatever listens take hits; pictures and words let them through.
/// </summary>
static class HitTest
{
    /// <param name="ignored">Left out with all inside it: what is being dragged is always under the pointer.</param>
    public static SceneObject? TopmostAt(Vector2 point, SceneObject? ignored = null) => Topmost(Canvas.Current.Layers, point, ignored);

    /// <summary>The first object from this one outwards on which an enabled component is a <typeparamref name="T"/>.</summary>
    public static SceneObject? Nearest<T>(SceneObject? start) where T : class
    {
        while (start != null && !Handlers<T>(start).Any()) start = start.Parent;
        return start;
    }

    /// <summary>Works on a copy: a handler may add components, or destroy the object.</summary>
    public static IEnumerable<T> Handlers<T>(SceneObject? target) where T : class =>
        target?.Components.ToArray().Where(component => component is { Enabled: true, IsDestroyed: false }).OfType<T>() ?? [];

    static SceneObject? Topmost(IReadOnlyList<SceneObject> backToFront, Vector2 point, SceneObject? ignored)
    {
        for (int i = backToFront.Count - 1; i >= 0; i--)
        {
            var candidate = backToFront[i];
            if (!candidate.ActiveSelf || candidate == ignored || (candidate.Clips && !candidate.Contains(point))) continue;
            if (Topmost(candidate.Children, point, ignored) is { } child) return child;
            if (TakesHit(candidate, point)) return candidate;
        }
        return null;
    }

    static bool TakesHit(SceneObject candidate, Vector2 point)
    {
        bool isSolid = false;
        for (int i = 0; i < candidate.Components.Count; i++)
        {
            var component = candidate.Components[i];
            if (!component.Enabled) continue;
            if (component is Dim) return true;
            if (component is HoleMask mask && !mask.Covers(candidate.FromCanvas(point))) return false;
            isSolid |= component is IPointerHandler or Cover or HoleMask || (component is Panel && !HasFaded(candidate));
        }
        return isSolid && candidate.Contains(point);
    }

    static bool HasFaded(SceneObject candidate)
    {
        for (var around = candidate; around is not null; around = around.Parent)
            if (around.Alpha == 0) return true;
        return false;
    }
}
