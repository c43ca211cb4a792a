using Microsoft.Data.Sqlite;

namespace Quillmoor.Server;

/// <summary>The database's form, as the steps that led to it. A saved game knows how many it has had, and gets the rest.</summary>
static class Schema
{
    // Add a step at the end for a new table, and for a stored field that changes its name or meaning. Older builds then refuse the game.
    // Never edit one that has shipped.
    static readonly string[] Steps =
    [
        // The first saved games have these tables, but no version.
        """
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY AUTOINCREMENT);
        CREATE TABLE IF NOT EXISTS holdings (
            player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, kind TEXT NOT NULL, key INTEGER NOT NULL, json TEXT NOT NULL,
            PRIMARY KEY (player, kind, key)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS wallets (
            address TEXT PRIMARY KEY COLLATE NOCASE, player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE);
        CREATE TABLE IF NOT EXISTS sessions (
            token_digest TEXT PRIMARY KEY, player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, expires INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS answers (
            id INTEGER PRIMARY KEY, player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
            path TEXT NOT NULL, hash TEXT NOT NULL, json TEXT NOT NULL, UNIQUE (player, path, hash));
        CREATE TABLE IF NOT EXISTS counters (name TEXT PRIMARY KEY, value INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS table_versions (name TEXT PRIMARY KEY, digest TEXT NOT NULL, version INTEGER NOT NULL);
        """,
        """
        CREATE TABLE replays (
            id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
            received INTEGER NOT NULL, kind TEXT NOT NULL, text TEXT NOT NULL);
        """,

        // Made-up players have ids below 0 and no row among the players, so a trigger does what a foreign key would.
        """
        CREATE TABLE rankings (
            id INTEGER PRIMARY KEY, contest TEXT NOT NULL, opens INTEGER NOT NULL, closes INTEGER NOT NULL,
            moved INTEGER NOT NULL DEFAULT 0, UNIQUE (contest, opens));
        CREATE TABLE standings (
            ranking INTEGER NOT NULL REFERENCES rankings, player INTEGER NOT NULL, score INTEGER NOT NULL,
            scripted INTEGER NOT NULL DEFAULT 0, monsters TEXT NOT NULL DEFAULT '', paid INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (ranking, player)) WITHOUT ROWID;
        CREATE INDEX standings_by_score ON standings (ranking, score, player);
        CREATE INDEX standings_by_player ON standings (player, paid);
        CREATE TABLE friendships (
            asker INTEGER NOT NULL, asked INTEGER NOT NULL, since INTEGER NOT NULL, accepted INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (asker, asked)) WITHOUT ROWID;
        CREATE INDEX friendships_by_asked ON friendships (asked);
        CREATE TABLE friend_codes (
            player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE, code TEXT NOT NULL UNIQUE, expires INTEGER NOT NULL);
        CREATE TRIGGER player_leaves AFTER DELETE ON players BEGIN
            DELETE FROM standings WHERE player = old.id;
            DELETE FROM friendships WHERE asker = old.id OR asked = old.id;
        END;
        DELETE FROM holdings WHERE kind = 'damage';
        """,
        """
        CREATE TABLE quest_clears (
            quest INTEGER NOT NULL, run INTEGER NOT NULL, species INTEGER NOT NULL,
            player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, PRIMARY KEY (quest, run, species, player)) WITHOUT ROWID;
        """,

        // What outlasts a deleted account.
        """
        CREATE TABLE unclaimed_tokens (token INTEGER PRIMARY KEY, address TEXT NOT NULL COLLATE NOCASE, monster TEXT NOT NULL);
        CREATE TABLE last_answers (path TEXT NOT NULL, hash TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (path, hash)) WITHOUT ROWID;
        """,

        // The mission of a dungeon's boss is now 400 and the dungeon's number. Four are new, and count a boss that is beaten already.
        """
        UPDATE holdings SET key = CASE WHEN key <= 206 THEN key + 200 ELSE 408 + 2 * (key - 207) END
            WHERE kind = 'mission' AND key BETWEEN 201 AND 210;
        UPDATE holdings SET json = json_set(json, '$.missionId', key)
            WHERE kind = 'mission' AND key BETWEEN 401 AND 414 AND json_valid(json);
        INSERT INTO holdings
            SELECT player, 'mission', 400 + key / 5, json_object('missionId', 400 + key / 5, 'count', 1) FROM holdings
            WHERE kind = 'quest' AND key IN (35, 45, 55, 65) AND json_valid(json) AND json ->> 'clearCount' > 0;
        """,

        // The mission of a dungeon's boss is now 500 and ten times the dungeon's number, and so stands with the dungeon's others.
        """
        UPDATE holdings SET key = 500 + 10 * (key - 400) WHERE kind = 'mission' AND key BETWEEN 401 AND 414;
        UPDATE holdings SET json = json_set(json, '$.missionId', key)
            WHERE kind = 'mission' AND key BETWEEN 510 AND 640 AND key % 10 = 0 AND json_valid(json);
        """,

        // Who has taken a token monster from the supply; it was only counted. An egg's kind 2 is a monster.
        """
        CREATE TABLE taken_tokens (monster INTEGER NOT NULL, player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE);
        CREATE INDEX taken_tokens_by_monster ON taken_tokens (monster, player);
        INSERT INTO taken_tokens
            SELECT json ->> IIF(kind = 'egg', 'contentId', 'monsterId') AS monster, player FROM holdings
            WHERE json_valid(json) AND (kind = 'token' OR kind = 'egg' AND json ->> 'kind' = 2)
                AND 'supply of ' || monster IN (SELECT name FROM counters);
        DELETE FROM counters WHERE name LIKE 'supply of %';
        """,
    ];

