/*
 * Checks monsters and what they grow by: skills, stars, evolutions with their materials, natures,
 * tokens and formations. Run passes each table to findings, the short rules as lambdas and the
 * long ones as Check methods. Many rules look across tables, so a name is often checked first and
 * its row read only if that succeeded. StatSum and CheckLevels are shared: the first serves the
 * evolution rule and two rules of CheckSpecies, the second the levels of both species and stars.
 */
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
        findings.Each(Tables.Natures, (row, check) =>
        {
            check.That(row.GetFactors().All(factor => factor > 0), "each stat needs a factor, such as 1 or 1.1.");
            check.That(row.appearRate >= 0, "appearRate is negative.");
        });
        findings.Each(Tables.Groups, (row, check) => check.Names(Tables.Species, row.monsterId, "monster"));
        // A monster that isn't found fails the pattern as well, so this rule covers unknown ids
        // too.
        findings.Each(Tables.TokenSupplies, (row, check) =>
            check.That(Tables.Species.Find(row.monsterId) is { isToken: true }, "only token monsters run out."));
        findings.Each(Tables.StarEvolutions, (row, check) =>
        {
            check.Names(Tables.Stars, row.starEvolutionMonsterId, "star");
            check.That(Tables.PriceOf(row).Any(), "it has no price in StarEvolutionMaterial.csv.");
        });
        findings.Each(Tables.Evolutions, (row, check) =>
        {
            // Both names must be known before the indexer reads their rows. Equal sums fail too:
            // an evolution must raise the total.
            if (check.Names(Tables.Species, row.beforeMonsterId, "monster") && check.Names(Tables.Species, row.afterMonsterId, "monster"))
                check.That(
                    StatSum(Tables.Species[row.afterMonsterId]) > StatSum(Tables.Species[row.beforeMonsterId]),
                    "evolving makes it weaker.");
            check.That(Tables.PriceOf(row).Any(), "it has no price in EvolutionMaterial.csv.");

            // Who can evolve into several forms may leave the line with one of them.
            var offers = Tables.Evolutions.Where(other => other.beforeMonsterId == row.beforeMonsterId);
            // One shared form is enough for all the rows that start from the same monster. If 1
            // evolves into 2 or 3, a group that joins 1 and 2 satisfies both rows.
            check.That(
                Tables.Kin(row.beforeMonsterId).Overlaps(offers.Select(other => other.afterMonsterId)),
                "MonsterGroup.csv has its two forms in no group together.");
        });
        findings.Each(Tables.FormationLevels, CheckFormationLevel);
        // A rate of 60 meant as a percentage fails here, where 0.6 passes.
        findings.Each(Tables.SkillLevels, (row, check) => check.That(row.rate is > 0 and <= 1, "the rate is a share of 1, such as 0.6."));
        findings.Each(Tables.EvolutionMaterials, (row, check) =>
        {
            check.That(row.amount > 0, "the amount is missing.");
            check.Names(Tables.Evolutions, row.evolutionId, "evolution");
            check.Names(EvolutionItems, row.evolutionItemId, "evolution item");
        });
        findings.Each(Tables.StarMaterials, (row, check) =>
        {
            check.That(row.amount > 0, "the amount is missing.");
            check.Names(Tables.StarEvolutions, row.starEvolutionId, "star evolution");
            check.Names(EvolutionItems, row.evolutionItemId, "evolution item");
        });
    }

    static int StatSum(MonsterModel row) => row.hp + row.attack + row.defense + row.magicAttack + row.magicDefense + row.speed;

    void CheckSpecies(MonsterModel row, RowCheck check)
    {
        // The monster counts itself, so 1 means that its bookId is unique.
        check.That(
            row.bookId > 0 && Tables.Species.Count(other => other.bookId == row.bookId) == 1,
            "its bookId is empty, or another monster has it.");
        // A match in either language is a clash, even if the other name differs.
        check.That(
            Tables.Species.Count(other => other.name == row.name || other.nameEN == row.nameEN) == 1, "another monster has its name.");
        check.That(row.activeSkillId1 != 0, "it needs a first skill.");
        check.That(row.activeSkillId1 != row.activeSkillId2, "its two skills are the same.");
        check.MayUse(row.activeSkillId1, SkillModel.ActiveCategory);
        check.MayUse(row.activeSkillId2, SkillModel.ActiveCategory);
        check.MayUse(row.passiveSkillId, SkillModel.PassiveCategory);
        // The lower bound is the highest skill level that the monster can reach: where that is 5,
        // a castTime of 4 fails. A skill that isn't found is passed over here.
        if (Tables.Skills.Find(row.activeSkillId1) is { } first)
            check.Within(
                first.castTime, Tables.HighestSkillLevel(row.id), SkillModel.LongestCastTime,
                "the castTime of its first skill, which loses a turn with each level,");
        check.That(row.elementType != ElementType.None, "it needs an element.");
        check.That(Enum.IsDefined((MonsterBuild)row.raceType), $"there is no raceType {row.raceType}.");
        // The icon must be the model's name with .png after it, so a unique model name makes the
        // icon's unique too.
        check.That(
            row.iconAssetName == row.modelAssetName + ".png"
                && Tables.Species.Count(other => other.modelAssetName == row.modelAssetName) == 1,
            "its asset names must be NAME and NAME.png, and no other monster's.");
        check.That(row.size > 0, "it needs a size.");
        // bp is stored beside the stats it sums up, so a change to any stat must be carried over
        // to it.
        check.That(row.bp == StatSum(row), $"bp is {row.bp}, and its stats add up to {StatSum(row)}.");
        check.Names(findings.Content.Items.EggsByRarity, row.rarity, "egg of rarity");
        check.That(
            Tables.SkillLevels.Any(level => level.skillLevelGroupId == row.skillLevelGroupId), "its skill level group has no levels.");
        check.That(Tables.BondLevels.Any(level => level.kizunaLevelGroupId == row.kizunaLevelGroupId), "its bond group has no levels.");
        // The level cap is worked out once the grow info and the limit-over rule are both known to
        // exist. The grow type must then have rows all the way up to that cap.
        if (check.Names(Tables.GrowInfos, row.rarity, "grow info of rarity")
            && check.Names(Tables.LimitOvers, row.limitOverId, "limit-over rule"))
            CheckLevels(Tables.Levels.Where(level => level.growType == row.growType), Tables.LevelCap(row.id, int.MaxValue), check);

        // The species is among its own peers, so the array has at least one element and the index
        // below is valid.
        int[] peers = [.. Tables.Species.Where(other => other.rarity == row.rarity).Select(StatSum).Order()];
        // For an even number of peers this takes the upper of the two middle ones: the third of
        // four.
        int usual = peers[peers.Length / 2];
        // The cast drops the fraction. A middle sum of 501 gives 100.2, so 100, and sums from 401
        // to 601 pass.
        int leeway = (int)(usual * FairSpread);
        check.Within(StatSum(row), usual - leeway, usual + leeway, "for its rarity, the sum of its stats");
    }

    void CheckSkill(SkillModel row, RowCheck check)
    {
        check.Within(row.categoryType, SkillModel.PassiveCategory, SkillModel.ActiveCategory, "categoryType");
        check.That(Enum.IsDefined((SkillTypeIconType)row.type), $"there is no type {row.type}.");
        check.That(row.effectIds != "", "the skill has no effect.");
        check.That(row.iconAssetName != "", "the skill has no icon.");
        // Joining the parsed numbers again must give back the same text, so a form that parsing
        // would smooth over is noticed. If 10_011 is read as 10 and 11, it comes back as 10_11 and
        // fails.
        check.That(
            string.Join('_', row.castEffectIds) == row.effectIds,
            $"effectIds is '{row.effectIds}'; it must join numbers by _, as in 10_11.");
        foreach (int effect in row.castEffectIds) check.Names(Tables.Effects, effect, "effect");
    }

    void CheckStar(StarModel row, RowCheck check)
    {
        check.Names(Tables.Species, row.beforeMonsterId, "monster");
        // A star that fits no species could not be put to use, so at least one must match.
        if (check.Names(Tables.Skills, row.skillId, "skill"))
            check.That(Tables.Species.Any(species => Tables.Fits(row, species.id)), "no monster has the cast time of its skill.");
        // The skill at full limit-over must be of the same category as the star's usual one. That
        // category is read from the usual skill's row, so the rule is passed over if the row is
        // missing.
        if (check.Names(Tables.Skills, row.skillFullLimitOverId, "skill") && Tables.Skills.Find(row.skillId) is { } skill)
            check.MayUse(row.skillFullLimitOverId, skill.categoryType);
        CheckLevels(Tables.StarLevels.Where(level => level.growType == row.growType), StarModel.MAX_LEVEL, check);
    }

    void CheckFormation(FormationModel row, RowCheck check)
    {
        check.That(
            row.vanguardNumber + row.rearguardNumber == UserMonsterPartyModel.MonsterNumber,
            "the two rows must have five places together.");
        check.That(Tables.FormationLevels.Any(level => level.formationId == row.id && level.level == 1), "the formation has no level 1.");
    }

    void CheckFormationLevel(FormationLevelModel row, RowCheck check)
    {
        check.Names(Tables.Formations, row.formationId, "formation");
        // Both rows of the formation need at least one effect, as an empty list would otherwise
        // pass the test of its elements.
        check.That(
            new[] { row.castedVanguardEffects, row.castedRearguardEffects }
                .All(effects => effects.Length > 0 && effects.All(effect => Enum.IsDefined(effect.Type) && effect.Percent > 0)),
            "an effect is 1 (attack) or 2 (defence) and its percentage, as in 1_12.");
        // The rate matters where there is a next level to reach. With levels 1 to 3, the rows of 1
        // and 2 need a rate from 1 to 100, and that of 3 isn't looked at.
        if (Tables.FormationLevels.Any(next => next.formationId == row.formationId && next.level == row.level + 1))
            check.Within(row.levelUpSuccessRate, 1, 100, "levelUpSuccessRate");
    }

    /// <summary>
    /// Counting the distinct levels within the range shows whether any is missing. For a cap of 3,
    /// the levels 1, 2, 2, 3, 4 count 3 and pass, while 1, 3, 4 count 2 and fail. A cap of 0 is
    /// ruled out first, since no levels would then equal it.
    /// </summary>
    static void CheckLevels(IEnumerable<ILevelModel> levels, int cap, RowCheck check) => check.That(
        cap > 0 && levels.Select(row => row.Level).Distinct().Count(level => level >= 1 && level <= cap) == cap,
        $"its grow type lacks some of the levels 1 to {cap}.");
}
