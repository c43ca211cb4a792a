using Quillmoor.Protocol;
using SkiaSharp;

namespace Quillmoor.Art.Tests;

public sealed class PackerTests : IDisposable
{
    readonly TemporaryFolder scratch = new();

    sealed class BrokenDraft : IDraft
    {
        public AssetKind Kind => AssetKind.Sound;

        public string Fingerprint => "0";

        public byte[] Make() => throw new IOException("The disk is full.");
    }

    public void Dispose() => scratch.Dispose();

    [Fact]
    public void Pictures_go_to_the_shelf_of_their_folder_at_twice_their_size()
    {
        Pack(Disc("status/attackUp", 0xFF0000), Disc("tutorial/Intro_ja", 0x00FF00), Disc("news/welcome", 0x0000FF));

        using var builtin = SKBitmap.Decode(scratch["packed/builtin/status/attackup.png"]);
        Assert.Equal((20, SKColors.Red, 0), (builtin.Width, builtin.GetPixel(10, 10), builtin.GetPixel(0, 0).Alpha));
        Assert.True(File.Exists(scratch["packed/web/news/welcome.png"]));

        byte[] bundle = File.ReadAllBytes(scratch["packed/store/sprites/tutorial/intro_ja"]);
        Assert.Equal("Intro_ja", Assert.Single(BundleFile.Read(bundle)).Name);
        Assert.Contains(AssetBundleHash.GenerateHashString(bundle), HashList());
    }

    [Fact]
    public void Only_what_looks_different_or_is_missing_is_written_again()
    {
        Pack(Disc("toys/same", 1), Disc("toys/changed", 2), Disc("toys/lost", 3), Disc("eggs/dropped", 4));
        File.Delete(scratch["packed/builtin/toys/lost.png"]);

        var report = Pack(Disc("toys/same", 1), Disc("toys/changed", 5), Disc("toys/lost", 3));

        Assert.Equal(new PackReport(Files: 3, Written: 2, Removed: 1), report);
        Assert.DoesNotContain("dropped", HashList());
    }

    [Fact]
    public void Two_recipes_of_one_name_are_refused() => Assert.Contains(
        "toys/same", Assert.Throws<InvalidDataException>(() => Pack(Disc("toys/Same", 1), Disc("toys/other", 1), Disc("toys/same", 2))).Message);

    [Fact]
    public void A_run_that_fails_leaves_nothing_that_passes_for_fresh_or_is_forgotten()
    {
        Pack(Disc("eggs/berry", 1));
        var broken = new PackEntry(Shelf.Builtin, "sounds/tap.wav", new Lazy<IDraft>(new BrokenDraft()));
        PackEntry[] entries = [.. Shelving.EntriesOf(Disc("eggs/berry", 2)), broken];
        Assert.Throws<AggregateException>(() => new Packer(scratch["packed"]).Pack(entries));
        scratch.Write("packed/builtin/sounds/tap.wav", "half of it");

        Assert.Equal(1, Pack(Disc("eggs/berry", 1)).Written);
        Assert.False(File.Exists(scratch["packed/builtin/sounds/tap.wav"]));
    }

    [Fact]
    public void The_same_picture_in_another_wrapping_is_written_again()
    {
        Pack(Disc("eggs/berry", 1));
        Pack(Disc("eggs/Berry", 1));
        Assert.Equal("Berry", Assert.Single(BundleFile.Read(File.ReadAllBytes(scratch["packed/store/sprites/eggs/berry"]))).Name);
    }

    [Fact]
    public void What_one_checkout_has_drawn_another_takes_from_the_cache()
    {
        var cache = new DraftCache(scratch["cache"]);
        new Packer(scratch["first"], cache).Pack([.. Shelving.EntriesOf(Disc("toys/ball", 1))]);
        File.WriteAllText(Assert.Single(Directory.GetFiles(scratch["cache"])), "from the cache");

        new Packer(scratch["second"], cache).Pack([.. Shelving.EntriesOf(Disc("toys/ball", 1))]);

        Assert.Equal("from the cache", File.ReadAllText(scratch["second/builtin/toys/ball.png"]));
    }

    static Picture Disc(string name, int colour) => new(name, 10, 10, pen => pen.Fill(Shapes.Circle(5, 5, 4), colour));

    PackReport Pack(params Picture[] pictures) => new Packer(scratch["packed"]).Pack([.. pictures.SelectMany(Shelving.EntriesOf)]);

    string HashList() => File.ReadAllText(scratch["packed/store/" + AssetBundleHash.FileName]);
}
