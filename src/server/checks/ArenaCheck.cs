/*
 * Checks each arena event and each bonus row against the rest of the content, and reports what
 * doesn't hold to Findings. Run begins with the tables as wholes, then takes the events singly,
 * then as a sequence in time, and last the bonuses. CheckEvent and CheckBonus share Admits, which
 * asks whether an event's team rules allow a monster.
 */
namespace Quillmoor.Server;

/// <summary>The arena's events, and their bonus monsters.</summary>
sealed class ArenaCheck(Findings findings)
{
    GameContent Content => findings.Content;

    ArenaTables Tables => Content.Arena;

    public void Run()
    {
        findings.Whole(Tables.Events).That(Tables.Events.Count > 0, "there must be an event.");
        findings.Whole(Content.Others.Contests).That(Content.Others.FindContest(Arena.Contest) is not null, "the arena needs its contest.");
        findings.Each(Tables.Events, CheckEvent);
        // Sorted by start, so the rows may stand in any order in the table. Each event is then
        // paired with the next; a single event makes no pair.
        var turns = Tables.Events.OrderBy(plan => WireTime.Parse(plan.row.startAt)).ToList();
        foreach (var (before, next) in turns.Zip(turns.Skip(1)))
            findings.Whole(Tables.Events).That(
                next.row.displayStartAt == before.row.displayEndAt, $"'{next.name}' must be announced as '{before.name}' ends.");
        findings.Each(Tables.Bonuses, CheckBonus);
    }

    void CheckEvent(ArenaPlan plan, RowCheck check)
    {
        var row = plan.row;
        MatchCheck.CheckLimits(plan.maxEnergy, row.requiredSecondsForRecoveryEnergy, row.maxTurn, check);
        check.MayName(Content.Monsters.Skills, row.partySkillId, "skill");
        check.Numbers(row.rarity, 1, Content.Items.EggsByRarity.Max(egg => egg.rarity), "rarity");
        check.Numbers(row.elementType, (int)ElementType.Water, (int)ElementType.Dark, "elementType");
        check.Numbers(row.attackType, (int)CommonAttackType.Physical, (int)CommonAttackType.Magic, "attackType");
        // Dates lets a missing date pass, because a comparison with null is false; the next check
        // insists on all four.
        check.Dates(row.startAt, row.endAt);
        check.That(row is { startAt: not "", endAt: not "", displayStartAt: not "", displayEndAt: not "" }, "it needs its four dates.");
        check.That(plan.streakBonuses.Length > 0, "it needs the bonus of a first win, which may be 0.");
        // One monster of the starting kit that the team rules allow is enough.
        check.That(Content.Kit(StartingKit.New).monsters.Any(first => Admits(plan, first.MonsterId)), "a newcomer has nobody to enter.");
        MatchCheck.CheckDrops(Content, plan.drops, check, GameObjectType.EvolutionItem);

        // The game keeps the last event's list in the place of an empty one.
        var bonuses = Tables.BonusesOf(plan).ToList();
        // Both kinds of bonus are needed, but one row may bring both or two rows one each.
        check.That(bonuses.Exists(bonus => bonus.strength.Length > 0), "it needs a monster with a bonus for fighting.");
        check.That(bonuses.Exists(bonus => bonus.drops.Length > 0), "it needs a monster with a bonus for owning.");
    }

    void CheckBonus(ArenaBonus bonus, RowCheck check)
    {
        var plan = Tables.Events.FirstOrDefault(plan => plan.name == bonus.arena);
        // The check has already reported a missing event; the null test only lets the compiler
        // know that plan is set below.
        if (!check.That(plan is not null, $"there is no event '{bonus.arena}'.") || plan is null) return;
        check.That(bonus.drops.Length == bonus.rate.Length, "drops and rate go together.");
        // Unknown monsters are reported and filtered out here, so the lookups below see only
        // existing ones.
        foreach (int id in bonus.monsters.Where(id => check.Names(Content.Monsters.Species, id, "monster")))
        {
            var rule = Content.Monsters.LimitOverOf(id);
            // A list needs an entry for each index from 0 to that of the full steps: if that index
            // is 4, five entries. Empty lists are exempt, as they stand for no bonus of that kind.
            int needed = rule.GetBonusIndex(rule.FullSteps) + 1;
            foreach (int length in new[] { bonus.strength.Length, bonus.drops.Length }.Where(length => length > 0))
                check.That(length == needed, $"monster {id} needs lists of {needed}.");
            // Only a bonus for fighting requires that the monster may enter; one for owning
            // doesn't.
            check.That(bonus.strength.Length == 0 || Admits(plan, id), $"monster {id} may not fight in this event.");
        }
    }

    bool Admits(ArenaPlan plan, int monsterId) => Content.Monsters.Species.Find(monsterId) is { } species && plan.Teams.Allows(species);
}
