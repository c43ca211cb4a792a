using static Quillmoor.Protocol.ServerErrorCode;

namespace Quillmoor.Api;

/// <summary>Which text belongs to which of the server's error codes. The built-in ones win over rows of the text table.</summary>
public sealed class ErrorMessageManager : Singleton<ErrorMessageManager>
{
    readonly OrderedDictionary<string, int[]> codesByTag = new()
    {
        ["SYSTEM_MESSAGE9"] = [AccountNotFound, WrongPassword, WrongClientKey, AccountDeleted, TokenUnknown, TokenExpired],
        ["SYSTEM_MESSAGE10"] = [AlreadyRegistered, RegistrationRefused],
        ["SYSTEM_MESSAGE36"] = [WalletInUse],
        ["SYSTEM_MESSAGE11"] = [NoAccountToImport],
        ["SYSTEM_MESSAGE37"] = [InvalidName],
        ["SYSTEM_MESSAGE38"] = [NoNameChangesLeft],
        ["SYSTEM_MESSAGE39"] = [TooManyWallets],
        ["SYSTEM_MESSAGE40"] = [MonsterBoxFull],
        ["SYSTEM_MESSAGE41"] = [NotEnoughGold],
        ["SYSTEM_MESSAGE42"] = [NotEnoughGems],
        ["SYSTEM_MESSAGE49"] = [NotEnoughPvpEnergy],
        ["SYSTEM_MESSAGE43"] = [NotEnoughStamina],
        ["SYSTEM_MESSAGE44"] = [QuestNotOpen],
        ["SYSTEM_MESSAGE45"] = [NotEnoughItems],
        ["SYSTEM_MESSAGE46"] = [InvalidRequest],
        ["SYSTEM_MESSAGE64"] = [InvalidPvpParty],
        ["SYSTEM_MESSAGE65"] = [PvpPeriodOver],
        ["SYSTEM_MESSAGE70"] = [OpponentGone],
    };

    /// <summary>A tag that is known already keeps its place and loses its old codes.</summary>
    public void AddErrorTag(string tag, int code) => codesByTag[tag] = [code];

    public string? getErrorMessageTag(int code) => codesByTag.FirstOrDefault(entry => entry.Value.Contains(code)).Key;
}
