/*
 * Loads bundles from a store on the disk through the shared manager, its wrapper or a manager of
 * its own, and counts downloads and holds. `Publish` writes a bundle together with lists that
 * match it, while `BundleStore.Write` alone leaves the lists behind, which is how tests forge a
 * file. `Note` adds each result to `loaded` in the order of arrival, and tests give holds back
 * with the assets found there. A bundle is free once nobody holds it, neither a load nor another
 * bundle that needs it.
 */
using System.Text;

namespace Quillmoor.Tests;

public class AssetBundleTests : StoreTest
{
    readonly List<(ErrorCode Code, Asset<string>? Asset)> loaded = [];

    /// <summary>
    /// Published before the start, so that the lists the manager begins with name all three.
    /// </summary>
    public AssetBundleTests()
    {
        Publish("tales/moor", "mist");
        Publish("tales/shared", "wind");
        Publish("sprites/monsters/koeda_r", "mirrored");
        Start();
    }

    /// <summary>
    /// Cuts by length alone and does not look whether the path really begins with the prefix.
    /// </summary>
    string[] Downloads => [.. Network.Sent.Select(request => request.Path[Prefix.Length..])];
    string CacheFile => Path.Combine(Game.Folders.Cache, "AssetBundle", "tales", "moor");

    [Fact]
    public void Two_loads_share_one_download_and_the_last_give_back_frees_all_that_was_needed()
    {
        // Only started, so that the next load meets it under way. Case, folder and file ending
        // differ, but both mean the same asset. What the bundle needs is fetched before it.
        Game.Start(Load("Tales/Moor", "folder/Tale.txt"));
        Game.Run(Load());
        Assert.Equal(["tales/shared", "tales/moor"], Downloads);
        Assert.Equal(["mist", "mist"], loaded.Select(load => load.Asset?.CastedData));

        AssetBundleManager.Unload(loaded[0].Asset);
        Assert.True(AssetBundleManager.IsLoaded("TALES/moor", "Tale"));
        AssetBundleManager.Unload(loaded[1].Asset);
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/moor", "Tale"));
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/shared", "Tale"));
    }

    [Fact]
    public void What_is_needed_by_two_is_free_when_both_are()
    {
        Publish("tales/hill", "sun");
        // Comes after `Publish`, which would overwrite these lists with its own. The shared bundle
        // is now needed twice, by the hill and by the moor, and one unload has to undo both.
        BundleStore.WriteLists(Store, new Dictionary<string, string[]>
        {
            ["tales/hill"] = ["tales/shared", "tales/moor"],
            ["tales/moor"] = ["tales/shared"],
        });
        Start();
        Game.Run(Load("tales/hill"));
        AssetBundleManager.Unload(loaded[0].Asset);
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/moor", "Tale"));
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/shared", "Tale"));
    }

    [Fact]
    public void A_manager_of_ones_own_keeps_its_holds_apart_from_the_games()
    {
        var own = new AssetManager();
        Game.Run(own.Setup(Setting.Current));
        Game.Run(own.Load<string>("Tales/Moor", "Tale", Note));
        Assert.Equal((true, false), (own.IsLoaded("Tales/Moor", "Tale"), AssetBundleManager.IsLoaded("tales/moor", "Tale")));

        Game.Run(Load());
        // Index 0 is the asset of the own manager, index 1 that of the game, which must outlast
        // this.
        own.Unload(loaded[0].Asset!); // it has loaded
        Assert.Equal((false, true), (own.IsLoaded("tales/moor", "Tale"), AssetBundleManager.IsLoaded("tales/moor", "Tale")));
    }

    [Fact]
    public void A_hold_given_back_twice_does_not_free_what_another_holds()
    {
        Game.Run(Load());
        AssetBundleManager.Unload(loaded[0].Asset);
        Game.Run(Load());
        // The same asset as before, not the new one at index 1. If it counted again, it would take
        // away the hold of the second load.
        AssetBundleManager.Unload(loaded[0].Asset);

        Assert.True(AssetBundleManager.IsLoaded("tales/moor", "Tale"));
    }

