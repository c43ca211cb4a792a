namespace Quillmoor.Server;

/// <summary>
/// Puts together what a player of that strength would: the best that they can have found, most of their leader's element, the best of
/// those in the first party, and the sturdiest in front. Whoever sees that element before a match can answer with another.
/// </summary>
sealed class RivalTeamBuilder(MonsterTables tables, Rival rival, MonsterPartyType type, TeamRules rules)
{
    const double StrengthForStars = 0.45;
    const double StrengthForTokens = 0.7;

    readonly Growth growth = new(tables);
    readonly List<UserMonsterModel> monsters = [];
    readonly List<UserStarModel> stars = [];

    double Strength => rival.RelativeStrength;

    /// <summary>The best ten or so go on growing after the end of the road, as players do.</summary>
    int TopLevel => (int)(3 + 80 * Math.Pow(Strength, 2.2) + 45 * Math.Pow(Strength, 8));

    public Team Build()
    {
        var choice = new Queue<MonsterModel>(Favourites());
        UserMonsterPartyModel[] parties = [.. Enumerable.Range(1, rules.Parties).Select(number => Party(number, choice))];
        return new Team(parties, [.. monsters], [.. stars], [.. tables.Formations.Select(LevelledFormation)]);
    }

    /// <summary>A monster of theirs that stands in no party.</summary>
    public UserMonsterModel Raise(MonsterModel species) => Raise(species, TopLevel);

    IEnumerable<MonsterModel> Favourites()
    {
        double usualRarity = 1.2 + 4.8 * Strength;
        var element = tables.Species[rival.leader].elementType;
        double Liking(MonsterModel species) =>
            species.id == rival.leader ? double.MaxValue
            : -Math.Abs(species.rarity - usualRarity)
                + (species.elementType == element ? 2.5 : 0)
                - (species.isToken && Strength < StrengthForTokens ? 9 : 0)
                + 1.2 * FixedChance.Of("liking", rival.id, species.id)
                + 0.4 * FixedChance.Of("liking", rival.id, species.id, (int)type);

        HashSet<int> taken = [];
        foreach (var species in tables.Species.Where(rules.Allows).OrderByDescending(Liking).Where(species => !taken.Contains(species.id)))
        {
            taken.UnionWith(tables.Kin(species.id));
            yield return species;
        }
    }

    UserMonsterPartyModel Party(int number, Queue<MonsterModel> choice)
    {
        // A beginner has raised one party and filled the others with who was left; a champion's three are nearly equal.
        int size = Math.Clamp((int)(4.2 + 5 * Strength) - number, 1, PartyLineup.MonsterNumber);

        // The very newest have no more than they started with.
        size = Math.Min(size, rival.strength);
        int level = Math.Max(1, (int)(TopLevel * (1 - (number - 1) * double.Lerp(0.35, 0.04, Strength))));
        List<UserMonsterModel> members = [];
        while (members.Count < size && choice.TryDequeue(out var species)) members.Add(Raise(species, level));

        UserMonsterModel[] lineup = [.. members.OrderByDescending(monster => monster.hp + monster.defense)];
        var party = new UserMonsterPartyModel
        {
            partyType = type,
            partyNumber = number,
            formationId = tables.Formations.MaxBy(formation => FixedChance.Of("formation", rival.id, number, formation.id))?.id ?? 0,
        };
        party.PlaceMonsters([.. lineup.Select(monster => monster.id)]);
        party.EquipStars([.. lineup.Take(StarsIn(number)).Select(MakeStar)]);
        return party;
    }

    UserMonsterModel Raise(MonsterModel species, int level)
    {
        double Luck(string topic) => FixedChance.Of(topic, rival.id, species.id);
        int Talent(string stat) => (int)(double.Lerp(Luck(stat), 1, Strength / 2) * (MonsterBox.BestIndividualValue + 1));

        var monster = new UserMonsterModel
        {
            id = OwnId(monsters.Count),
            monsterId = species.id,
            size = species.size,
            isToken = species.isToken,
            isInMonsterBox = true,
            nature = tables.Natures.MaxBy(nature => FixedChance.Of("nature", rival.id, species.id, nature.id))?.id ?? 0,
            skillLevel = 1 + (int)Math.Round((tables.HighestSkillLevel(species.id) - 1) * Strength * Strength),
            limitOverMonsterCount = (int)(tables.LimitOverOf(species.id).maxMonsterCount * Strength * Strength),
            hpUnique = Talent("hp"),
            attackUnique = Talent("attack"),
            defenseUnique = Talent("defense"),
            magicAttackUnique = Talent("magic attack"),
            magicDefenseUnique = Talent("magic defense"),
            speedUnique = Talent("speed"),
        };
        growth.StartAt(monster, Math.Max(1, (int)Math.Round(level * double.Lerp(0.85, 1, Luck("level")))));
        monsters.Add(monster);
        return monster;
    }

    int StarsIn(int partyNumber) => Math.Max(0, (int)Math.Ceiling((Strength - StrengthForStars) * 12) - partyNumber + 1);

    ulong MakeStar(UserMonsterModel carrier)
    {
        var kind = tables.Stars
            .Where(kind => tables.Fits(kind, carrier.monsterId) && !stars.Exists(star => star.starEvolutionMonsterId == kind.id))
            .MaxBy(kind => FixedChance.Of("star", rival.id, kind.id));
        if (kind is null) return 0;

        var star = new UserStarModel
        {
            id = OwnId(stars.Count),
            starEvolutionMonsterId = kind.id,
            limitOverMonsterCount = (int)(tables.LimitOverOf(kind.beforeMonsterId).maxMonsterCount * Strength * Strength),
        };
        star.level = Math.Max(1, (int)(growth.CapOf(star) * Strength));
        growth.UpdateBuffs(star);
        stars.Add(star);
        return star.id;
    }

    UserFormationModel LevelledFormation(FormationModel formation)
    {
        int top = tables.FormationLevels.Where(row => row.formationId == formation.id).Max(row => row.level);
        return new UserFormationModel { id = (ulong)formation.id, formationId = formation.id, level = 1 + (int)((top - 1) * Strength) };
    }

    // Far above any id of a player's own, so that no client mistakes one for the other.
    ulong OwnId(int index) => 1_000_000_000_000 + (ulong)(rival.id * 100L + index);
}
