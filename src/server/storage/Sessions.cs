/*
 * Issues login tokens and finds the player behind one. Expiry is judged against the single moment
 * given at construction, so an instance is only as current as that moment.
 */
using System.Security.Cryptography;
using System.Text;

namespace Quillmoor.Server;

/// <summary>Who is logged in. Only a token's digest is stored, so the file lets nobody in.</summary>
sealed class Sessions(Database database, DateTime now)
{
    static readonly TimeSpan Life = TimeSpan.FromHours(24);

    /// <summary>
    /// Goes by insertion order and ignores expiry, so a lapsed session counts until Open deletes
    /// it.
    /// </summary>
    public long? LatestPlayer => database.Number("SELECT player FROM sessions ORDER BY rowid DESC LIMIT 1");

    public (string Token, DateTime Expires) Open(long player)
    {
        string token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        database.Write("DELETE FROM sessions WHERE expires < ?1", now.Ticks);
        database.Write("INSERT INTO sessions VALUES (?1, ?2, ?3)", Digest(token), player, (now + Life).Ticks);
        return (token, now + Life);
    }

    /// <summary>
    /// Checks expiry itself, since lapsed rows stay until the next Open. One that expires exactly
    /// now still counts, in both places.
    /// </summary>
    public long? FindPlayer(string token) =>
        database.Number("SELECT player FROM sessions WHERE token_digest = ?1 AND expires >= ?2", Digest(token), now.Ticks);

    public void CloseAll(long player) => database.Write("DELETE FROM sessions WHERE player = ?1", player);

    static string Digest(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
