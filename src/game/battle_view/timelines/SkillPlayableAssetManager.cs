namespace Quillmoor.Screens;

/// <summary>The skill timelines that the present scene has downloaded.</summary>
public sealed class SkillPlayableAssetManager : SingletonBehaviour<SkillPlayableAssetManager>
{
    readonly Dictionary<string, Timeline?> timelines = [];

    public static new SkillPlayableAssetManager Instance =>
        InstanceOrNull ?? new SceneObject(nameof(SkillPlayableAssetManager)).Add<SkillPlayableAssetManager>();

    public bool HasCache(string assetName) => timelines.ContainsKey(assetName);

    /// <summary>None for one that is not loaded, is missing or is broken.</summary>
    public Timeline? GetCache(string assetName) => timelines.GetValueOrDefault(assetName);

    public IEnumerator Load(string assetName)
    {
        if (assetName.Length == 0 || HasCache(assetName)) yield break;
        yield return AssetBundleManagerWrapper.Load<string>($"Skills/{assetName}", assetName, (_, text) =>
        {
            // One that failed is not asked for again at every use of its skill.
            timelines[assetName] = text?.CastedData is { } written ? Timeline.TryParse(written, assetName) : null;
            if (text is not null) AssetBundleManager.Unload(text);
        });
    }
}
