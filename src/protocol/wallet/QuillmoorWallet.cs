namespace Quillmoor.Protocol;

/// <summary>A player's identity: a private key that stays on the device, and the address by which the server knows it.</summary>
public interface IWallet
{
    string PrivateKey { get; }

    /// <summary>"0x" and 40 lower-case digits.</summary>
    /// <exception cref="FormatException">The key text is no key.</exception>
    string GetPublicAddress();
}

/// <summary>A wallet over a key text, which is kept as it was typed or stored and checked only when it is used.</summary>
public abstract class WalletBase(string privateKey) : IWallet
{
    public string PrivateKey => privateKey;

    public abstract string GetPublicAddress();

    /// <summary>For a text that a player has typed: null if it is no key.</summary>
    public string? FindPublicAddress()
    {
        try
        {
            return GetPublicAddress();
        }
        catch (FormatException)
        {
            return null;
        }
    }
}

/// <summary>The game's wallet, on the curve secp256k1.</summary>
public sealed class QuillmoorWallet(string privateKey) : WalletBase(privateKey)
{
    /// <summary>A wallet with a new key.</summary>
    public QuillmoorWallet() : this(CreatePrivateKey())
    {
    }

    public override string GetPublicAddress() => Secp256k1.AddressOf(Secp256k1.ParseKey(PrivateKey));

    /// <summary>Upper-case digits without leading zero bytes: mostly 64, now and then fewer.</summary>
    public static string CreatePrivateKey() => Convert.ToHexString(Secp256k1.NewKey().ToByteArrayUnsigned());
}
