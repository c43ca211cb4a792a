namespace Quillmoor.Protocol;

/// <summary>A source of new keys, for whoever needs no wallet around them.</summary>
public interface IPrivateKeyProvider
{
    string CreatePrivateKey();
}

/// <summary>Makes the keys that a <see cref="QuillmoorWallet"/> takes.</summary>
public sealed class QuillmoorPrivateKeyProvider : IPrivateKeyProvider
{
    public string CreatePrivateKey() => QuillmoorWallet.CreatePrivateKey();
}
