/*
 * Names the text keys that the friend states, cards and windows look up through Texts. Some are
 * plain and go to Texts.Get; others have places for values and need Texts.Format, with the
 * arguments in the order that the text expects.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the texts of friends, requests and the leader.</summary>
[TextKey]
static class FriendTexts
{
    public const string ListTitle = "FRIEND_TITLE1";
    /// <summary>
    /// Takes the count, then the limit; FriendListContext.CountText fills it for friends and
    /// requests alike.
    /// </summary>
    public const string CountOfLimit = "FRIEND_TEXT9";
    public const string NoLeader = "FRIEND_TEXT54";
    public const string RemoveTitle = "FRIEND_TEXT12";
    public const string RemoveQuestion = "FRIEND_TEXT13";

    /// <summary>
    /// Takes one of the five phrases below, which FriendCardContext picks by the time elapsed. Of
    /// these, only LongAgo has no number.
    /// </summary>
    public const string LastSeen = "FRIEND_TEXT11";
    public const string SecondsAgo = "FRIEND_TEXT47";
    public const string MinutesAgo = "FRIEND_TEXT48";
    public const string HoursAgo = "FRIEND_TEXT49";
    public const string DaysAgo = "FRIEND_TEXT50";
    public const string LongAgo = "FRIEND_TEXT51";

    public const string RequestsTitle = "FRIEND_TITLE2";
    public const string DeclineTitle = "FRIEND_TEXT20";
    public const string DeclineQuestion = "FRIEND_TEXT21";
    public const string CannotAcceptTitle = "FRIEND_TEXT24";
    public const string CannotAcceptReason = "FRIEND_TEXT25";
    /// <summary>
    /// Serves both an accept whose asker is no longer listed and a reject that had no result.
    /// </summary>
    public const string RequestGone = "SYSTEM_MESSAGE46";

    public const string SearchTitle = "FRIEND_TITLE3";
    public const string CodeValidUntil = "FRIEND_TEXT33";
    public const string CodeCopied = "FRIEND_TEXT53";
    public const string NotFoundTitle = "FRIEND_TEXT39";
    public const string NotFoundReason = "FRIEND_TEXT40";
    public const string AskQuestion = "FRIEND_TEXT35";
    public const string CannotAskReason = "FRIEND_TEXT38";
    public const string RequestSent = "FRIEND_TEXT36";
    public const string RequestNotSent = "FRIEND_TEXT37";

    public const string LeaderTitle = "FRIEND_TITLE4";
    public const string SetLeaderQuestion = "FRIEND_TEXT45";
    public const string RemoveLeaderQuestion = "FRIEND_TEXT52";
}
