namespace Quillmoor.Screens;

/// <summary>The base stats of a species, as bars.</summary>
public sealed partial class AbilitiesContext(MonsterModel species) : Context
{
    [PropertyName] public partial AbilityContext HpAbility { get; set; } = new(species.hp);
    [PropertyName] public partial AbilityContext AttackAbility { get; set; } = new(species.attack);
    [PropertyName] public partial AbilityContext DefenseAbility { get; set; } = new(species.defense);
    [PropertyName] public partial AbilityContext MagicAttackAbility { get; set; } = new(species.magicAttack);
    [PropertyName] public partial AbilityContext MagicDefenseAbility { get; set; } = new(species.magicDefense);
    [PropertyName] public partial AbilityContext SpeedAbility { get; set; } = new(species.speed);
}

/// <summary>One of them. A full bar turns gold, and what is too much for it shows in a deeper gold at its end.</summary>
public sealed partial class AbilityContext(int value) : Context
{
    const float GaugeSwitchbackPoint = 150;

    [PropertyName] public partial int Value { get; set; } = value;
    [PropertyName] public partial float Gauge { get; set; } = value / GaugeSwitchbackPoint;
    [PropertyName] public partial float OveredGauge { get; set; } = (value - GaugeSwitchbackPoint) / GaugeSwitchbackPoint;
}
