namespace Quillmoor.Core;

/// <summary>Plays a built-in effect when its object first shows.</summary>
[UnusedByGame]
public sealed class SETypePlayer : Component
{
    public SEType SetType { get; set; }

    protected override void Start() => SoundManager.Instance.PlaySE(SetType);
}

/// <summary>Plays an effect from a bundle, as soon as its object shows and the effect has been loaded.</summary>
[UnusedByGame]
public sealed class SEAssetPlayer : Component
{
    public string AssetName { get; set; } = "";

    public IEnumerator Load() => SoundManager.Instance.LoadSE(AssetName, _ => { });

    protected override void Start() => StartCoroutine(PlayWhenLoaded());

    IEnumerator PlayWhenLoaded()
    {
        while (!SoundManager.Instance.IsCachedSE(AssetName)) yield return null;
        SoundManager.Instance.PlaySE(AssetName);
    }
}
