/*
 * Holds the keys under which texts are looked up, not the words that players read: callers pass
 * them through Texts.Get, as DataDeletion does for its question. A changed value has to match a
 * key in the texts.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the texts of title, login, profile and wallets.</summary>
[TextKey]
static class AccountTexts
{
    /// <summary>
    /// The numbers follow no order of use: title, question and answer are 4, 2 and 3.
    /// </summary>
    public const string DeleteDataTitle = "TITLE_TEXT4";
    public const string DeleteDataQuestion = "TITLE_TEXT2";
    /// <summary>
    /// Shown only if the disk took the deletion; otherwise DataDeletion uses the literal key
    /// TITLE_DELETE_FAILED.
    /// </summary>
    public const string DataDeleted = "TITLE_TEXT3";

    public const string WelcomeNew = "LOGIN_TEXT19";
    public const string WelcomeBack = "LOGIN_TEXT10";
    public const string NotVerified = "SYSTEM_MESSAGE9";
    public const string NotCreated = "SYSTEM_MESSAGE10";
    public const string TooManyAccounts = "SYSTEM_MESSAGE72";
    public const string NothingToImport = "SYSTEM_MESSAGE11";
    public const string MalformedImportKey = "SYSTEM_MESSAGE12";
    public const string UnwritableName = "NAME_UNWRITABLE";
    public const string MovedTooRecently = "SYSTEM_MESSAGE21";

    public const string Deleted = "PROFILE_TEXT21";
    public const string NotDeleted = "PROFILE_TEXT22";
    public const string WalletInProfile = "PROFILE_TEXT17";

    public const string MalformedWalletKey = "SYSTEM_MESSAGE13";
    public const string WalletAlreadyAdded = "SYSTEM_MESSAGE14";
    public const string MainWallet = "WALLET_TEXT6";
    public const string OtherWallet = "WALLET_TEXT7";
    public const string ContractCopied = "WALLET_TEXT15";
    public const string TokenIdCopied = "WALLET_TEXT16";
}
