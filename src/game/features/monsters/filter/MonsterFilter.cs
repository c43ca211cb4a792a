/*
 * Holds the choices of a filter dialog as bit sets and flags, and tests monsters against them.
 * Accepts joins one small test per group, and a group with nothing chosen lets everything through.
 * Most bit tests end in Allows, while Reaches applies it to the range of passive effects. Changes
 * are made on copies, through with expressions or WithStatUp.
 */
using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>
/// Which monsters, stars or species a list shows. Each must meet every group in which something is chosen: one of the choices,
/// but all of the resistances. It never changes, so a worker may read it.
/// </summary>
public record MonsterFilter
{
    /// <summary>
    /// The range an effect needs before it counts as a resistance.
    /// </summary>
    const int WholeParty = 5;

    public RarityFlag Rarity { get; init; }
    public AttackTypeFlag AttackType { get; init; }
    public CTFlag CT { get; init; }
    public ElementFlag Element { get; init; }
    public bool IsRareMonster { get; init; }
    public bool IsLock { get; init; }
    public ResistanceFlag Resistance { get; init; }
    public TargetNumFlag Guts { get; init; }

    /// <summary>Only the server knows who is on sale: <see cref="Accepts"/> passes over it.</summary>
    public SellingFlag Selling { get; init; }

    ImmutableDictionary<AmountType, StatUpChoice> StatUps { get; init; } = [];

    /// <summary>
    /// A stat-up with an amount but no targets does not count, just as FilterParamUp ignores it.
    /// </summary>
    public bool IsFilteredByAny =>
        Rarity != 0 || AttackType != 0 || CT != 0 || Element != 0 || IsRareMonster || IsLock || Resistance != 0 || Guts != 0
        || Selling != 0 || StatUps.Values.Any(choice => choice.Targets != 0);

    public IEnumerable<EffectType> ChosenResistances =>
        ResistanceCriterion.All.Where(ailment => Resistance.HasFlag(ailment.Flag)).Select(ailment => ailment.Effect);

    /// <summary>
    /// A stat never set gives the default choice, with no targets and amount 0, which asks nothing.
    /// </summary>
    public StatUpChoice StatUp(AmountType type) => StatUps.GetValueOrDefault(type);

    public MonsterFilter WithStatUp(AmountType type, StatUpChoice choice) => this with { StatUps = StatUps.SetItem(type, choice) };

    public bool Accepts(Facts monster) =>
        FilterRarity(monster.Species) && FilterCastTime(monster) && FilterElementType(monster.Species) && FilterAtkType(monster.AttackType)
        && FilterRareMonster(monster.Species) && FilterLock(monster)
        && FilterSkillEffect(monster) && FilterGutsTarget(monster) && StatUpCriterion.All.All(stat => FilterParamUp(monster, stat));

    bool FilterRarity(MonsterModel species) => Allows((int)Rarity, species.rarity - 1);

    /// <summary>Its place in a <see cref="CTFlag"/>, whose bits begin with two turns.</summary>
    public static int BitOfCastTime(int turns) => turns == 1 ? int.Log2((int)CTFlag.One) : turns - 2;

    /// <summary>
    /// Without a cast time the bit is null: such a monster passes only while no cast time is
    /// chosen.
    /// </summary>
    bool FilterCastTime(Facts monster) => Allows((int)CT, monster.CastTime is { } turns ? BitOfCastTime(turns) : null);

    bool FilterElementType(MonsterModel species) => Allows((int)Element, species.elementType);

    /// <summary>
    /// A type outside the enum passes whatever is chosen.
    /// </summary>
    bool FilterAtkType(CommonAttackType type) => !Enum.IsDefined(type) || Allows((int)AttackType, (int)type - 1);

    /// <summary>
    /// What the switch really asks for is a token.
    /// </summary>
    bool FilterRareMonster(MonsterModel species) => !IsRareMonster || species.isToken;

    bool FilterLock(Facts monster) => !IsLock || monster.IsLock;

    /// <summary>
    /// Different effects may answer for different ailments, but each must reach the whole party.
    /// </summary>
    bool FilterSkillEffect(Facts monster) =>
        Resistance == 0 || ChosenResistances.All(ailment => monster.Passives(ailment).Any(effect => effect.maxRange >= WholeParty));

    bool FilterGutsTarget(Facts monster) => Guts == 0 || Reaches(Guts, monster.Passives(EffectType.Guts));

    bool FilterParamUp(Facts monster, StatUpCriterion stat)
    {
        var choice = StatUp(stat.Type);
        if (choice.Targets == 0) return true;
        // Effects without a magnitude drop out. Amount and range must be met by the same effect:
        // for 20% and 3 targets, 20% reaching 5 does not do.
        var raising = monster.Passives(stat.Effect).Where(effect => effect.GetMagnitude() is { } percent && choice.Matches(percent));
        return Reaches(choice.Targets, raising);
    }

    /// <summary>
    /// Null and places outside 0 to 7 fail once something is chosen. The range check matters
    /// because C# wraps shift counts, so -1 would read bit 31. With chosen bits 5 (binary 101),
    /// place 2 passes and place 1 fails.
    /// </summary>
    static bool Allows(int chosenBits, int? bit) => chosenBits == 0 || bit is >= 0 and < 8 && (chosenBits >> bit & 1) == 1;

    static bool Reaches(TargetNumFlag targets, IEnumerable<EffectModel> effects) =>
        effects.Any(effect => Allows((int)targets, effect.maxRange));
}
