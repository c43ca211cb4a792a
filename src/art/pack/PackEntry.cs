using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Art;

/// <summary>A picture or sound that is planned to the last detail, which is cheap, but not yet made, which is dear.</summary>
interface IDraft
{
    AssetKind Kind { get; }

    /// <summary>Hexadecimal digits that are the same for two drafts exactly when they would give the same bytes.</summary>
    string Fingerprint { get; }

    byte[] Make();
}

/// <summary>Where the game finds a packed thing.</summary>
enum Shelf
{
    /// <summary>A plain file beside the program, there before any download.</summary>
    Builtin,

    /// <summary>An asset bundle in the store.</summary>
    Bundle,

    /// <summary>A plain file that the server hands out under a web address.</summary>
    Web,
}

/// <summary>One file of the pack. Its name is that of the bundle, or that of the file with its extension.</summary>
sealed record PackEntry(Shelf Shelf, string Name, Lazy<IDraft> Draft)
{
    public const string BundleFolder = "store";

    /// <summary>The file's place inside the pack.</summary>
    public string File => Shelf switch
    {
        Shelf.Builtin => "builtin/",
        Shelf.Bundle => BundleFolder + "/",
        Shelf.Web => "web/",
    } + Name.ToLowerInvariant();

    /// <summary>Changes with whatever changes the file: what is made, and what a bundle puts around it.</summary>
    public string Fingerprint => Convert.ToHexStringLower(SHA256.HashData(Wrap(Encoding.ASCII.GetBytes(Draft.Value.Fingerprint))));

    public byte[] Wrap(byte[] made) =>
        Shelf == Shelf.Bundle ? BundleFile.Write(new BundleAsset(Path.GetFileName(Name), Draft.Value.Kind, made)) : made;
}
