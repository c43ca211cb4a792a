/*
 * Searches the token monsters of rivals and of real holders together, in memory. Run checks the
 * request's order, direction and sale status, then filters with Matches, sorts by ValueOf and cuts
 * out one page. Nothing is kept between calls, so each page is a new search.
 */
namespace Quillmoor.Server;

/// <summary>A token monster as the search knows it. Only made-up players offer theirs for sale.</summary>
sealed record ListedToken(UserMonsterModel Monster, bool IsOnSale = false);

/// <summary>Finds token monsters in anybody's hands. Order and direction come from fixed lists, and never reach the database.</summary>
sealed class TokenSearch(Transaction transaction, TokenMonsterListRequest request)
{
    const int PageSize = 20;
    const int AnySaleStatus = 0, OnSale = 1, NotOnSale = 2;

    /// <summary>
    /// Keyed by the column name that the client sends, so a name that belongs to no TokenSortType
    /// is refused.
    /// </summary>
    static readonly Dictionary<string, TokenSortType> Orders = Enum.GetValues<TokenSortType>().ToDictionary(type => type.ToSortColumn());

    MonsterTables Tables => transaction.World.Content.Monsters;

    public Page<UserMonsterModel> Run()
    {
        if (!Orders.TryGetValue(request.sortColumn, out var order)) throw Refusal.Invalid("There is no such order.");
        if (request.direction is not ("asc" or "desc")) throw Refusal.Invalid("There is no such direction.");
        if (request.saleStatus is not (AnySaleStatus or OnSale or NotOnSale)) throw Refusal.Invalid("There is no such sale status.");

        // The token id settles ties, so that monsters of equal value keep their order from one
        // page to the next. Descending reverses the whole list, ties included.
        var rising = AllTokens().Where(Matches).Select(token => token.Monster)
            .OrderBy(monster => ValueOf(monster, order))
            .ThenBy(monster => monster.tokenId);
        return (request.direction == "asc" ? rising : rising.Reverse()).Page(request.pageNum, PageSize);
    }

    /// <summary>
    /// Held leaves out monsters that are stars at the moment, and tokens not yet issued are left
    /// out here. Holders' tokens are never marked as on sale.
    /// </summary>
    IEnumerable<ListedToken> AllTokens() => transaction.World.RivalTokens.On(transaction.Now).Concat(
        from holder in transaction.TokenHolders
        from held in holder.TokenMonsters.Held
        where held.Monster.IsIssued(transaction.Now)
        select new ListedToken(held.Monster));

    bool Matches(ListedToken token)
    {
        var species = Tables.Species[token.Monster.monsterId];
        // Status 1 wants IsOnSale true, 2 wants it false, and 0 lets both pass. An attack type of
        // 0 also means any.
        return (request.saleStatus == AnySaleStatus || token.IsOnSale == (request.saleStatus == OnSale))
            && (request.commonAttackType == 0 || (CommonAttackType)request.commonAttackType == species.commonAttackType)
            && MonsterQuery.Allows(request.rarity, species.rarity)
            && MonsterQuery.Allows(request.elementType, (int)species.elementType)
            && MonsterQuery.Allows(request.castTime, Tables.CastTimeOf(token.Monster))
            && MonsterQuery.IsNamed(species, request.filterWords);
    }

    /// <summary>
    /// The arms are tried from the top and lean on the numeric order of the enum: up to Hp the
    /// monster's stats, above that up to IVHp its talents, then up to KizunaHp its bond. A new sort
    /// type must be numbered into the right range. A creation time that can't be read counts as 0,
    /// the oldest.
    /// </summary>
    static long ValueOf(UserMonsterModel monster, TokenSortType order) => order switch
    {
        TokenSortType.New => WireTime.Parse(monster.createdAt)?.Ticks ?? 0,
        TokenSortType.KizunaLv => monster.kizunaLevel,
        <= TokenSortType.Hp => order.StatIn(StatSet.Of(monster)),
        <= TokenSortType.IVHp => order.StatIn(StatSet.TalentsOf(monster)),
        <= TokenSortType.KizunaHp => order.StatIn(StatSet.BondOf(monster)),
    };
}
