using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// A question about what can't be taken back: a payment, or monsters and stars that are changed or given away. It closes by itself as soon as
/// another device has changed any of these, or the player's purse. An <see cref="AgreedRequest"/> that follows a yes says
/// <c>AskedBy = question</c>, and the server then does only what the player has been shown.
/// </summary>
public abstract class PriceQuestionContext : QuestionContext
{
    (int Purse, long? Growth, ulong? LeaderId) shown;

    /// <summary>Of the monsters and stars, as in <see cref="AgreedRequest.growth"/>.</summary>
    public Func<long>? Growth { get; init; }

    /// <summary>How many of the gems are paid ones, if it takes gems.</summary>
    public int? PaidGems { get; protected set; }

    public override void Open()
    {
        shown = Now();
        base.Open();
        this.OnRefetched(() =>
        {
            if (Now() != shown) TakeBack();
        });
    }

    internal void TellShown(AgreedRequest request)
    {
        request.growth = shown.Growth;
        request.leaderId = shown.LeaderId;
        request.paidGems = PaidGems;
    }

    /// <summary>Makes gems the price.</summary>
    /// <returns>What the player has of them, for the view to show.</returns>
    protected PurseContext[] TakeGems(int price, bool isPaidOnly = false)
    {
        PaidGems = User.User.gem.GetPaidGemCountIn(price, isPaidOnly ? GemModel.PAID_GEM_ID : 0);
        return PurseContext.OfGems(price, isPaidOnly);
    }

    (int, long?, ulong?) Now() => (User.GetPurseHash(), Growth?.Invoke(), Growth is null ? null : User.LeaderId);
}

public static class PriceRequests
{
    extension(AgreedRequest request)
    {
        /// <summary>The question to which the player has said yes.</summary>
        public PriceQuestionContext? AskedBy { set => value?.TellShown(request); }
    }
}
