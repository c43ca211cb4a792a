using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>An owned monster with all that the tables say about it. A row that is missing counts as an empty one.</summary>
public sealed class MonsterFacts
{
    readonly EffectModel[] passiveEffects;

    /// <summary>Looks everything up now, on the game's thread. What it gives afterwards, a worker may ask for.</summary>
    public MonsterFacts(UserMonsterModel owned)
    {
        Owned = owned;
        Species = Master.GetMonster(owned.monsterId) ?? new();
        Name = Species.GetName();
        Nature = Master.GetMonsterNature(owned.nature) ?? MonsterNatureModel.Neutral();
        CastTime = Master.GetSkill(Species.activeSkillId1)?.castTime - (owned.skillLevel - 1);
        passiveEffects = [.. (Master.GetSkill(Species.passiveSkillId)?.castEffectIds ?? []).Select(Master.GetEffect).OfType<EffectModel>()];
    }

    public UserMonsterModel Owned { get; }
    public MonsterModel Species { get; }
    public string Name { get; }
    public MonsterNatureModel Nature { get; }

    /// <summary>Of the first active skill, which each skill level shortens by a turn.</summary>
    public int? CastTime { get; }

    public IEnumerable<EffectModel> Passives(EffectType type) => passiveEffects.Where(effect => effect.type == (int)type);

    /// <summary>The stat that a sort key stands for; zeros for a key that is no stat.</summary>
    public (int Value, float NatureFactor, int Individual) Stat(SortType key) => key switch
    {
        SortType.HP => (Owned.hp, Nature.hp, Owned.hpUnique),
        SortType.Attack => (Owned.attack, Nature.attack, Owned.attackUnique),
        SortType.Defense => (Owned.defense, Nature.defense, Owned.defenseUnique),
        SortType.MagicAttack => (Owned.magicAttack, Nature.magicAttack, Owned.magicAttackUnique),
        SortType.MagicDefense => (Owned.magicDefense, Nature.magicDefense, Owned.magicDefenseUnique),
        SortType.Speed => (Owned.speed, Nature.speed, Owned.speedUnique),
        _ => default,
    };
}
