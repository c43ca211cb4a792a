namespace Quillmoor.UI;

/// <summary>
/// Shows a picture by its name on the image of its element, wherever it has to come from. The image is empty while it loads.
/// Each new name stops the load before it and gives the old picture back, so a reused cell never shows a former item's.
/// </summary>
public sealed class PictureLoader : Component
{
    const string MirroredEnding = "_r";

    (string Name, bool PrefersMirrored) wanted = ("", false);
    Asset<Sprite>? held;
    Coroutine? loading;

    /// <summary>The picture that was asked for last has arrived.</summary>
    public event Action<Sprite>? Shown;

    /// <summary>The name that was asked for last.</summary>
    public string Name => wanted.Name;

    public bool IsLoading => loading is { IsDone: false };

    /// <summary>What shows was drawn facing the other way, and needs no flipping for that.</summary>
    public bool IsMirroredArt { get; private set; }

    /// <param name="name">See <see cref="Pictures"/>. An empty one shows nothing.</param>
    /// <param name="prefersMirrored">Takes the picture's separately drawn mirror image, if there is one.</param>
    public void Show([PictureName] string? name, bool prefersMirrored = false)
    {
        var request = (Name: Pictures.Tidy(name), prefersMirrored);
        if (request == wanted || IsDestroyed) return;
        wanted = request;
        LetGo();
        Present(null);

        if (Pictures.IsOnTheWeb(wanted.Name)) Load(LocalTextureCache.GetTexture(wanted.Name, Present, GiveUp));
        else if (Pictures.IsBundled(wanted.Name)) Load(FromBundle(wanted.Name, prefersMirrored));
        else Present(BuiltInPictures.Instance.Find(wanted.Name));
    }

    protected override void OnDestroy() => LetGo();

    // Not on this component: hiding the element for a moment must not lose its picture.
    void Load(IEnumerator routine) => loading = GlobalCoroutine.Instance.StartCoroutine(routine);

    IEnumerator FromBundle(string name, bool prefersMirrored)
    {
        if (prefersMirrored)
            yield return AssetBundleManagerWrapper.CheckAssetInBundle(
                PictureFolders.BundlePrefix + name + MirroredEnding, exists => IsMirroredArt = exists);
        if (IsMirroredArt) name += MirroredEnding;

        yield return AssetBundleManagerWrapper.Load<Sprite>(PictureFolders.BundlePrefix + name, name, (_, asset) =>
        {
            held = asset;
            Present(asset?.CastedData);
        });
    }

    // The same address is tried again when it is next asked for.
    void GiveUp(string reason)
    {
        wanted = ("", false);
        Log.Error(reason);
    }

    void Present(Sprite? sprite)
    {
        Object.GetOrAdd<Image>().Sprite = sprite;
        MonsterShadow.Lay(Object, sprite is null ? "" : wanted.Name);
        if (sprite is not null) Shown.SafeInvoke(sprite);
    }

    void LetGo()
    {
        loading?.Stop();
        AssetBundleManager.Unload(held);
        loading = null;
        held = null;
        IsMirroredArt = false;
    }
}
