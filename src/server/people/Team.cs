namespace Quillmoor.Server;

/// <summary>The parties of one type with all that stands in them: what one side brings to a match.</summary>
public sealed record Team(
    UserMonsterPartyModel[] Parties, UserMonsterModel[] Monsters, UserStarModel[] Stars, UserFormationModel[] Formations)
{
    const int PartiesShown = 3;

    /// <summary>Of the battle power that every monster is born with, so much decides nothing.</summary>
    const int IdlePower = 40;

    public int Power => Monsters.Sum(monster => monster.bp) + Stars.Sum(star => star.bp);

    /// <summary>As players read it on the page of the party: with what the formation adds. Recommended powers mean this one.</summary>
    public int ShownPower(MonsterTables tables) => Parties.Sum(party => ShownPower(party, tables));

    /// <summary>
    /// Foretells a match better than <see cref="Power"/>: one strong party beats the same power spread over three,
    /// one strong monster the same power spread over five, and a few who are grown a crowd of the newly hatched.
    /// </summary>
    public int Strength => (int)Weigh(Parties.Select(party => Weigh(PowersIn(party), exponent: 1.5)), exponent: 3);

    /// <summary>The species in the fifteen places that lists show; 0 for an empty one.</summary>
    public int[] Species => [.. Enumerable.Range(1, PartiesShown).SelectMany(SpeciesIn)];

    public UserBattleMonsterPartyModel[] BattleParties => Array.ConvertAll(Parties, party => party.ToUserBattleMonsterPartyModel());

    public UserBattleMonsterModel[] BattleMonsters => Array.ConvertAll(Monsters, monster => monster.ToUserBattleMonsterModel());

    public UserBattleFormationModel[] BattleFormations => Array.ConvertAll(Formations, formation => formation.ToUserBattleFormationModel());

    /// <summary>The same monsters, with every party standing in that formation.</summary>
    public Team In(UserFormationModel formation)
    {
        var parties = Array.ConvertAll(Parties, WireJson.Copy);
        foreach (var party in parties) party.formationId = formation.formationId;
        return this with { Parties = parties };
    }

    public int[] SpeciesIn(int partyNumber) => Array.ConvertAll(
        Array.Find(Parties, party => party.partyNumber == partyNumber)?.userMonsterIds ?? new ulong[PartyLineup.MonsterNumber],
        id => Array.Find(Monsters, monster => monster.id == id)?.monsterId ?? 0);

    int ShownPower(UserMonsterPartyModel party, MonsterTables tables)
    {
        int level = Array.Find(Formations, formation => formation.formationId == party.formationId)?.level ?? 1;
        var formation = tables.Formations.Find(party.formationId);
        var bonus = tables.FormationLevels.FirstOrDefault(row => row.formationId == party.formationId && row.level == level);
        return party.userMonsterIds.Zip(party.equippedUserStarEvolutionMonsterIds).Index().Sum(place =>
        {
            var (monsterId, starId) = place.Item;
            if (Array.Find(Monsters, monster => monster.id == monsterId) is not { } monster) return 0;
            var star = Array.Find(Stars, star => star.id == starId);
            var stats = StatSet.Of(monster) + (star is null ? default : StatSet.Of(star));
            return ParameterCalculator.CalculateBpWithFormationApplied(formation, bonus, place.Index, stats);
        });
    }

    /// <summary>A sum in which the large count for more, the higher the exponent.</summary>
    static double Weigh(IEnumerable<double> powers, double exponent) =>
        Math.Pow(powers.Sum(power => Math.Pow(power, exponent)), 1 / exponent);

    IEnumerable<double> PowersIn(UserMonsterPartyModel party) =>
        from place in party.userMonsterIds.Zip(party.equippedUserStarEvolutionMonsterIds)
        let monster = Array.Find(Monsters, monster => monster.id == place.First)
        where monster is not null
        select Math.Max(0.0, monster.bp - IdlePower) + (Array.Find(Stars, star => star.id == place.Second)?.bp ?? 0);
}

/// <summary>What a team must be like to take part. The lists are written as an arena event has them; an empty one allows all.</summary>
/// <param name="Tokens">Whether all must be token monsters, or none; null for either.</param>
sealed record TeamRules(
    int Parties, string Rarities = "", string Elements = "", string AttackTypes = "", bool? Tokens = null, bool AllowsKin = true)
{
    public static readonly TeamRules OneParty = new(Parties: 1);
    public static readonly TeamRules ThreeParties = new(Parties: 3);

    public bool Allows(MonsterModel species) =>
        Lists(Rarities, species.rarity)
        && Lists(Elements, (int)species.elementType)
        && Lists(AttackTypes, (int)species.commonAttackType)
        && (Tokens is null || Tokens == species.isToken);

    /// <summary>Every party has someone in it, nobody stands in two, and all are allowed.</summary>
    public bool Admits(Team team, MonsterTables tables)
    {
        var parties = Enumerable.Range(1, Parties).Select(number => team.SpeciesIn(number).Where(id => id != 0).ToList()).ToList();
        return parties.TrueForAll(party => party.Count > 0 && (AllowsKin || !HasKin(party, tables)))
            && parties.Sum(party => party.Count) == team.Monsters.Length
            && team.Monsters.All(monster => MonsterBox.IsResident(monster) && Allows(tables.Species[monster.monsterId]));
    }

    static bool HasKin(List<int> party, MonsterTables tables) => party.Exists(one => party.Count(tables.Kin(one).Contains) > 1);

    static bool Lists(string allowed, int value) => allowed == "" || PackedList.Integers(allowed).Contains(value);
}
