using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>
/// Which monsters a list shows. A monster must meet every group in which something is chosen: one of the choices, but all of the
/// resistances. It never changes, so a worker may read it.
/// </summary>
public sealed record MonsterFilter
{
    const int WholeParty = 5;

    public RarityFlag Rarity { get; init; }
    public AttackTypeFlag AttackType { get; init; }
    public CTFlag CT { get; init; }
    public ElementFlag Element { get; init; }
    public bool IsRareMonster { get; init; }
    public bool IsLock { get; init; }
    public ResistanceFlag Resistance { get; init; }
    public TargetNumFlag Guts { get; init; }

    ImmutableDictionary<AmountType, StatUpChoice> StatUps { get; init; } = [];

    public bool IsFilteredByAny =>
        Rarity != 0 || AttackType != 0 || CT != 0 || Element != 0 || IsRareMonster || IsLock || Resistance != 0 || Guts != 0
        || StatUps.Values.Any(choice => choice.Targets != 0);

    public IEnumerable<EffectType> ChosenResistances =>
        ResistanceCriterion.All.Where(ailment => Resistance.HasFlag(ailment.Flag)).Select(ailment => ailment.Effect);

    public StatUpChoice StatUp(AmountType type) => StatUps.GetValueOrDefault(type);

    public MonsterFilter WithStatUp(AmountType type, StatUpChoice choice) => this with { StatUps = StatUps.SetItem(type, choice) };

    public bool Accepts(MonsterFacts monster)
    {
        var species = monster.Species;
        return Allows((int)Rarity, species.rarity - 1)
            && Allows((int)CT, monster.CastTime - 2)
            && Allows((int)Element, species.elementType)
            && (!Enum.IsDefined((CommonAttackType)species.commonAttackType) || Allows((int)AttackType, species.commonAttackType - 1))
            && (!IsRareMonster || species.isToken)
            && (!IsLock || monster.Owned.isLock)
            && ChosenResistances.All(ailment => monster.Passives(ailment).Any(effect => effect.maxRange >= WholeParty))
            && Reaches(Guts, monster.Passives(EffectType.Guts))
            && StatUpCriterion.All.All(stat => Raises(StatUp(stat.Type), monster.Passives(stat.Effect)));
    }

    static bool Allows(int chosenBits, int? bit) => chosenBits == 0 || bit is >= 0 and < 8 && (chosenBits >> bit & 1) == 1;

    static bool Reaches(TargetNumFlag targets, IEnumerable<EffectModel> effects) =>
        targets == 0 || effects.Any(effect => Allows((int)targets, effect.maxRange));

    static bool Raises(StatUpChoice choice, IEnumerable<EffectModel> effects) =>
        Reaches(choice.Targets, effects.Where(effect => effect.GetMagnitude() is { } percent && choice.Matches(percent)));
}
