namespace Quillmoor.Server;

/// <summary>Sends a player the prize for their place in each run that has closed, once, however long ago that was.</summary>
sealed class PrizeGiving(Player player)
{
    Database Database => player.World.Database;

    /// <summary>The runs in which players are ranked now, or next. A day's gathering is not among them: nothing can move its close.</summary>
    IEnumerable<(string Contest, Run Run)> PresentRuns
    {
        get
        {
            var season = Season.Of(player);
            return
            [
                (Season.Contest, season.Terms.Run),
                (Season.RookieContest, season.Terms.Run),
                (Season.WeeklyContest, season.RunOf(season.PresentWeek)),
                (Arena.Contest, Arena.Of(player).Terms.Run),
                .. player.Content.Quests.Quests.Where(quest => quest.IsDamageChallenge)
                    .Select(quest => (DamageRanking.ContestOf(quest), DamageRanking.RunOf(quest))),
            ];
        }
    }

    public void PayWhatIsDue()
    {
        FollowTheTables();
        ReopenWhatGoesOn();
        var due = Database.Rows(
            row => (
                Id: row.GetInt64(0), Contest: row.GetString(1), Opens: Time(row.GetInt64(2)), Closes: Time(row.GetInt64(3)),
                PlacePaid: PaidMark.PlaceBefore(row.GetInt32(4))),
            """
            SELECT id, contest, opens, closes, paid FROM standings JOIN rankings ON rankings.id = ranking
            WHERE player = ?1 AND paid <= 0 AND closes <= ?2 ORDER BY closes
            """,
            player.Id, player.Now.Ticks);
        foreach (var (id, contest, opens, closes, placePaid) in due)
        {
            // One that has left the tables has no prizes any more, whatever the place.
            int paid = player.Content.Others.FindContest(contest) is not null
                ? PaidMark.SettledFor(Pay(new Ranking(player.Transaction, contest, new Run(opens, closes, closes)), placePaid))
                : PaidMark.Settled;
            Database.Write("UPDATE standings SET paid = ?3 WHERE ranking = ?1 AND player = ?2", id, player.Id, paid);
        }
    }

    static DateTime Time(long ticks) => new(ticks, DateTimeKind.Utc);

    /// <summary>
    /// They may have been given another close since a ranking was made. If they know of another run only, the one that goes on by its own
    /// dates is over, and the made-up players stay where they have last been seen.
    /// </summary>
    void FollowTheTables()
    {
        foreach (var (contest, run) in PresentRuns)
        {
            Database.Write(
                "UPDATE rankings SET closes = ?3 WHERE contest = ?1 AND opens / ?4 = ?2 AND closes != ?3",
                contest, run.Id, run.Closes.Ticks, TimeSpan.TicksPerDay);
            Database.Write(
                """
                UPDATE rankings SET closes = ?3, moved = ?3
                WHERE contest = ?1 AND opens / ?4 != ?2 AND opens <= ?3 AND closes > ?3
                """,
                contest, run.Id, player.Now.Ticks, TimeSpan.TicksPerDay);
        }
    }

    /// <summary>For runs that had closed by a clock that was ahead: the player may yet rise or fall in them.</summary>
    void ReopenWhatGoesOn() => Database.Write(
        """
        UPDATE standings SET paid = -paid WHERE player = ?1 AND paid > ?3
            AND ranking IN (SELECT id FROM rankings WHERE opens <= ?2 AND closes > ?2)
        """,
        player.Id, player.Now.Ticks, PaidMark.Settled);

    /// <param name="placePaid">Whose prize the player has had from this run already; 0 for none.</param>
    /// <returns>The best place that is paid now.</returns>
    int Pay(Ranking ranking, int placePaid)
    {
        int place = ranking.PlaceOf(player.AsPerson);
        if (place == placePaid) return place;

        bool isBetter = placePaid == 0 || place < placePaid;
        var had = player.Content.Others.PrizeFor(ranking.Contest.name, placePaid);
        Reward[] missing = isBetter ? [.. Beyond(had, player.Content.Others.PrizeFor(ranking.Contest.name, place))] : [];

        var contest = new Bilingual(ranking.Contest.nameJP, ranking.Contest.nameEN);
        var label = player.Texts.Get("PRESENT_RANKING", contest, Ordinal.Of(place));
        foreach (var reward in missing) player.PresentBox.Send(reward, label, keeps: null);
        if (missing.Length > 0) player.News.Notify(player.Texts.Get("NOTICE_RANKING", contest, Ordinal.Of(place)));
        else if (had.Length > 0) player.News.Notify(player.Texts.Get("NOTICE_RANKING_PAID", contest, Ordinal.Of(place)));
        return isBetter ? place : placePaid;
    }

    static IEnumerable<Reward> Beyond(Reward[] had, Reward[] prize) =>
        from reward in prize
        let left = reward.Amount - had.Where(other => (other.Kind, other.Id) == (reward.Kind, reward.Id)).Sum(other => other.Amount)
        where left > 0
        select reward with { Amount = left };
}

/// <summary>A place as each language writes it, without the word for it that follows in Japanese.</summary>
static class Ordinal
{
    public static Bilingual Of(int number) => new($"{number}", (number % 10, number % 100 / 10) switch
    {
        (1, not 1) => $"{number}st",
        (2, not 1) => $"{number}nd",
        (3, not 1) => $"{number}rd",
        _ => $"{number}th",
    });
}