    /// <summary>That of the saved games that this build writes.</summary>
    public static int Version => Steps.Length;

    /// <returns>The version that the database has now.</returns>
    /// <exception cref="NewerSaveException">A later build has written it.</exception>
    public static int Upgrade(Database database)
    {
        int version = (int)database.Number("PRAGMA user_version").GetValueOrDefault();
        if (version > Steps.Length) throw new NewerSaveException();

        foreach (string step in Steps[version..]) database.Run($"{step}; PRAGMA user_version = {++version}");
        return version;
    }

    /// <summary>Whether the database has every table and column of the steps that it says it has had.</summary>
    public static bool IsWholeIn(SqliteConnection saved)
    {
        using var versionQuery = new SqliteCommand("PRAGMA user_version", saved);
        int version = (int)(versionQuery.ExecuteScalar() as long?).GetValueOrDefault();
        if (version > Steps.Length) return true;

        var columns = ColumnsOf(saved);
        // The first saved games have no version either, but players. Without them it is another program's, to which a link may have led.
        if (version == 0 && columns.Count > 0 && !columns.Contains("players.id")) return false;

        using var model = Database.Connect(":memory:");
        Build(model, version);
        return ColumnsOf(model).IsSubsetOf(columns);
    }

    /// <summary>Gives an empty database the form that it had at that version.</summary>
    public static void Build(SqliteConnection empty, int version)
    {
        using var steps = new SqliteCommand($"{string.Join(';', Steps.Take(version))}; PRAGMA user_version = {version}", empty);
        steps.ExecuteNonQuery();
    }

    static HashSet<string> ColumnsOf(SqliteConnection connection)
    {
        using var query = new SqliteCommand(
            "SELECT owner.name || '.' || part.name FROM sqlite_schema AS owner, pragma_table_info(owner.name) AS part", connection);
        using var rows = query.ExecuteReader();
        HashSet<string> columns = [];
        while (rows.Read()) columns.Add(rows.GetString(0));
        return columns;
    }
}

/// <summary>The saved game is a later build's. It is left as it is: this build would drop what it does not know.</summary>
public sealed class NewerSaveException() : IOException("The saved game was written by a newer version of the game.");
