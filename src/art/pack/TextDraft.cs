using System.Security.Cryptography;

namespace Quillmoor.Art;

/// <summary>A text file that is packed as it was written.</summary>
sealed class TextDraft(byte[] content) : IDraft
{
    public AssetKind Kind => AssetKind.Text;

    public string Fingerprint => Convert.ToHexStringLower(SHA256.HashData(content));

    /// <summary>One bundle for each file of a folder, named like the file.</summary>
    public static IEnumerable<PackEntry> Bundles(string folder, string family) =>
        from file in WrittenFiles.In(folder, ".xml")
        select new PackEntry(
            Shelf.Bundle, $"{family}/{Path.GetFileNameWithoutExtension(file)}", new(() => new TextDraft(File.ReadAllBytes(file))));

    public byte[] Make() => content;
}
