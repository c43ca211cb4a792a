using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>
/// What filter and search ask of a monster, a star or a species. Everything is looked up when it is made, on the game's thread;
/// afterwards a worker may ask. A row that is missing counts as an empty one.
/// </summary>
/// <param name="species">Gives rarity and element; for a star, the species that it was made from.</param>
/// <param name="name">In the player's language.</param>
/// <param name="passiveEffects">What the filter searches for resistances and boosts.</param>
public abstract partial class Facts(MonsterModel species, string name, EffectModel[] passiveEffects)
{
    public MonsterModel Species { get; } = species;
    public string Name { get; } = name;

    /// <summary>Null without an active skill.</summary>
    public int? CastTime { get; protected init; }

    public virtual bool IsLock => false;

    public virtual CommonAttackType AttackType => Species.commonAttackType;

    protected EffectModel[] PassiveEffects { get; } = passiveEffects;

    protected static EffectModel[] EffectsOf(int skillId) =>
        [.. (Master.GetSkill(skillId)?.castEffectIds ?? []).Select(Master.GetEffect).OfType<EffectModel>()];
}

/// <summary>A species as the book knows it: with its first skill at the highest level.</summary>
public sealed class SpeciesFacts : Facts
{
    public SpeciesFacts(MonsterModel species) : base(species, species.GetName(), EffectsOf(species.passiveSkillId)) =>
        CastTime = Master.GetSkill(species.activeSkillId1)?.CastTimeAt(Master.GetMaxSkillLevel(species.skillLevelGroupId));
}
