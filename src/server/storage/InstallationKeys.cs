using System.Security.Cryptography;

namespace Quillmoor.Server;

/// <summary>
/// The keys of this installation. None is shipped: each is made when first needed, in a file that only its owner can read.
/// Clients fetch the public halves at every start, so a damaged key is simply made anew.
/// </summary>
public sealed class InstallationKeys
{
    const int ClientKeyLength = 32;

    readonly string folder;

    InstallationKeys(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        ClientKey = ReadOrCreate(
            "client.key",
            text => text.Length == ClientKeyLength && text.All(char.IsAsciiHexDigit) ? text : throw new FormatException(),
            () => RandomNumberGenerator.GetHexString(ClientKeyLength, lowercase: true));
        var log = Task.Run(() => ReadOrCreatePair("log.pem"));
        Parameters = ReadOrCreatePair("parameters.pem");
        Log = log.GetAwaiter().GetResult();
    }

    internal string ClientKey { get; }

    /// <summary>Opens the battle results that clients report.</summary>
    internal RsaKeyPair Parameters { get; }

    /// <summary>Opens the request lines in clients' logs.</summary>
    internal RsaKeyPair Log { get; }

    internal string VeteranWallet => ReadOrCreate("veteran.key", CheckedWalletKey, new QuillmoorPrivateKeyProvider().CreatePrivateKey);

    /// <summary>
    /// Has another thread read or make them: finding the primes of new ones takes a moment. Nobody else may be using the data folder.
    /// </summary>
    public static Task<InstallationKeys> Prepare(string dataFolder) =>
        Task.Run(() => new InstallationKeys(Path.Combine(dataFolder, "keys")));

    static string CheckedWalletKey(string text)
    {
        _ = new QuillmoorWallet(text).GetPublicAddress();
        return text;
    }

    RsaKeyPair ReadOrCreatePair(string name) => ReadOrCreate(name, RsaKeyPair.FromPem, () => RsaKeyPair.Generate().PrivatePem);

    TKey ReadOrCreate<TKey>(string name, Func<string, TKey> parse, Func<string> create)
    {
        string file = Path.Combine(folder, name);
        if (File.Exists(file))
        {
            try
            {
                return parse(SafeFile.ReadText(file));
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException
                or FormatException or ArgumentException or CryptographicException)
            {
                SafeFile.KeepAside(file);
            }
        }
        string text = create();
        SafeFile.Write(file, text, forOwnerOnly: true);
        return parse(text);
    }
}
