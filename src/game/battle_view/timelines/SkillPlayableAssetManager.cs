namespace Quillmoor.Screens;

/// <summary>The skill timelines that the present scene has downloaded.</summary>
public sealed class SkillPlayableAssetManager : SingletonBehaviour<SkillPlayableAssetManager>
{
    readonly Dictionary<string, Timeline?> timelines = [];

    public static new SkillPlayableAssetManager Instance =>
        InstanceOrNull ?? new SceneObject(nameof(SkillPlayableAssetManager)).Add<SkillPlayableAssetManager>();

    public bool HasCache(string assetName) => timelines.ContainsKey(assetName);

    /// <summary>Null for one that is not loaded, is missing or is broken.</summary>
    public Timeline? GetCache(string assetName) => timelines.GetValueOrDefault(assetName);

    public IEnumerator Load(string assetName)
    {
        if (assetName.Length == 0 || HasCache(assetName)) yield break;
        yield return AssetBundleManagerWrapper.Load<string>($"Skills/{assetName}", assetName, (_, text) =>
        {
            // One that did not arrive is asked for again at its next use; a broken one would only be broken again.
            if (text?.CastedData is { } written) timelines[assetName] = Timeline.TryParse(written, assetName);
            if (text is not null) AssetBundleManager.Unload(text);
        });
    }
}
