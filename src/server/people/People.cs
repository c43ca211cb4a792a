/*
 * Turns an id into an IPerson, so that callers need not care whether an account or a made-up
 * player is behind it. The sign of the id decides: accounts are above 0 and looked up in the
 * database, rivals below 0 and looked up in the content tables. Both wrappers read through to the
 * player or rival at each access and keep no copy.
 */
using System.Globalization;

namespace Quillmoor.Server;

/// <summary>Finds anyone by their id, be they made up or not. Null is someone who has left the server or the tables.</summary>
sealed class People(Transaction transaction)
{
    public IEnumerable<IPerson> MadeUp => transaction.World.Content.Others.Rivals.Select(Of);

    /// <summary>
    /// Null for text that is missing, not a number or too large for a long, so Find answers
    /// malformed input as it does an unknown id.
    /// </summary>
    public static long? IdOf(string wireId) => long.TryParse(wireId, CultureInfo.InvariantCulture, out long id) ? id : null;

    public IPerson? Find(string wireId) => IdOf(wireId) is { } id ? Find(id) : null;

    /// <summary>
    /// Id -7 is the rival with id 7, and 0 is nobody. The lower bound keeps the negated id within
    /// an int; without it the cast could wrap round to some other rival.
    /// </summary>
    public IPerson? Find(long id) => id switch
    {
        > 0 => FindAccount(id)?.AsPerson,
        >= -int.MaxValue when transaction.World.Content.Others.Rivals.Find((int)-id) is { } rival => Of(rival),
        _ => null,
    };

    /// <summary>
    /// Asks the table first, so that an id without a row gives null and does not reach
    /// transaction.Player.
    /// </summary>
    public Player? FindAccount(long id) =>
        transaction.World.Database.Number("SELECT id FROM players WHERE id = ?1", id) is null ? null : transaction.Player(id);

    public IPerson Of(Rival rival) => new MadeUpPerson(rival, transaction);

    sealed class MadeUpPerson(Rival rival, Transaction transaction) : IPerson
    {
        public long Id => rival.PersonId;
        public string NameJP => rival.nameJP;
        public string NameEN => rival.nameEN;
        public int Rank => rival.Rank;
        public DateTime SeenAt => rival.LastPlayedAt(transaction.Now);
        public int LeaderSpecies => rival.leader;

        /// <summary>
        /// Null if the leader's species is not in the team, as when the rival's strength is 0 and
        /// the parties stay empty.
        /// </summary>
        public UserMonsterModel? Leader =>
            Array.Find(TeamOf(MonsterPartyType.PvpAttack1, TeamRules.ThreeParties).Monsters, monster => monster.monsterId == rival.leader);

        /// <summary>
        /// RivalTeams hands out the same Team for equal arguments, so a change made to it would
        /// show in later calls.
        /// </summary>
        public Team TeamOf(MonsterPartyType type, TeamRules rules) => transaction.World.RivalTeams.Of(rival, type, rules);
    }
}

/// <summary>What others see of an account.</summary>
sealed class AccountPerson(Player player) : IPerson
{
    public long Id => player.Id;
    public string NameJP => player.Profile.name;
    public string NameEN => player.Profile.name;
    public int Rank => player.Ranks.Current;
    public DateTime SeenAt => player.Profile.seenAt;
    public int LeaderSpecies => Leader?.monsterId ?? 0;

    public UserMonsterModel? Leader =>
        player.Monsters.Find(player.Profile.leaderId) is { } leader && MonsterBox.IsResident(leader) ? leader : null;

    /// <summary>
    /// Of the rules only the number of parties counts here: with OneParty, parties numbered 2 and
    /// up are left out. Whether the rest is kept is for TeamRules.Admits to say.
    /// </summary>
    public Team TeamOf(MonsterPartyType type, TeamRules rules)
    {
        // They may not have been here since a new event began, which bars others.
        Arena.Of(player).Admission.RemoveBarred();
        UserMonsterPartyModel[] parties = [.. player.Parties.Of(type).Where(party => party.partyNumber <= rules.Parties)];
        return new Team(parties, player.Parties.MonstersIn(parties), player.Parties.StarsIn(parties), player.Parties.Formations());
    }
}
