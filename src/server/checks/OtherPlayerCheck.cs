/*
 * Checks the made-up rivals, the contests with their prizes, and the two kinds of ranking that
 * lean on contests: gathered items and damage challenges. Run goes through the tables in turn and
 * hands its findings to each row's check. NamesContest and HasBothDates hold the rules that
 * several tables share.
 */
namespace Quillmoor.Server;

/// <summary>Made-up players, contests and their prizes.</summary>
sealed class OtherPlayerCheck(Findings findings)
{
    GameContent Content => findings.Content;

    OtherPlayerTables Tables => Content.Others;

    public void Run()
    {
        findings.Each(Tables.Rivals, (rival, check) =>
        {
            check.Within(rival.id, 1, int.MaxValue, "the id");
            check.Within(rival.strength, 1, Rival.Champion, "the strength");
            check.Names(Content.Monsters.Species, rival.leader, "monster");
        });
        findings.Each(Tables.Contests, (contest, check) =>
        {
            check.That(Tables.PrizesOf(contest.name).Any(), "it has no prizes in ContestPrize.csv.");
            check.Within(contest.headStart, 0, 1, "headStart, a share,");
            check.Within(contest.turnout, 0, 1, "turnout, a share,");
            // An empty scoresOf names no other contest, so there is nothing to look up.
            if (contest.scoresOf != "") NamesContest(contest.scoresOf, check);
        });
        findings.Each(Tables.Prizes, (prize, check) =>
        {
            NamesContest(prize.contest, check);
            // The prize counts itself, so 1 means that no other row of the contest ends at the
            // same place.
            check.That(Tables.PrizesOf(prize.contest).Count(other => other.lastPlace == prize.lastPlace) == 1, "the place has two rows.");
            foreach (var reward in prize.rewards) check.Gives(reward);
        });
        findings.Each(Tables.Gatherings, (row, check) =>
        {
            check.Names(Content.Quests.Dungeons, row.dungeonId, "dungeon");
            check.Names(Content.Items.EvolutionItems, row.evolutionItemId, "evolution item");
            // One count covers both rules: another row with the same dungeon or the same item
            // lifts it above 1.
            check.That(
                Tables.Gatherings.Count(other => other.dungeonId == row.dungeonId || other.evolutionItemId == row.evolutionItemId) == 1,
                "a dungeon ranks only one item, and an item is ranked in only one dungeon.");
            NamesContest(GatheringRanking.ContestOf(row), check);
            HasBothDates(row.startAt, row.endAt, check);
            // The dates are compared when the dungeon is found; an unknown one was already looked
            // up by name above.
            if (Content.Quests.Dungeons.Find(row.dungeonId) is { } dungeon)
                check.DatesWithin(Period.Of(row.startAt, row.endAt), "its dungeon", dungeon.Dates);
            check.That(TurnsWithTheDay(row.startAt) && TurnsWithTheDay(row.endAt), "what is ranked by the day needs whole days.");
        });
        findings.Each(Content.Quests.Quests, (quest, check) =>
        {
            // Other quests have no damage ranking, so they are passed over.
            if (!quest.IsDamageChallenge) return;
            NamesContest(DamageRanking.ContestOf(quest), check);
            check.That(quest.row.damageRankingRewardAssetName != "", "a damage challenge needs the picture of its prizes.");
            HasBothDates(quest.row.startAt, quest.row.endAt, check);
        });
    }

    /// <summary>
    /// A text that gives no time passes, which leaves missing dates to HasBothDates. Otherwise the
    /// time must be the very start of its game day; an hour later fails.
    /// </summary>
    static bool TurnsWithTheDay(string at) => WireTime.Parse(at) is not { } time || GameDay.StartOf(GameDay.Of(time)) == time;

    static void HasBothDates(string from, string until, RowCheck check)
    {
        // The dates themselves are checked once both are filled in, so an empty one brings a
        // single finding from here.
        if (check.That(from != "" && until != "", "what is ranked needs both dates.")) check.Dates(from, until);
    }

    void NamesContest(string name, RowCheck check) => check.That(Tables.FindContest(name) is not null, $"there is no contest '{name}'.");
}
