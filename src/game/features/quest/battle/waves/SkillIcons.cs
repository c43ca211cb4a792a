namespace Quillmoor.Screens;

/// <summary>Keeps the icons of a battle's skills in memory, so that a row of the log has its picture as soon as it shows.</summary>
public sealed class SkillIcons : IDisposable
{
    readonly Dictionary<string, Coroutine> requests = [];
    readonly List<Asset<Sprite>?> held = [];

    /// <summary>Loads in the background, and each icon only once.</summary>
    public void Hold(SkillModel skill)
    {
        string bundle = "sprites/skill/" + Path.GetFileNameWithoutExtension(skill.iconAssetName);
        if (skill.iconAssetName == "" || requests.ContainsKey(bundle)) return;
        requests[bundle] = GlobalCoroutine.Instance.StartCoroutine(
            AssetBundleManagerWrapper.Load<Sprite>(bundle, skill.iconAssetName, (_, icon) => held.Add(icon)));
    }

    public void Dispose()
    {
        foreach (var request in requests.Values) request.Stop();
        foreach (var icon in held) AssetBundleManager.Unload(icon);
        requests.Clear();
        held.Clear();
    }
}
