/*
 * Checks how a base directory or store name is resolved to a path below the default root, which
 * folder levels are listed for securing, and how filesystem roots and UNC paths are recognised.
 * The tests share two paths built on the temp folder.
 */
using static HalvikInc.Nimbrel.Sdk.DpapiStoragePath;

namespace Quillmoor.KeyService.Tests;

public class DpapiStoragePathTests
{
    static readonly string Local = Path.GetTempPath();
    static readonly string Root = DefaultRoot(Local);

    [Theory]
    [InlineData(null, "", "default")]
    [InlineData(null, "my-game_1.0", "my-game_1.0")]
    [InlineData("/a/../b", null, "b")]
    [InlineData(null, "..", null)]
    [InlineData(null, "a b", null)]
    [InlineData(null, "a/b", null)]
    [InlineData("", null, null)]
    [InlineData("/", null, null)]
    [InlineData("-2/a", null, null)]
    [InlineData("/a/../../b", null, null)]
    public void A_store_lies_inside_the_root_or_nowhere(string? afterRoot, string? name, string? expected)
    {
        // The text is glued to the root without a separator, so "-2/a" makes a sibling whose path
        // merely begins like the root's and has to be refused.
        string Resolve() => ResolveBaseDirectory(afterRoot is null ? null : Root + afterRoot, name, Local);
        if (expected is null) Assert.Throws<ArgumentException>(Resolve);
        else Assert.Equal(Path.Combine(Root, expected), Resolve());
    }

    [Fact]
    public void Levels_run_from_the_boundary_down()
    {
        string path = Path.Combine(Root, "a");
        Assert.Equal([Path.Combine(Local, "HalvikInc"), Root, path], LevelsToSecure(Local, path));
        // A path equal to its own boundary has no level below it, so it throws.
        Assert.Throws<ArgumentException>(() => LevelsToSecure(Root, Root));
    }

    [Theory]
    [InlineData("/", true, false)]
    [InlineData("/a/..", true, false)]
    [InlineData("/a/", false, false)]
    [InlineData(@"\\host\share\a", false, true)]
    [InlineData(" ", false, false)]
    public void Roots_and_network_paths_are_told(string path, bool isRoot, bool isUnc) =>
        Assert.Equal((isRoot, isUnc), (IsFilesystemRoot(path), IsUncPath(path)));
}