    [Theory]
    [InlineData("nothing", "mist", false)]
    [InlineData("a new edition", "fog", true)]
    [InlineData("a cut file", "mist", true)]
    [InlineData("a cut digest", "mist", true)]
    [InlineData("a wrong bit", "mist", true)]
    public void The_disk_spares_a_download_only_while_its_file_is_whole_and_current(string change, string text, bool downloads)
    {
        Game.Run(Load());
        if (change == "a new edition") Publish("tales/moor", "fog");
        // One cut drops just the last byte, the other leaves only nine.
        if (change.StartsWith("a cut")) File.WriteAllBytes(CacheFile, File.ReadAllBytes(CacheFile)[..(change == "a cut file" ? ^1 : 9)]);
        // The length stays the same, and 'd' differs from the 't' at the end of "mist" in a single
        // bit, so only a look at the content can tell.
        if (change == "a wrong bit") File.WriteAllBytes(CacheFile, [.. File.ReadAllBytes(CacheFile)[..^1], (byte)'d']);
        // Empties the memory, so that the next load depends on the disk.
        Game.Restart();
        Start();
        Game.Run(Load());

        Assert.Equal(text, loaded[^1].Asset?.CastedData);
        // Only the damaged or outdated bundle comes again; the one it needs is still whole on the
        // disk.
        Assert.Equal(downloads ? ["tales/moor"] : [], Downloads);
        Assert.Equal(0ul, AssetBundleManager.GetDownloadSize("tales/moor"));
    }

