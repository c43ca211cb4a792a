namespace Quillmoor.Api;

/// <summary>The account that this device plays.</summary>
public sealed class UserData
{
    public string UserName { get; set; } = "";

    /// <summary>As the server has spelled it.</summary>
    public string MainAddress { get; set; } = "";

    /// <summary>In the order in which they were added; the first one logs in.</summary>
    public string[] PrivateKeys { get; set; } = [];

    public string Token { get; set; } = "";
    public int UserId { get; set; }

    public QuillmoorWallet GetWallet(int index) => index >= 0 && index < PrivateKeys.Length
        ? new QuillmoorWallet(PrivateKeys[index])
        : throw new IndexOutOfRangeException($"No valid private key at index: ${index}.");

    public IEnumerable<QuillmoorWallet> WalletsEnumerator() => PrivateKeys.Select(key => new QuillmoorWallet(key));

    public QuillmoorWallet? GetMainWallet() => WalletsEnumerator().FirstOrDefault(wallet => wallet.GetPublicAddress() == MainAddress);

    /// <summary>
    /// The wallet that speaks for the account: the main one, or the first whose key this device has. The server takes either.
    /// </summary>
    public QuillmoorWallet? GetKnownWallet() => GetMainWallet() ?? WalletsEnumerator().FirstOrDefault();
}
