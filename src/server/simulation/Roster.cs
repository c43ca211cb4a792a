namespace Quillmoor.Server;

/// <summary>The five on whom a simulated player relies, during one visit. They are the first quest party.</summary>
sealed class Roster(Player player, PlayStyle style)
{
    const int MostOfAnElement = 2;

    /// <summary>How much more promising than a member a newcomer must be to take their place.</summary>
    const double Loyalty = 1.1;

    /// <summary>Whoever does not raise still wants to field what the gacha gave, and forgives a rare monster so many levels.</summary>
    const int ForgivenLevels = 15;

    MonsterTables Tables => player.Content.Monsters;

    public UserMonsterPartyModel Party => player.Parties.Of(MonsterPartyType.Quest).First();

    public UserMonsterModel[] Members => player.Parties.MonstersIn(Party);

    public IEnumerable<UserMonsterModel> Spare => player.Box.Residents.Except(Members).Where(monster => !monster.isToken);

    public Team Team => new([Party], Members, player.Parties.StarsIn(Party), player.Parties.Formations());

    /// <summary>Lets in whoever is better than a member, and lines them up: the sturdiest in front, each with a star that fits.</summary>
    public void Choose()
    {
        var members = Members;
        int strongest = members.Max(member => member.bp);
        var candidates = player.Box.Residents.Where(monster =>
            members.Contains(monster) || CanReach(monster, strongest) || members.Any(member => CanOutgrow(monster, member)));
        List<UserMonsterModel> chosen = [];
        foreach (var monster in candidates.OrderByDescending(monster => Worth(monster, members.Contains(monster))))
        {
            if (chosen.Count == PartyLineup.MonsterNumber) break;
            if (Complements(chosen, monster)) chosen.Add(monster);
        }

        int formationId = Party.formationId;
        var party = player.Parties.Line(MonsterPartyType.Quest, number: 1, chosen.OrderByDescending(Sturdiness));
        party.formationId = formationId;
        party.EquipStars([.. StarsFor(player.Parties.MonstersIn(party))]);
    }

    /// <summary>The evolution that this species can always take, if any.</summary>
    public EvolutionModel? NextForm(int monsterId) =>
        Tables.Evolutions.FirstOrDefault(offer => offer.beforeMonsterId == monsterId && offer.limitCount == 0);

    MonsterModel SpeciesOf(UserMonsterModel monster) => Tables.Species[monster.monsterId];

    int LastForm(int monsterId) => NextForm(monsterId) is { } offer ? LastForm(offer.afterMonsterId) : monsterId;

    // A first form is no help to a party that has outgrown its level cap.
    bool CanReach(UserMonsterModel monster, int power) =>
        ParameterCalculator.CalculateLevelByMonsterAndBP(SpeciesOf(monster), power) <= player.Growth.CapOf(monster);

    // The game says who is fully grown, and that rarer monsters have a higher level cap.
    bool CanOutgrow(UserMonsterModel monster, UserMonsterModel member) =>
        SpeciesOf(monster).rarity > SpeciesOf(member).rarity
        && member.level >= player.Growth.CapOf(member)
        && NextForm(member.monsterId) is null;

    double Worth(UserMonsterModel monster, bool isMember)
    {
        var species = SpeciesOf(monster);
        if (style.KeepsStarters && IsStarter(monster)) return double.MaxValue;
        if (!style.Raises) return species.bp * (monster.level + ForgivenLevels);
        return (species.bp + Tables.Species[LastForm(species.id)].bp) * (isMember ? Loyalty : 1);
    }

    // They were born first.
    bool IsStarter(UserMonsterModel monster) => monster.id <= (ulong)player.Content.Kit(StartingKit.New).monsters.Length;

    bool Complements(List<UserMonsterModel> chosen, UserMonsterModel monster) =>
        chosen.Count(other => SpeciesOf(other).elementType == SpeciesOf(monster).elementType) < MostOfAnElement
        && !chosen.Exists(other => LastForm(other.monsterId) == LastForm(monster.monsterId));

    static int Sturdiness(UserMonsterModel monster) => monster.hp + monster.defense + monster.magicDefense;

    IEnumerable<ulong> StarsFor(UserMonsterModel[] members)
    {
        var free = player.Stars.Where(_ => style.Raises).OrderByDescending(star => star.bp).ToList();
        foreach (var member in members)
        {
            var star = free.Find(star => Tables.Fits(Tables.Stars[star.starEvolutionMonsterId], member.monsterId));
            free.RemoveAll(other => other.starEvolutionMonsterId == star?.starEvolutionMonsterId);
            yield return star?.id ?? 0;
        }
    }
}
