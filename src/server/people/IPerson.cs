namespace Quillmoor.Server;

/// <summary>A player as others see them. Friends, matching and rankings treat accounts and made-up players alike by it.</summary>
interface IPerson
{
    /// <summary>Below 0 for a made-up player.</summary>
    long Id { get; }

    string NameJP { get; }
    string NameEN { get; }
    int Rank { get; }
    DateTime SeenAt { get; }
    UserMonsterModel? Leader { get; }

    /// <summary>All that lists show of the leader; 0 for none.</summary>
    int LeaderSpecies { get; }

    /// <param name="rules">Made-up players keep to them. What an account has saved may break them.</param>
    Team TeamOf(MonsterPartyType type, TeamRules rules);
}

/// <summary>A person's id and name as the wire has them.</summary>
static class PersonOnTheWire
{
    extension(IPerson person)
    {
        public bool IsMadeUp => person.Id < 0;

        public string WireId => $"{person.Id}";

        public string NameFor(Player reader) => reader.Reads(person.NameJP, person.NameEN);
    }
}
