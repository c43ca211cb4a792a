namespace Quillmoor.Server;

/// <summary>Monsters, skills, evolutions, stars and formations.</summary>
sealed class MonsterCheck(Findings findings)
{
    /// <summary>How far the sum of a species' stats may lie from that of the middle one of its rarity.</summary>
    const double FairSpread = 0.2;

    MonsterTables Tables => findings.Content.Monsters;

    Catalog<EvolutionItemModel> EvolutionItems => findings.Content.Items.EvolutionItems;

    public void Run()
    {
        findings.Each(Tables.Species, CheckSpecies);
        findings.Each(Tables.Skills, CheckSkill);
        findings.Each(Tables.Stars, CheckStar);
        findings.Each(Tables.Formations, CheckFormation);
        findings.Each(Tables.Groups, (row, check) => check.Names(Tables.Species, row.monsterId, "monster"));
        findings.Each(Tables.TokenSupplies, (row, check) => check.Names(Tables.Species, row.monsterId, "monster"));
        findings.Each(Tables.StarEvolutions, (row, check) => check.Names(Tables.Stars, row.starEvolutionMonsterId, "star"));
        findings.Each(Tables.Evolutions, (row, check) =>
        {
            if (check.Names(Tables.Species, row.beforeMonsterId, "monster") && check.Names(Tables.Species, row.afterMonsterId, "monster"))
                check.That(
                    StatSum(Tables.Species[row.afterMonsterId]) > StatSum(Tables.Species[row.beforeMonsterId]),
                    "evolving makes it weaker.");
        });
        findings.Each(Tables.EvolutionMaterials, (row, check) =>
        {
            check.Names(Tables.Evolutions, row.evolutionId, "evolution");
            check.Names(EvolutionItems, row.evolutionItemId, "evolution item");
        });
        findings.Each(Tables.StarMaterials, (row, check) =>
        {
            check.Names(Tables.StarEvolutions, row.starEvolutionId, "star evolution");
            check.Names(EvolutionItems, row.evolutionItemId, "evolution item");
        });
    }

    static int StatSum(MonsterModel row) => row.hp + row.attack + row.defense + row.magicAttack + row.magicDefense + row.speed;

    void CheckSpecies(MonsterModel row, RowCheck check)
    {
        check.Bilingual(row.name, row.nameEN);
        check.Names(Tables.Skills, row.activeSkillId1, "skill");
        check.MayName(Tables.Skills, row.activeSkillId2, "skill");
        check.MayName(Tables.Skills, row.passiveSkillId, "skill");
        check.Names(findings.Content.Items.EggsByRarity, row.rarity, "egg of rarity");
        check.That(
            Tables.SkillLevels.Any(level => level.skillLevelGroupId == row.skillLevelGroupId), "its skill level group has no levels.");
        if (check.Names(Tables.GrowInfos, row.rarity, "grow info of rarity")
            && check.Names(Tables.LimitOvers, row.limitOverId, "limit-over rule"))
            CheckLevels(Tables.Levels.Where(level => level.growType == row.growType), Tables.LevelCap(row.id, int.MaxValue), check);

        int[] peers = [.. Tables.Species.Where(other => other.rarity == row.rarity).Select(StatSum).Order()];
        int usual = peers[peers.Length / 2];
        int leeway = (int)(usual * FairSpread);
        check.Within(StatSum(row), usual - leeway, usual + leeway, "for its rarity, the sum of its stats");
    }

    void CheckSkill(SkillModel row, RowCheck check)
    {
        check.Bilingual(row.name, row.nameEN);
        check.That(row.castEffectIds.Length > 0, "the skill has no effect.");
        foreach (int effect in row.castEffectIds) check.Names(Tables.Effects, effect, "effect");
    }

    void CheckStar(StarModel row, RowCheck check)
    {
        check.Names(Tables.Species, row.beforeMonsterId, "monster");
        if (check.Names(Tables.Skills, row.skillId, "skill"))
            check.That(Tables.Species.Any(species => Tables.Fits(row, species.id)), "no monster has the cast time of its skill.");
        check.Names(Tables.Skills, row.skillFullLimitOverId, "skill");
        CheckLevels(Tables.StarLevels.Where(level => level.growType == row.growType), StarModel.MAX_LEVEL, check);
    }

    void CheckFormation(FormationModel row, RowCheck check)
    {
        check.That(
            row.vanguardNumber + row.rearguardNumber == UserMonsterPartyModel.MonsterNumber,
            "the two rows must have five places together.");
        check.That(Tables.FormationLevels.Any(level => level.formationId == row.id && level.level == 1), "the formation has no level 1.");
    }

    static void CheckLevels(IEnumerable<ILevelModel> levels, int cap, RowCheck check) =>
        check.That(
            !Enumerable.Range(1, cap).Except(levels.Select(row => row.Level)).Any(), $"its grow type lacks some of the levels 1 to {cap}.");
}
