namespace Quillmoor.Server;

/// <summary>Sends a player the prize for their place in each run that has closed, once, however long ago that was.</summary>
sealed class PrizeGiving(Player player)
{
    Database Database => player.World.Database;

    public void PayWhatIsDue()
    {
        var due = Database.Rows(
            row => (Id: row.GetInt64(0), Contest: row.GetString(1), Opens: Time(row.GetInt64(2)), Closes: Time(row.GetInt64(3))),
            """
            SELECT id, contest, opens, closes FROM standings JOIN rankings ON rankings.id = ranking
            WHERE player = ?1 AND paid = 0 AND closes <= ?2 ORDER BY closes
            """,
            player.Id, player.Now.Ticks);
        foreach (var (id, contest, opens, closes) in due)
        {
            Database.Write("UPDATE standings SET paid = 1 WHERE ranking = ?1 AND player = ?2", id, player.Id);
            if (player.Content.Others.FindContest(contest) is not null)
                Pay(new Ranking(player.Transaction, contest, new Run(opens, closes, closes)));
        }
    }

    static DateTime Time(long ticks) => new(ticks, DateTimeKind.Utc);

    void Pay(Ranking ranking)
    {
        int place = ranking.PlaceOf(player.AsPerson);
        var prize = player.Content.Others.PrizeFor(ranking.Contest.name, place);
        if (prize.Length == 0) return;

        var contest = new Bilingual(ranking.Contest.nameJP, ranking.Contest.nameEN);
        var label = player.Texts.Get("PRESENT_RANKING", contest, Ordinal.Of(place));
        foreach (var reward in prize) player.PresentBox.Send(reward, label, keeps: null);
        player.News.Notify(player.Texts.Get("NOTICE_RANKING", contest, Ordinal.Of(place)));
    }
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
