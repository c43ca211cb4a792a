namespace Quillmoor.Battle;

/// <summary>A unit's numbers, before any buff. Rates are fractions: 0.05 is 5 %.</summary>
public sealed record CharacterParameter
{
    public int Hp { get; set; }
    public int Attack { get; init; }
    public int Defense { get; init; }
    public int MagicAttack { get; init; }
    public int MagicDefense { get; init; }
    public int Speed { get; init; }

    /// <summary>Opponents go for the unit with the most hate; its place in the formation gives it.</summary>
    public int Hate { get; set; }
    public float CriticalRate { get; init; }
    public float BlockingRate { get; init; }

    /// <summary>How often the unit picks its targets by element instead of by hate.</summary>
    public float WeekTargetRate { get; init; }
    public ElementType ElementType { get; set; }

    public bool IsDead => Hp < 1;
    public StatSet Stats => new(Hp, Attack, Defense, MagicAttack, MagicDefense, Speed);
    public int Bp => Stats.BP;
}
