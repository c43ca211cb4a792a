using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Server;

/// <summary>
/// The keys of this installation. None is shipped: each is made when first needed, in a file that only its owner can read.
/// </summary>
sealed class InstallationKeys
{
    readonly string folder;

    public InstallationKeys(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        ClientKey = ReadOrCreate("client.key", () => RandomNumberGenerator.GetHexString(32, lowercase: true));

        // Finding the primes takes a moment, so the two pairs are made side by side.
        var log = Task.Run(() => ReadOrCreatePair("log.pem"));
        Parameters = ReadOrCreatePair("parameters.pem");
        Log = log.GetAwaiter().GetResult();
    }

    public string ClientKey { get; }

    /// <summary>Opens the battle results that clients report.</summary>
    public RsaKeyPair Parameters { get; }

    /// <summary>Opens the request lines in clients' logs.</summary>
    public RsaKeyPair Log { get; }

    public string VeteranWallet => ReadOrCreate("veteran.key", () => new QuillmoorWallet().PrivateKey);

    RsaKeyPair ReadOrCreatePair(string name) => RsaKeyPair.FromPem(ReadOrCreate(name, () => RsaKeyPair.Generate().PrivatePem));

    string ReadOrCreate(string name, Func<string> create)
    {
        string file = Path.Combine(folder, name);
        if (!File.Exists(file)) WriteWhole(file, create());
        return File.ReadAllText(file);
    }

    static void WriteWhole(string file, string text)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        string draft = file + ".new";
        using (var stream = new FileStream(draft, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        File.Move(draft, file);
    }
}
