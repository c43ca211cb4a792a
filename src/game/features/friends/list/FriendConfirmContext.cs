namespace Quillmoor.Screens;

/// <summary>
/// The outcome of a search, or of a request that could not be accepted. It has a yes and a no only if a request can be sent.
/// </summary>
public sealed partial class FriendConfirmContext : QuestionContext
{
    [PropertyName] public partial string TitleText { get; set; } = "";

    /// <summary>Null if nobody was found.</summary>
    [PropertyName] public partial FriendCardContext? Player { get; set; }

    /// <summary>The friends against their limit; empty unless a request could not be accepted.</summary>
    [PropertyName] public partial string FRIEND_TEXT9 { get; set; } = "";

    /// <summary>Says why nothing can be done; with one, the only button closes the window.</summary>
    [PropertyName] public partial string Note { get; set; } = "";

    public static FriendConfirmContext Found(FriendListUserModel user, bool isAtLimit) => new()
    {
        TitleText = Texts.Get(isAtLimit ? "FRIEND_CANNOT_ASK" : FriendTexts.AskQuestion),
        Player = new(user),
        Note = isAtLimit ? Texts.Get(FriendTexts.CannotAskReason) : "",
    };

    public static FriendConfirmContext NotFound() =>
        new() { TitleText = Texts.Get(FriendTexts.NotFoundTitle), Note = Texts.Get(FriendTexts.NotFoundReason) };

    public static FriendConfirmContext Refused(FriendListUserModel asker, FriendApproveResponse answer) => new()
    {
        TitleText = Texts.Get(FriendTexts.CannotAcceptTitle),
        Player = new(asker),
        FRIEND_TEXT9 = FriendListContext.CountText(answer.userFriendCount, answer.friendListLimit),
        Note = Texts.Get(FriendTexts.CannotAcceptReason),
    };

    [EventMethod] void SelectOK() => Answer(true);

    [EventMethod] void SelectClose() => Answer(false);
}
