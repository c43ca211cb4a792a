namespace Quillmoor.Tests;

/// <summary>Master rows that a test makes up as it goes. The four common attacks are there from the start.</summary>
sealed class TestMasters : IBattleMasters
{
    public TestMasters()
    {
        AddSkill(Effects.Attack());
        AddSkill(Effects.Attack().Magic());
        AddSkill(Effects.Of(EffectType.ConfusedAttack, "1"));
        AddSkill(Effects.Of(EffectType.ConfusedAttack, "1").Magic());
    }

    public List<MonsterModel> Monsters { get; } = [];
    public List<SkillModel> Skills { get; } = [];
    public List<EffectModel> EffectRows { get; } = [];
    public List<StarModel> Stars { get; } = [];
    public FormationModel Formation { get; } = new() { id = 1, vanguardNumber = 2, vanguardHate = 20, rearguardHate = 10 };
    public FormationLevelModel FormationLevel { get; } = new();
    public LimitOverModel LimitOver { get; } = new() { needMonsterCount = 4, maxMonsterCount = 16 };

    public SkillModel AddSkill(params EffectModel[] effects)
    {
        foreach (var effect in effects)
        {
            EffectRows.Add(effect);
            effect.id = EffectRows.Count;
        }
        int id = Skills.Count + 1;
        Skills.Add(new() { id = id, name = $"技{id}", nameEN = $"Skill {id}", effectIds = string.Join('_', effects.Select(row => row.id)) });
        return Skills[^1];
    }

    public MonsterModel AddMonster()
    {
        int id = Monsters.Count + 1;
        Monsters.Add(new()
        {
            id = id,
            name = $"魔{id}",
            nameEN = $"M{id}",
            elementType = ElementType.Fire,
            commonAttackType = CommonAttackType.Physical,
        });
        return Monsters[^1];
    }

    public MonsterModel? GetMonster(int id) => Monsters.ElementAtOrDefault(id - 1);
    public SkillModel? GetSkill(int id) => Skills.ElementAtOrDefault(id - 1);
    public EffectModel? GetEffect(int id) => EffectRows.ElementAtOrDefault(id - 1);
    public StarModel? GetStar(int starId) => Stars.ElementAtOrDefault(starId - 1);
    public LimitOverModel? GetLimitOver(int id) => LimitOver;
    public FormationModel? GetFormation(int id) => id == Formation.id ? Formation : null;
    public FormationLevelModel? GetFormationLevel(int formationId, int level) => FormationLevel;
}

/// <summary>Effect rows in few words: one sure physical hit on one opponent, unless told otherwise.</summary>
static class Effects
{
    public static EffectModel Of(EffectType type, string option = "", int target = 1, int range = 1, int hits = 1) => new()
    {
        type = type,
        option = option,
        targetType = target,
        minRange = range,
        maxRange = range,
        count = hits,
        hitRate = 100,
        attackType = (int)CommonAttackType.Physical,
    };

    public static EffectModel Attack(string magnification = "1", int range = 1, int hits = 1)
    {
        var attack = Of(EffectType.CommonAttack, magnification, range: range, hits: hits);
        attack.performanceType = EffectResult.HitPerformance;
        return attack;
    }

    public static EffectModel OnSelf(EffectType type, string option = "") => Of(type, option, (int)EffectTargetSide.Self);

    public static EffectModel Magic(this EffectModel effect)
    {
        effect.attackType = (int)CommonAttackType.Magic;
        return effect;
    }
}
