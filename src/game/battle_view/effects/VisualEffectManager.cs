namespace Quillmoor.Screens;

/// <summary>One pool for each effect, so that the hits of a turn build nothing. Effects are the views named VFX….</summary>
public sealed class VisualEffectManager : SingletonBehaviour<VisualEffectManager>
{
    readonly Dictionary<string, CacheObjectPool<VisualEffectBase>?> pools = [];

    /// <summary>The manager of the present scene. Its pools end with that scene.</summary>
    public static new VisualEffectManager Instance =>
        InstanceOrNull ?? new SceneObject(nameof(VisualEffectManager)).Add<VisualEffectManager>();

    public static bool Exists(string effectName) => ViewLibrary.Current.Files.Views.ContainsKey(effectName);

    /// <summary>Makes the first copy ahead of need.</summary>
    public void Load(string effectName)
    {
        if (!pools.ContainsKey(effectName)) GetCache(effectName)?.Release();
    }

    /// <summary>A free copy, already playing. Null for an empty name, or for one that newer data knows and we don't.</summary>
    public VisualEffectBase? GetCache(string effectName)
    {
        if (!pools.TryGetValue(effectName, out var pool)) pools[effectName] = pool = NewPool(effectName);
        if (pool?.GetCache() is not { } effect) return null;
        // Its last parent may be hidden by now.
        effect.Object.SetParent(Object);
        return effect;
    }

    CacheObjectPool<VisualEffectBase>? NewPool(string effectName)
    {
        if (Exists(effectName)) return new(() => Build(effectName));
        if (effectName.Length > 0) Log.Error($"There is no effect '{effectName}'.");
        return null;
    }

    VisualEffectBase Build(string effectName)
    {
        var model = new VisualEffectContext { Motif = "effects/star" };
        var view = Views.Load(effectName, model, Object).Object;
        return view.Add(effectName switch
        {
            EffectResult.StarPerformance => new VisualEffectElementStar(model),
            "VFXSmallDamage" or "VFXMidiumDamage" or "VFXLargeDamage" or "VFXHeal" => new VisualEffectNumber(model),
            _ when view.AllInChildren<Particles>().Any() => new VisualEffectParticle(model),
            _ => new VisualEffectAnimation(model),
        });
    }
}
