namespace Quillmoor.Protocol;

/// <summary>How a call ended. The server may send other numbers; they are kept as they come.</summary>
public enum StatusCode
{
    Unknown = 0,
    Success = 200,
    BadRequest = 400,
    Unauthorized = 401,
}

/// <summary>What the client is to do about a call that the server refused.</summary>
public enum ErrorType
{
    BackToTitle = 0,
    /// <summary>Ask the player, then send again.</summary>
    Retry = 1,
    /// <summary>The token is no longer good: log in and send again.</summary>
    Auth = 2,
    /// <summary>Tell the player and leave the rest to the screen: too little gold, a full box.</summary>
    Notify = 3,
    OutedAppVersion = 4,
    Ban = 5,
    Device = 6,
    SystemMaintenance = 7,
    /// <summary>The text that the player typed is not allowed.</summary>
    NgWord = 8,
    LoginBonus = 9,
    /// <summary>End the call without a word.</summary>
    NotDisplay = 10,
    ExpiredQuest = 11,
    BackToPvpTop = 12,
    /// <summary>Show the server's own text and leave for the title.</summary>
    StopGamePlay = 13,
    BackToHome = 14,
    BackToMonsterBox = 15,
    BackToEventArenaTop = 16,
}

/// <summary>The codes whose text every client knows. Any other code needs a row ERROR_MESSAGE{code} in the text table.</summary>
public static class ServerErrorCode
{
    public const int AccountNotFound = 12001;
    public const int WrongPassword = 12002;
    public const int WrongClientKey = 12003;
    public const int AccountDeleted = 12004;
    public const int TokenUnknown = 12005;
    public const int TokenExpired = 12006;
    public const int AlreadyRegistered = 13001;
    public const int RegistrationRefused = 13002;
    public const int WalletInUse = 13004;
    public const int NoAccountToImport = 13006;
    public const int InvalidName = 13007;
    public const int NoNameChangesLeft = 13008;
    public const int TooManyWallets = 13009;
    public const int MonsterBoxFull = 13010;
    public const int NotEnoughGold = 16001;
    public const int NotEnoughGems = 16008;
    public const int NotEnoughStamina = 18001;
    public const int QuestNotOpen = 18002;
    public const int NotEnoughItems = 20001;
    public const int NotEnoughPvpEnergy = 21006;
    public const int InvalidPvpParty = 21011;
    public const int PvpPeriodOver = 21018;
    public const int OpponentGone = 21030;
    public const int BattleElsewhere = 30016;
    public const int CostChanged = 30017;
    public const int InvalidRequest = 91001;
}
