namespace Quillmoor.Server;

/// <summary>Someone's score in a ranking. Equal scores share a place; place 0 is none.</summary>
/// <param name="Monsters">The species that made the score, where a ranking shows them.</param>
sealed record Standing(IPerson Person, int Score, int Place, string Monsters = "");

/// <summary>
/// One run of a contest: the one rule for sorting, placing and paging. Accounts and made-up players stand in the same table;
/// the made-up ones are moved on when someone looks, and keep what matches against accounts have won or cost them.
/// </summary>
sealed class Ranking
{
    public const int PageSize = 20;

    static readonly TimeSpan BetweenMoves = TimeSpan.FromMinutes(30);
    static readonly TimeSpan RivalsKept = TimeSpan.FromDays(90);

    readonly Transaction transaction;
    readonly long id;

    public Ranking(Transaction transaction, string contest, Run run)
    {
        this.transaction = transaction;
        Contest = transaction.World.Content.Others.Contest(contest);
        Run = run;
        id = Database.Number(
            "SELECT id FROM rankings WHERE contest = ?1 AND opens / ?3 = ?2", contest, run.Id, TimeSpan.TicksPerDay) ?? Create();
        if (transaction.Now >= run.Opens) MoveRivals();
    }

    public Contest Contest { get; }

    public Run Run { get; }

    public int PageCount => Paging.PageCount(Count("SELECT count(*) FROM standings WHERE ranking = ?1", id), PageSize);

    Database Database => transaction.World.Database;

    public int? ScoreOf(IPerson person) =>
        (int?)Database.Number("SELECT score FROM standings WHERE ranking = ?1 AND player = ?2", id, person.Id);

    public int PlaceOf(IPerson person) => ScoreOf(person) is { } score ? PlaceFor(score) : 0;

    /// <summary>What they ended with in the last run before this one that they took part in.</summary>
    public int? EarlierScoreOf(IPerson person) => (int?)Database.Number(
        """
        SELECT score FROM standings JOIN rankings ON rankings.id = ranking
        WHERE player = ?1 AND contest = ?2 AND opens < ?3 ORDER BY opens DESC LIMIT 1
        """,
        person.Id, Contest.name, Run.Opens.Ticks);

    public void Set(IPerson person, int score, string monsters = "") => Database.Write(
        """
        INSERT INTO standings (ranking, player, score, monsters) VALUES (?1, ?2, ?3, ?4)
        ON CONFLICT DO UPDATE SET score = excluded.score, monsters = excluded.monsters
        """,
        id, person.Id, score, monsters);

    public void Add(IPerson person, int amount) => Set(person, (ScoreOf(person) ?? 0) + amount);

    /// <summary>That page, or else the one on which the reader stands. A reader who has no place comes last on every page.</summary>
    public Page<Standing> Page(IPerson reader, int number, bool isOwn)
    {
        int last = PageCount;
        int? own = ScoreOf(reader);
        if (isOwn) number = own is { } score ? RowsBefore(score, reader) / PageSize + 1 : 1;
        number = Math.Clamp(number, 1, last);

        var rows = Rows(skipped: (number - 1) * PageSize);
        if (own is null) rows.Add(new Standing(reader, Score: 0, Place: 0));
        return new Page<Standing>([.. rows], number, last);
    }

    /// <summary>So many from above that score and so many from below, the nearest first.</summary>
    public IEnumerable<IPerson> Near(int score, int eachWay) => Database
        .Rows(
            row => row.GetInt64(0),
            """
            SELECT player FROM (
                SELECT * FROM (
                    SELECT player, score FROM standings WHERE ranking = ?1 AND score >= ?2 ORDER BY score, player LIMIT ?3)
                UNION ALL
                SELECT * FROM (
                    SELECT player, score FROM standings WHERE ranking = ?1 AND score < ?2 ORDER BY score DESC, player DESC LIMIT ?3))
            ORDER BY abs(score - ?2), player DESC
            """,
            id, score, eachWay)
        .Select(transaction.People.Find)
        .OfType<IPerson>();

    long Create()
    {
        SweepOldRivals();
        Database.Write(
            "INSERT INTO rankings (contest, opens, closes) VALUES (?1, ?2, ?3)", Contest.name, Run.Opens.Ticks, Run.Closes.Ticks);
        return Count("SELECT last_insert_rowid()");
    }

    /// <summary>
    /// The made-up players leave runs that are long over and paid; they come back by their script should anyone look again.
    /// Accounts' rows stay for good: they are what keeps a clock that is put back from paying twice.
    /// </summary>
    void SweepOldRivals()
    {
        var old = Database.Rows(
            row => row.GetInt64(0),
            """
            UPDATE rankings SET moved = 0 WHERE moved != 0 AND closes < ?1
                AND NOT EXISTS (SELECT 1 FROM standings WHERE ranking = rankings.id AND player > 0 AND paid <= 0)
            RETURNING id
            """,
            (transaction.Now - RivalsKept).Ticks);
        foreach (long ranking in old) Database.Write("DELETE FROM standings WHERE ranking = ?1 AND player < 0", ranking);
    }

    void MoveRivals()
    {
        var now = transaction.Now;
        var time = now < Run.Closes ? now.AddTicks(-((now - Run.Opens).Ticks % BetweenMoves.Ticks)) : Run.Closes;
        if (Database.Number("SELECT moved FROM rankings WHERE id = ?1", id) == time.Ticks) return;
        Database.Write("UPDATE rankings SET moved = ?2 WHERE id = ?1", id, time.Ticks);

        var tables = transaction.World.Content.Others;
        var script = tables.FindContest(Contest.scoresOf) ?? Contest;
        foreach (var rival in tables.Rivals.Where(rival => rival.Rank <= Contest.highestRank))
        {
            if (script.ScoreOf(rival, Run, time) is not { } score) continue;
            Database.Write(
                """
                INSERT INTO standings (ranking, player, score, scripted) VALUES (?1, ?2, ?3, ?3)
                ON CONFLICT DO UPDATE SET score = max(0, score - scripted + ?3), scripted = ?3
                """,
                id, rival.PersonId, score);
        }
    }

    List<Standing> Rows(int skipped)
    {
        var stored = Database.Rows(
            row => (Player: row.GetInt64(0), Score: row.GetInt32(1)),
            "SELECT player, score FROM standings WHERE ranking = ?1 ORDER BY score DESC, player DESC LIMIT ?2 OFFSET ?3",
            id, PageSize, skipped);

        List<Standing> rows = [];
        int place = 0;
        foreach (var (index, (player, score)) in stored.Index())
        {
            if (index == 0) place = PlaceFor(score);
            else if (score < stored[index - 1].Score) place = skipped + index + 1;
            if (transaction.People.Find(player) is { } person) rows.Add(new Standing(person, score, place, MonstersOf(person)));
        }
        return rows;
    }

    // Asked for row by row, so that the rows before a page are skipped in the index alone.
    string MonstersOf(IPerson person) =>
        Database.Text("SELECT monsters FROM standings WHERE ranking = ?1 AND player = ?2", id, person.Id) ?? "";

    int PlaceFor(int score) => 1 + Count("SELECT count(*) FROM standings WHERE ranking = ?1 AND score > ?2", id, score);

    int RowsBefore(int score, IPerson person) =>
        Count("SELECT count(*) FROM standings WHERE ranking = ?1 AND (score, player) > (?2, ?3)", id, score, person.Id);

    int Count(string sql, params ReadOnlySpan<object> values) => (int)Database.Number(sql, values).GetValueOrDefault();
}
