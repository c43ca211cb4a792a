namespace Quillmoor.Server;

/// <summary>What the column "paid" of a standing says: whether its prize has been sent, and for which place.</summary>
/// <remarks>
/// 0: not yet. Above 0: it is settled. Below 0: it was, but the run turned out to go on, and what is missing is due at the real close.
/// </remarks>
static class PaidMark
{
    /// <summary>Settled for good, without a place: that is all that earlier versions noted.</summary>
    public const int Settled = 1;

    public static int SettledFor(int place) => Settled + place;

    /// <summary>Whose prize the player has had already; 0 for none.</summary>
    /// <param name="due">The mark of a standing that is not settled.</param>
    public static int PlaceBefore(int due) => Math.Max(0, -due - Settled);
}
