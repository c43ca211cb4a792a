namespace Quillmoor.Screens;

/// <summary>Where the player stands in a ranking, for the button that leads to it.</summary>
public sealed class OwnRankingContext : RankingPlaceContext
{
    OwnRankingContext(IRankingEntry? own) : base(own?.Place ?? 0, own?.Score ?? 0)
    {
    }

    public static OwnRankingContext In(DamageRankingListModel? list) => new(list?.userRankings.FirstOrDefault(row => row.isOwn));

    public static OwnRankingContext In(EvolutionItemRankingListModel? list) => new(list?.userRankings.FirstOrDefault(row => row.isOwn));
}
