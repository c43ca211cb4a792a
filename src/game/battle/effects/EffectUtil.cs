namespace Quillmoor.Battle;

public enum EffectTargetSide { Opponent = 1, Friend, Self, All }

public enum EffectTargetType { None, Element, Rarity, RaceType }

/// <summary>Unpacks an effect's target value: a side alone, or two digits each of side, filter and filter value, as in 1·01·03.</summary>
public static class EffectUtil
{
    public static EffectTargetSide GetTargetSide(int value) => (EffectTargetSide)(value is >= -99 and <= 99 ? value : value / 10000 % 100);

    public static EffectTargetType GetTargetType(int value) => (EffectTargetType)(value / 100 % 100);

    public static int GetTargetProperty(int value) => value % 100;

    public static bool PassesFilter(int value, MonsterModel monster) => GetTargetType(value) switch
    {
        EffectTargetType.Element => monster.elementType == (ElementType)GetTargetProperty(value),
        EffectTargetType.Rarity => monster.rarity == GetTargetProperty(value),
        EffectTargetType.RaceType => monster.raceType == GetTargetProperty(value),
        _ => true, // no filter
    };
}
