using static Quillmoor.Tests.Effects;

namespace Quillmoor.Tests;

public class BattleCharacterTests : BattleTest
{
    readonly MonsterModel species;

    public BattleCharacterTests()
    {
        species = Masters.AddMonster();
        species.attack = 100;
        species.hp = 100;
        species.criticalRate = 5;
        (species.activeSkillId1, species.activeSkillId2) = (NewSkill(5, Attack()).SkillId, NewSkill(5, Attack()).SkillId);
    }

    [Fact]
    public void An_owned_monster_brings_its_skill_level_limit_over_and_place()
    {
        Masters.FormationLevel.rearguardEffect = "1_10,2_5";
        var owned = new UserBattleMonsterModel { hp = 50, skillLevel = 3, limitOverMonsterCount = 9 };
        var unit = Context.CreateCharacter(BattleSide.Enemy, 2, new() { formationId = 1 }, 3, species, owned, userStar: null);

        Assert.Equal((123, 2, 4, 10), (unit.BattleId, unit.LimitOverCount, unit.LimitOverMaxCount, unit.CurrentParameter.Hate));
        Assert.Equal([3, 5], unit.Skills.Select(skill => skill.RecastTurn));
        Assert.Equal(
            [110, 105, 110, 105, 100], Enum.GetValues<BattleStat>()[..5].Select(stat => unit.CorrectionParameter.Magnification(stat)));
    }

    [Fact]
    public void An_enemy_grows_by_its_level_but_for_what_is_adjusted()
    {
        Masters.FormationLevel.vanguardEffect = "1_10";
        var unit = Context.AddCharacter(BattleSide.Enemy, 1, 1, 0, species, 50, new() { hp = 999, castTurn = 2, activeSkillId2 = 404 });

        Assert.Equal((110, 999, 110, 0.05f), (unit.BattleId, unit.MaxHp, unit.CurrentParameter.Attack, unit.CurrentParameter.CriticalRate));
        Assert.Equal((20, 100), (unit.CurrentParameter.Hate, unit.CorrectionParameter.Magnification(BattleStat.Attack)));
        Assert.Equal(2, Assert.Single(unit.Skills).RecastTurn);
    }

    [Fact]
    public void Each_buff_of_a_star_adds_to_its_own_stat()
    {
        Masters.Stars.Add(new() { beforeMonsterId = species.id });
        var star = new UserStarModel
        {
            starEvolutionMonsterId = 1,
            hpBuff = 1,
            attackBuff = 2,
            defenseBuff = 3,
            magicAttackBuff = 4,
            magicDefenseBuff = 5,
            speedBuff = 6,
        };
        var stats = Context.AddCharacter(BattleSide.Player, null, 1, species, new UserBattleMonsterModel(), star).OriginalParameter;
        Assert.Equal(new StatSet(1, 2, 3, 4, 5, 6), stats.Stats);
    }

    [Theory]
    [InlineData(SkillModel.ActiveCategory, 0, PassiveEffectType.Poison, true)]
    [InlineData(SkillModel.ActiveCategory, 16, PassiveEffectType.Burn, true)]
    [InlineData(SkillModel.PassiveCategory, 0, PassiveEffectType.Poison, false)]
    public void A_star_adds_its_buffs_and_its_skill(int category, int limitOvers, PassiveEffectType ailment, bool isAdded)
    {
        SkillModel[] skills = [Masters.AddSkill(Of(EffectType.Poison, "2")), Masters.AddSkill(Of(EffectType.Burn, "2"))];
        foreach (var row in skills) row.categoryType = category;
        Masters.Stars.Add(new()
        {
            beforeMonsterId = species.id,
            maxLevel = 10,
            iconAssetName = "star",
            skillId = skills[0].id,
            skillFullLimitOverId = skills[1].id,
        });
        var star = new UserStarModel { starEvolutionMonsterId = 1, hpBuff = 7, limitOverMonsterCount = limitOvers };
        var unit = Context.AddCharacter(BattleSide.Player, null, 1, species, new UserBattleMonsterModel { hp = 50 }, star);

        var effects = (unit.PassiveSkill ?? unit.Skills[0]).Execute(Context, unit).EffectResults;
        var last = effects[^1];
        Assert.Equal(isAdded, effects[^2].IsAddEffect);
        Logic.ProcessPassiveEffectReserve();
        Assert.Equal((57, ailment, isAdded), (unit.MaxHp, Foe.PassiveEffects[0].Type, Foe.PassiveEffects[0].IsAddEffect));
        Assert.Equal(
            ("VFXStarEffect", "star", (int)ElementType.Fire), (last.PerformancId, last.StarIconAssetName, last.TargetResults[0].Value));
    }
}
