namespace Quillmoor.Server;

/// <summary>Ends a request with an error answer. It is thrown, so that everything the request did before is rolled back.</summary>
/// <param name="reason">For whoever reads the wire; the player sees the text of the code.</param>
sealed class Refusal(ErrorType type, int code, string reason) : Exception(reason)
{
    public ErrorType Type => type;

    public int Code => code;

    /// <summary>Something that the player can be told, and then go on.</summary>
    public static Refusal Notify(int code, string reason) => new(ErrorType.Notify, code, reason);

    /// <summary>The player is asked whether that battle may end, and agrees in a new request.</summary>
    public static Refusal BattleElsewhere() => Notify(ServerErrorCode.BattleElsewhere, "A battle is still fought on another device.");

    /// <summary>Something that the game's own client never sends.</summary>
    public static Refusal Invalid(string reason) => Notify(ServerErrorCode.InvalidRequest, reason);
}

/// <summary>This server's own error codes; each has a row ERROR_MESSAGE{code} in the texts.</summary>
static class RefusalCode
{
    public const int GachaClosed = 30001;
    public const int GachaLimitReached = 30002;
    public const int WishesMissing = 30003;
    public const int MissionNotAchieved = 30004;
    public const int MissionExpired = 30005;
    public const int PresentExpired = 30006;
    public const int ItemWouldBeWasted = 30007;
    public const int PartyEmpty = 30008;
    public const int NoQuestUnderWay = 30009;
    public const int BoxAtItsLargest = 30010;
    public const int MonsterInParty = 30011;
    public const int DiskFull = 30012;
    public const int DiskReadOnly = 30013;
    public const int DiskFailing = 30014;
    public const int SaveLocked = 30015;
    public const int MaterialLocked = 30100;
    public const int MaterialsWouldBeWasted = 30101;
    public const int EvolutionClosed = 30150;
    public const int EvolutionUsedUp = 30151;
    public const int StarEquipped = 30200;
    public const int OfferClosed = 30250;
    public const int OfferUsedUp = 30251;
    public const int NoRatedMatchesLeft = 30301;
    public const int ArenaRuleBroken = 30501;
    public const int WalletOfAnotherAccount = 30600;
}
