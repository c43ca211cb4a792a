/*
 * Fills the inherited monster page from the player's monster, then adds the token's number, chain
 * and contract address; tapping the number or address copies it and confirms in a dialog.
 */
namespace Quillmoor.Screens;

/// <summary>The page about a token monster in one of the player's wallets, with what makes it a token.</summary>
public sealed partial class RareMonsterBoxMonsterDetailContext : MonsterWindowContext
{
    /// <summary>
    /// The short form takes 6 + 3 + 4 = 13 characters, so cutting pays only from 14 on.
    /// </summary>
    const int LongestWholeAddress = 13;

    public RareMonsterBoxMonsterDetailContext(UserTokenMonsterModel token, UserMonsterModel monster)
    {
        Fill(monster);
        TokenId = token.tokenId;
        ChainType = token.CurrentChain;
        ContractAddress = Contract.Length > LongestWholeAddress ? $"{Contract[..6]}...{Contract[^4..]}" : Contract;
    }

    /// <summary>0 until the token is issued.</summary>
    [PropertyName] public partial int TokenId { get; set; }
    [PropertyName] public partial ChainType ChainType { get; set; }
    [PropertyName] public partial string ContractAddress { get; set; }

    /// <summary>
    /// Comes from the settings, not the token. Copying reads it here because ContractAddress may
    /// hold only the shortened text.
    /// </summary>
    static string Contract => GameSettings.Current.ContractAddress;

    static void Copy(string text, [TextKey] string doneKey)
    {
        Clipboard.Text = text;
        Hub.OpenCommonDialog(new() { text = Texts.Get(doneKey) });
    }

    [EventMethod("SelectContractAddress")] void OnSelectContractAddress() => Copy(Contract, AccountTexts.ContractCopied);

    [EventMethod("SelectTokenId")]
    void OnSelectTokenId()
    {
        // Without a number yet, a tap does nothing and opens no dialog.
        if (TokenId != 0) Copy($"{TokenId}", AccountTexts.TokenIdCopied);
    }

    [EventMethod("SelectClose")] void OnSelectClose() => Close();
}