    /// <summary>
    /// The first has a hash that no longer fits and the second has none, so both arrive and are
    /// turned down. For the other two nothing is found, also where the path climbs out of the
    /// store.
    /// </summary>
    [Theory]
    [InlineData("tales/moor", ErrorCode.ValidateFailed)]
    [InlineData("tales/unlisted", ErrorCode.ValidateFailed)]
    [InlineData("tales/missing", ErrorCode.FileNotFound)]
    [InlineData("../../data/store/tales/shared", ErrorCode.FileNotFound)]
    public void What_the_hash_list_does_not_vouch_for_is_neither_used_nor_kept(string bundle, ErrorCode code)
    {
        BundleStore.Write(Store, "tales/moor", Tale("forged"));
        BundleStore.Write(Store, "tales/unlisted", Tale("forged"));
        Game.Run(AssetBundleManager.Load<string>(bundle, "Tale", Note));

        Assert.Equal([(code, null)], loaded);
        Assert.False(AssetBundleManager.IsDownloaded(bundle));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bundle_that_never_comes_lets_go_of_what_it_needed(bool isStopped)
    {
        // A first hold on the shared bundle, to be given back at the end. If the failed load kept
        // one of its own, the bundle would still be there.
        Game.Run(Load("tales/shared"));
        BundleStore.Write(Store, "tales/moor", Tale("forged"));
        if (isStopped) Network.Next(Replies.Silence);
        var load = Game.Start(AssetBundleManager.Load<string>("tales/moor", "Tale", Note));
        // The stopped case waits until the moor itself is asked for, because by then the load
        // already holds what it needs.
        Game.StepUntil(() => load.IsDone || isStopped && Downloads.Contains("tales/moor"));
        load.Stop();

        AssetBundleManager.Unload(loaded[0].Asset);
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/shared", "Tale"));
    }

    [Fact]
    public void A_bundle_that_has_changed_under_a_running_game_comes_after_the_lists_are_refreshed()
    {
        Publish("tales/shared", "storm");
        Game.Run(Load("tales/shared"));

        Assert.Equal("storm", loaded[0].Asset?.CastedData);
        // The first file does not fit the old hash, so the lists are fetched again and then the
        // bundle once more.
        Assert.Equal(["tales/shared", "Hash", "Manifest", "tales/shared"], Downloads);
    }

    [Fact]
    public void After_five_attempts_the_player_chooses_between_five_more_and_the_title()
    {
        var load = Game.Start(Load("tales/missing"));
        Answer(Texts.Get("SYSTEM_MESSAGE7"));
        Answer(Texts.Get("SYSTEM_MESSAGE7"), firstButton: false);
        Finish(load);

        // Two rounds of five attempts, each with one refresh of the lists. The caller hears of the
        // failure only once, at the very end.
        Assert.Equal((10, 2), (Downloads.Count("tales/missing"), Downloads.Count("Hash")));
        Assert.Equal([(ErrorCode.FileNotFound, null)], loaded);
        Assert.Equal(["BackToTitle"], Shell.Moves);
        Assert.Equal(["AssetBundle Load Error. assetName:Tale errorCode:FileNotFound"], Game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_load_that_is_stopped_or_cancelled_holds_nobody_up_and_counts_nothing_twice(bool isStopped)
    {
        var first = Game.Start(Load("tales/shared"));
        if (isStopped) first.Stop();
        else AssetBundleManager.CancelLoad();
        // Would not come to an end if the load before it still kept its place.
        Game.Run(Load("tales/shared"));
        Game.Run(AssetBundleManager.Reload(Setting.Current));
        loaded.ForEach(load => AssetBundleManager.Unload(load.Asset));

        // A stopped load reports nothing, while a cancelled one still delivers its asset, and with
        // it a hold to give back.
        Assert.Equal(isStopped ? 1 : 2, loaded.Count(load => load.Code == ErrorCode.None));
        Assert.Null(AssetBundleManager.LoadCache<string>("tales/shared", "Tale"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lists_that_are_garbled_or_go_in_circles_hold_up_a_setup_and_leave_a_running_game_its_old_ones(bool isGarbled)
    {
        Dictionary<string, string[]> circle = new() { ["tales/moor"] = ["tales/shared"], ["tales/shared"] = ["tales/moor"] };
        Game.Run(Load());
        AssetBundleManager.Unload(loaded[0].Asset); // from now on it is only on the disk
        Publish("tales/moor", "fog");
        // Both cases spoil the lists that `Publish` has just written correctly.
        if (isGarbled) File.WriteAllText(Path.Combine(Store, "Hash"), "<html>");
        else BundleStore.WriteLists(Store, circle);
        Game.Run(AssetBundleManager.Reload(Setting.Current));
        Game.Run(Load());
        // The store has "fog" by now, but by the old lists the file on the disk is still current.
        Assert.Equal("mist", loaded[1].Asset?.CastedData);

        // Without the old lists there is nothing to fall back on, so the setup has to ask.
        // `Publish` then writes good lists, which it finds when it tries again.
        AssetBundleManager.Clear();
        var setup = Game.Start(AssetBundleManagerWrapper.Setup(Setting.Current));
        Answer(Texts.Get("SYSTEM_MESSAGE7"));
        Publish("tales/moor", "mist");
        Finish(setup);
        Assert.True(AssetBundleManager.IsInitialized());
    }

    [Fact]
    public void Without_lists_a_load_leads_to_the_title()
    {
        AssetBundleManager.Clear();
        var load = Game.Start(Load());
        Answer(Texts.Get("SYSTEM_MESSAGE8"));
        Finish(load);
        Game.Run(Load());

        Assert.Equal([(ErrorCode.NotInitialized, null)], loaded);
    }

    [Fact]
    public void A_picture_comes_as_a_sprite_and_not_as_anything_else_while_it_is_held()
    {
        byte[] png = Sprite.Generate(4, 2, (_, _) => default).ToPng();
        BundleStore.Write(Store, "sprites/egg", new BundleAsset("Tale", AssetKind.Picture, png));
        // Called for its lists, which cover the whole store and so the egg too.
        Publish("tales/moor", "mist");
        Sprite? egg = null;
        Game.Run(AssetBundleManagerWrapper.Load<Sprite>("sprites/egg", "Tale.png", (_, asset) => egg = asset?.CastedData));
        // The bundle is still held as a sprite, so the type is what fails here, not the download.
        Game.Run(AssetBundleManager.Load<string>("sprites/egg", "Tale", Note));

        Assert.Equal(new Vector2(4, 2), egg?.PixelSize);
        Assert.Equal([(ErrorCode.TypeMissMatch, null)], loaded);
    }

    [Fact]
    public void A_return_to_the_title_brings_the_lists_of_newer_assets()
    {
        var title = new AssetVersionWatch();
        // The first version is only the one to compare with; the higher one that follows brings
        // the new lists.
        Network.Next(Replies.Success("""{"assetVersion":4}"""));
        Game.Run(title.Adopt());

        Publish("tales/hill", "sun");
        Network.Next(Replies.Success("""{"assetVersion":5}"""));
        Game.Run(title.Adopt());

        Assert.Contains("tales/hill", AssetBundleManager.GetAllAssetBundles());
    }

    [Fact]
    public void Mirrored_monsters_are_known_once_the_manifest_has_been_registered()
    {
        List<bool> answers = [];
        Game.Run(AssetBundleManager.CheckAssetInBundle("Sprites/Monsters/Koeda_r", answers.Add));
        Array.ForEach(AssetBundleManager.GetAllAssetBundles(), AssetBundleManager.SetExistenceCheckedAsset);
        Game.Run(AssetBundleManager.CheckAssetInBundle("Sprites/Monsters/Koeda_r", answers.Add));
        Game.Run(AssetBundleManager.CheckAssetInBundle("tales/moor", answers.Add));

        // The moor was registered as well and is still answered with false, so a registered name
        // alone is not enough.
        Assert.Equal([false, true, false], answers);
        Assert.Empty(Downloads);
    }

    static BundleAsset Tale(string text) => new("Tale", AssetKind.Text, Encoding.UTF8.GetBytes(text));

    void Publish(string bundle, string text)
    {
        // The file goes first, because the lists are made from what lies in the store. Each call
        // also resets the needs to this single entry.
        BundleStore.Write(Store, bundle, Tale(text));
        BundleStore.WriteLists(Store, new Dictionary<string, string[]> { ["tales/moor"] = ["tales/shared"] });
    }

    IEnumerator Load(string bundle = "tales/moor", string asset = "Tale") => AssetBundleManagerWrapper.Load<string>(bundle, asset, Note);

    void Note(ErrorCode code, Asset<string>? asset) => loaded.Add((code, asset));
}
