namespace Quillmoor.Screens;

public abstract partial class Facts
{
    const int WholeParty = 5;

    /// <summary>It must meet every group in which something is chosen: one of the choices, but all of the resistances.</summary>
    /// <param name="words">Sought anywhere in its name.</param>
    /// <param name="filter">Null asks nothing.</param>
    public bool Passes(string words, MonsterFilter? filter) => FilterName(words) && (filter is null || Meets(filter));

    static bool Allows(int chosenBits, int? bit) => chosenBits == 0 || bit is >= 0 and < 8 && (chosenBits >> bit & 1) == 1;

    static bool Reaches(TargetNumFlag targets, IEnumerable<EffectModel> effects) =>
        effects.Any(effect => Allows((int)targets, effect.maxRange));

    // The bits begin with two turns and end with six; that of a single turn came later.
    static int? BitOfCastTime(int turns) => turns switch
    {
        1 => int.Log2((int)CTFlag.One),
        <= SkillModel.LongestCastTime => turns - 2,
        _ => null,
    };

    bool Meets(MonsterFilter filter) =>
        FilterRarity(filter.FilterRarity)
        && FilterCastTime(filter.FilterCt)
        && FilterElementType(filter.FilterElement)
        && FilterAtkType(filter.FilterAttackType)
        && FilterRareMonster(filter)
        && FilterLock(filter.FilterIsLock)
        && FilterSkillEffect(filter)
        && FilterGutsTarget(filter.FilterGuts)
        && FilterParamUp(EffectType.SpeedUp, filter.FilterSpeedUp, filter.FilterSpeedUpAmountNum)
        && FilterParamUp(EffectType.AttackUp, filter.FilterPhysicalAtk, filter.FilterPhysicalAtkAmountNum)
        && FilterParamUp(EffectType.MagicAttackUp, filter.FilterMagicAtk, filter.FilterMagicAtkAmountNum)
        && FilterParamUp(EffectType.DefenseUp, filter.FilterPhysicalDef, filter.FilterPhysicalDefAmountNum)
        && FilterParamUp(EffectType.MagicDefenseUp, filter.FilterMagicDef, filter.FilterMagicDefAmountNum);

    bool FilterName(string words) => NameSearch.Finds(words, Name);

    bool FilterRarity(RarityFlag chosen) => Allows((int)chosen, Species.rarity - 1);

    bool FilterCastTime(CTFlag chosen) => Allows((int)chosen, CastTime is { } turns ? BitOfCastTime(turns) : null);

    bool FilterElementType(ElementFlag chosen) => Allows((int)chosen, (int)Species.elementType);

    bool FilterAtkType(AttackTypeFlag chosen) => !Enum.IsDefined(AttackType) || Allows((int)chosen, (int)AttackType - 1);

    bool FilterRareMonster(MonsterFilter filter) => Species.isToken ? !filter.BarsRareMonsters : !filter.FilterIsRareMonster;

    bool FilterLock(bool onlyLocked) => !onlyLocked || IsLock;

    bool FilterSkillEffect(MonsterFilter filter) =>
        filter.FilterResistance == 0 || filter.ChosenResistances.All(ward => Passives(ward).Any(effect => effect.maxRange >= WholeParty));

    bool FilterGutsTarget(TargetNumFlag targets) => targets == 0 || Reaches(targets, Passives(EffectType.Guts));

    bool FilterParamUp(EffectType type, TargetNumFlag targets, int amount) => targets == 0 || Reaches(targets, Raising(type, amount));

    IEnumerable<EffectModel> Raising(EffectType type, int amount) =>
        Passives(type).Where(effect => effect.GetMagnitude() is { } percent && (amount == 0 || amount == percent));

    IEnumerable<EffectModel> Passives(EffectType type) => PassiveEffects.Where(effect => effect.type == type);
}
