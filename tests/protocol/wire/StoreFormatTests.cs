/*
 * Covers the stored and served formats: asset bundles, bundle names, the list of bundle hashes,
 * and text tables. Bundles and tables are written and read back, while names and hashes are
 * checked against lists of good and bad cases.
 */
namespace Quillmoor.Server.Tests;

public class StoreFormatTests
{
    [Fact]
    public void A_bundle_gives_its_assets_back_and_notices_every_cut()
    {
        byte[] file = BundleFile.Write(new("Egg", AssetKind.Picture, new byte[] { 1, 2, 3 }), new("鳴き声", AssetKind.Sound, new byte[1]));

        Assert.Equal(
            [("Egg", AssetKind.Picture, "010203"), ("鳴き声", AssetKind.Sound, "00")],
            BundleFile.Read(file).Select(asset => (asset.Name, asset.Kind, Convert.ToHexString(asset.Bytes.Span))));
        // Tries each shorter length, down to none, so no field of the format may be read without
        // checking that it is all there.
        for (int length = 0; length < file.Length; length++)
            Assert.Throws<InvalidDataException>(() => BundleFile.Read(file[..length]));
    }

    /// <summary>
    /// Dots are fine within a part of the path, as in v1.2. Parent steps, a leading slash,
    /// backslashes, colons and percent signs are refused, the last even though they would have to
    /// be decoded first to do harm.
    /// </summary>
    [Theory]
    [InlineData("sprites/icons/monsters/m001_r", true)]
    [InlineData("sprites/news/v1.2", true)]
    [InlineData("", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("sprites/../../save", false)]
    [InlineData(@"..\save", false)]
    [InlineData("c:save", false)]
    [InlineData("sprites/%2e%2e/save", false)]
    public void A_bundle_name_cannot_leave_its_folder(string name, bool safe) => Assert.Equal(safe, BundleName.IsSafe(name));

    [Fact]
    public void The_hash_list_believes_the_first_entry_of_a_name_in_its_exact_case()
    {
        // The name "a" stands here twice, with an unknown key beside the first entry that must not
        // disturb the parsing.
        var list = AssetBundleHash.Parse("""
            {"_datas":[{"AssetBundleName":"a","Hash":"AB","Size":3,"More":1},{"AssetBundleName":"a","Hash":"CD","Size":4},
                       {"AssetBundleName":"b","Hash":"ab","Size":5}]}
            """u8);

        Assert.True(list.Validate("a", [0xAB]));
        // The second hash of "a" is ignored, "ab" does not match because hashes are compared in
        // capitals, and an unknown name is invalid with size 0.
        Assert.False(list.Validate("a", [0xCD]) || list.Validate("b", [0xAB]) || list.Validate("c", [0xAB]));
        Assert.Equal((3ul, 0ul), (list.GetSize("a"), list.GetSize("c")));
    }

    [Theory]
    [InlineData("A,\" あ\",\"Hello, world\"", " あ", "Hello, world")]
    [InlineData("A,\"あ\nい\",one<NewLine>two<NewLine>", "あ\nい", "one\ntwo\n")]
    [InlineData("A,,\"say \"\"hi\"\"\"\r", "", "say \"hi\"")]
    public void A_line_of_the_source_is_the_same_text_when_served(string line, string ja, string en)
    {
        // The empty line and HALF, which lacks its English cell, must both vanish from the result.
        string source = $"key,ja,en\n{line}\n\nHALF,a\n";
        TextData[] texts = [new("A", ja, en, null)];
        Assert.Equal(texts, TextTableFile.ReadTexts(source));
        // Converts the source to the served form and reads that. The two readers treat quotes
        // differently, so FromSource has to bridge the gap.
        Assert.Equal(texts, TextTableFile.Read(TextTableFile.FromSource(source)));
    }

    /// <summary>
    /// Unlike the source reader, this one leaves doubled quotes doubled. It drops empty lines, and
    /// the spaces outside the quotes go with the quotes.
    /// </summary>
    [Fact]
    public void A_served_text_loses_the_quotes_around_it_and_keeps_those_inside() =>
        Assert.Equal([new TextData("A", "あ,い", "say \"\"hi\"\"", null)], TextTableFile.Read("\n\nA, \"あ,い\" ,\"say \"\"hi\"\"\","));
}
