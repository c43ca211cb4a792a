namespace Quillmoor.Tests;

/// <summary>The ground for tests of what comes out of bundles: a file store that holds what the test puts there.</summary>
public abstract class StoreTest : NetworkTest
{
    protected const string Prefix = "/store/assets/0000/Android/";

    protected StoreTest() => Network.Usually = (request, abort) =>
    {
        var file = new FileInfo(Path.Combine(Store, request.Path.Replace(Prefix, "")));
        return (file.Exists ? Replies.Bytes(File.ReadAllBytes(file.FullName)) : Replies.NotFound)(request, abort);
    };

    protected string Store => Path.Combine(Game.Folders.Data, "store");

    /// <summary>Puts each asset into a bundle of its own, and has the game fetch the lists.</summary>
    protected void OpenStore(params IEnumerable<(string Bundle, AssetKind Kind, byte[] Bytes)> assets)
    {
        foreach (var (bundle, kind, bytes) in assets)
            BundleStore.Write(Store, bundle.ToLowerInvariant(), new BundleAsset(Path.GetFileName(bundle), kind, bytes));
        BundleStore.WriteLists(Store);
        Start();
    }

    protected void Start()
    {
        Game.Run(AssetBundleManagerWrapper.Setup(Setting.Current));
        Network.Sent.Clear();
    }
}
