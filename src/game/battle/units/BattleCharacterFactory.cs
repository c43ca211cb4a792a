namespace Quillmoor.Battle;

/// <summary>Makes units: of a player's monster with its star, or of a quest's enemy with its adjustments.</summary>
static class BattleCharacterFactory
{
    public static BattleCharacter CreateOwned(
        Rulebook rules, Seat seat, UserBattleFormationModel? formation,
        MonsterModel monster, UserBattleMonsterModel owned, UserStarModel? ownedStar)
    {
        var star = ownedStar is null ? null : rules.Masters.GetStar(ownedStar.starEvolutionMonsterId);
        var limitOver = rules.Masters.GetLimitOver(monster.limitOverId);
        var unit = new BattleCharacter(seat, monster, OwnedParameter(monster, owned, star is null ? null : ownedStar))
        {
            LimitOverCount = limitOver?.GetSteps(owned.limitOverMonsterCount) ?? 0,
            LimitOverMaxCount = limitOver?.FullSteps ?? 0,
            PassiveSkill = SkillFactory.Create(rules, monster.passiveSkillId),
        };
        Teach(unit, SkillFactory.Create(rules, monster.activeSkillId1, owned.skillLevel));
        Teach(unit, SkillFactory.Create(rules, monster.activeSkillId2));
        if (star is not null && ownedStar is not null) AttachStar(rules, unit, star, ownedStar);
        if (formation is not null)
            ApplyFormation(rules, unit, formation.formationId, rules.Masters.GetFormationLevel(formation.formationId, formation.level));
        return unit;
    }

    public static BattleCharacter CreateWild(
        Rulebook rules, Seat seat, int formationId, MonsterModel monster, int level, EnemyParameterAdjustModel? adjust)
    {
        var unit = new BattleCharacter(seat, monster, WildParameter(monster, level, adjust))
        {
            PassiveSkill = SkillFactory.Create(rules, Adjusted(monster.passiveSkillId, adjust?.passiveSkillId)),
        };
        int firstSkillId = Adjusted(monster.activeSkillId1, adjust?.activeSkillId1);
        Teach(unit, SkillFactory.Create(rules, firstSkillId, fixedCastTurn: adjust?.castTurn ?? 0));
        Teach(unit, SkillFactory.Create(rules, Adjusted(monster.activeSkillId2, adjust?.activeSkillId2)));
        ApplyFormation(rules, unit, formationId, bonuses: null);
        return unit;
    }

    static CharacterParameter OwnedParameter(MonsterModel monster, UserBattleMonsterModel owned, UserStarModel? star) => Kind(monster) with
    {
        Hp = owned.hp + (star?.hpBuff ?? 0),
        Attack = owned.attack + (star?.attackBuff ?? 0),
        Defense = owned.defense + (star?.defenseBuff ?? 0),
        MagicAttack = owned.magicAttack + (star?.magicAttackBuff ?? 0),
        MagicDefense = owned.magicDefense + (star?.magicDefenseBuff ?? 0),
        Speed = owned.speed + (star?.speedBuff ?? 0),
    };

    static CharacterParameter WildParameter(MonsterModel monster, int level, EnemyParameterAdjustModel? adjust)
    {
        return Kind(monster) with
        {
            Hp = Adjusted(Grown(monster.hp), adjust?.hp),
            Attack = Adjusted(Grown(monster.attack), adjust?.attack),
            Defense = Adjusted(Grown(monster.defense), adjust?.defense),
            MagicAttack = Adjusted(Grown(monster.magicAttack), adjust?.magicAttack),
            MagicDefense = Adjusted(Grown(monster.magicDefense), adjust?.magicDefense),
            Speed = Adjusted(Grown(monster.speed), adjust?.speed),
        };

        int Grown(int baseValue) => (int)MathF.Floor(ParameterCalculator.CalculateBase(baseValue, iv: 0, effort: 0, level));
    }

    static CharacterParameter Kind(MonsterModel monster) => new()
    {
        ElementType = monster.elementType,
        CriticalRate = monster.criticalRate / 100f,
        BlockingRate = monster.blockRate / 100f,
        WeekTargetRate = monster.weakPointAttackRate / 100f,
    };

    static int Adjusted(int usual, int? adjustment) => adjustment is null or 0 ? usual : adjustment.Value;

    static void Teach(BattleCharacter unit, Skill? skill)
    {
        if (skill is not null) unit.Skills.Add(skill);
    }

    /// <summary>A star's skill joins the monster's first skill or its passive one, as its category says.</summary>
    static void AttachStar(Rulebook rules, BattleCharacter unit, StarModel star, UserStarModel ownedStar)
    {
        var source = rules.FindMonster(star.beforeMonsterId);
        var limitOver = source is null ? null : rules.Masters.GetLimitOver(source.limitOverId);
        int levelCap = limitOver is null ? star.maxLevel : star.GetMaxLevel(limitOver, ownedStar.limitOverMonsterCount);
        if (rules.FindSkill(star.GetSkillIdAtCap(levelCap)) is not { } row) return;

        var starSkill = new StarSkill(star, source?.elementType ?? ElementType.None, row.id, rules.EffectsOf(row));
        switch (row.categoryType)
        {
            case SkillModel.ActiveCategory when unit.Skills is [var first, ..]:
                first.StarSkill = starSkill;
                break;
            case SkillModel.PassiveCategory when unit.PassiveSkill is { } passive:
                passive.StarSkill = starSkill;
                break;
            case SkillModel.PassiveCategory:
                unit.PassiveSkill = new Skill(row.id, row.castTime, starSkill.Effects) { StarSkill = starSkill with { Effects = [] } };
                break;
        }
    }

    static void ApplyFormation(Rulebook rules, BattleCharacter unit, int formationId, FormationLevelModel? bonuses)
    {
        if (rules.Masters.GetFormation(formationId) is not { } formation) return;
        var side = formation.GetFormationSide(unit.FormationIndex);
        unit.CurrentParameter.Hate += side == FormationSideType.Vanguard ? formation.vanguardHate : formation.rearguardHate;
        if (bonuses is null) return;
        foreach (var (type, percent) in bonuses.GetFormationSideEffecs(side)) unit.CorrectionParameter.AddFormationBonus(type, percent);
    }
}
