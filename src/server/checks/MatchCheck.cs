/*
 * Checks seasons, the reward bands of contests, and the crowns that divide the rates. Run first
 * makes sure that a season and the contests it counts on exist, then checks seasons and bands row
 * by row, and at last the borders between crowns. CheckDrops and CheckLimits are static and take
 * all they need as arguments, so they can be called without a MatchCheck.
 */
namespace Quillmoor.Server;

/// <summary>Seasons, and what their matches pay.</summary>
sealed class MatchCheck(Findings findings)
{
    GameContent Content => findings.Content;

    public void Run()
    {
        var seasons = Content.Matches.Seasons;
        findings.Whole(seasons).That(seasons.Count > 0, "there must be a season.");
        foreach (string contest in new[] { Season.Contest, Season.WeeklyContest, Season.RookieContest })
            findings.Whole(Content.Others.Contests).That(Content.Others.FindContest(contest) is not null, $"seasons need '{contest}'.");
        findings.Each(seasons, CheckSeason);
        findings.Each(Content.Matches.RewardBands, CheckBand);
        var crowns = findings.Whole(Content.Crowns);
        // Zip pairs each crown with the next one in the table, so three crowns give two pairs. If
        // one ends at 1099, the next must begin at 1100, which also demands that they stand in
        // rising order.
        foreach (var (below, above) in Content.Crowns.Zip(Content.Crowns.Skip(1)))
            crowns.That(above.minRate == below.maxRate + 1, $"rank {above.id} must begin where rank {below.id} ends.");
    }

    public static void CheckDrops(GameContent content, Drop[] drops, RowCheck check, params GameObjectType[] furtherKinds)
    {
        GameObjectType[] shown =
            [GameObjectType.Gold, GameObjectType.UserExp, GameObjectType.Item, GameObjectType.Monster, .. furtherKinds];
        foreach (var drop in drops)
        {
            var reward = drop.Reward;
            bool isShown = check.That(shown.Contains(reward.Kind), $"a match's result has no place for {reward}.");
            // The supply is looked at once the kind can be shown and the reward has passed Gives.
            // Whether the drop can fall is checked either way.
            if (isShown && check.Gives(reward, GameObjectType.UserExp)) QuestCheck.CheckSupply(content, reward, check);
            check.Falls(drop);
        }
    }

    /// <summary>Of matches in the arena, too.</summary>
    public static void CheckLimits(int energy, int secondsForEnergy, int turns, RowCheck check)
    {
        check.Within(energy, 1, 99, "the energy");
        check.Within(secondsForEnergy, 1, TimeSpan.SecondsPerDay, "the time for a point of energy");
        check.Within(turns, 1, QuestModel.MostTurns, "maxTurn");
    }

    void CheckSeason(SeasonPlan plan, RowCheck check)
    {
        var row = plan.row;
        CheckLimits(plan.maxEnergy, row.requiredSecondsForRecoveryEnergy, row.maxTurn, check);
        // The last rule looks this event up in the calendar, so an unknown name ends the check.
        if (!check.That(Content.Calendar.Has(plan.weeks), $"the calendar has no event '{plan.weeks}'.")) return;
        check.That(row.type == PvPBattleSeasonType.EVENT, "a season holds rated battles, so its type is EVENT.");
        bool isDated = row is { startAt: not "", endAt: not "", rankingStartAt: not "", rankingEndAt: not "" };
        // The run below is made from the ranking dates, so a season without its dates stops here.
        if (!check.That(isDated, "it needs its four dates.")) return;

        // The type is written as Server.Run because plain Run means the method of this class.
        var opens = Server.Run.Of(row.rankingStartAt, row.rankingEndAt).Opens;
        // If the event's run at that moment opened earlier, the season would start in the middle
        // of a week, and the two times differ.
        check.That(Content.Calendar[plan.weeks].RunAt(opens).Opens == opens, "its first week must open with it.");
    }

    void CheckBand(RewardBand band, RowCheck check)
    {
        check.That(Content.Others.FindContest(band.contest) is not null, $"there is no contest '{band.contest}'.");
        check.That(Content.Matches.BandsOf(band.contest).Count(other => other.maxRate == band.maxRate) == 1, "the rate has two rows.");
        // Crowns are matched by their upper end, so a band may span several of them but can't end
        // inside one.
        check.That(Content.Crowns.Any(crown => crown.maxRate == band.maxRate), "it must end where a crown of PvpBattleRank.csv does.");
        // Evolution items are allowed in the bands of the arena's contest and in no others.
        CheckDrops(Content, band.rewards, check, band.contest == Arena.Contest ? [GameObjectType.EvolutionItem] : []);
    }
}
