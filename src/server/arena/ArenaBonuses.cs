/*
 * Turns the plan's bonuses into wire rows, one for each pair of bonus and monster, and adds up
 * what the player's own monsters earn from the owning rows. The total is worked out from the same
 * rows that the client is sent, so the two can't drift apart.
 */
namespace Quillmoor.Server;

/// <summary>An event's bonus monsters as the wire lists them, and what the player earns by owning some.</summary>
sealed class ArenaBonuses(Player player, ArenaPlan plan, int eventId)
{
    MonsterTables Tables => player.Content.Monsters;

    public EventArenaSpecialBuffModel[] ForFighting =>
    [
        .. Listed(bonus => bonus.strength.Length > 0, (bonus, monsterId, number) => new EventArenaSpecialBuffModel
        {
            id = number,
            pvpBattleEventId = eventId,
            monsterId = monsterId,
            values = string.Join(',', bonus.strength),
        }),
    ];

    /// <summary>
    /// Drops alone decide whether a bonus is listed; its rate only comes along.
    /// </summary>
    public EventArenaHoldingMonsterBuffModel[] ForOwning =>
    [
        .. Listed(bonus => bonus.drops.Length > 0, (bonus, monsterId, number) => new EventArenaHoldingMonsterBuffModel
        {
            displayPriority = number,
            pvpBattleEventId = eventId,
            monsterId = monsterId,
            dropUpPercent = string.Join(',', bonus.drops),
            rateUpPercent = string.Join(',', bonus.rate),
        }),
    ];

    /// <summary>
    /// Worked out anew at each call, from the monsters owned at that moment.
    /// </summary>
    public HoldingBonus Held => HoldingBonus.Total(ForOwning, EarnedBy, Tables.Kin);

    /// <summary>
    /// Numbers start at 1 after the filter: bonuses with two monsters and one give 1, 2, 3.
    /// </summary>
    IEnumerable<TRow> Listed<TRow>(Func<ArenaBonus, bool> isOfKind, Func<ArenaBonus, int, int, TRow> describe) =>
        player.Content.Arena.BonusesOf(plan).Where(isOfKind)
            .SelectMany(bonus => bonus.monsters, (bonus, monsterId) => (bonus, monsterId))
            .Select((entry, index) => describe(entry.bonus, entry.monsterId, index + 1));

    /// <summary>
    /// A null result counts as the default bonus.
    /// </summary>
    HoldingBonus EarnedBy(EventArenaHoldingMonsterBuffModel buff) =>
        buff.EarnedBy(player.Monsters, Tables.LimitOverOf(buff.monsterId)) ?? default;
}
