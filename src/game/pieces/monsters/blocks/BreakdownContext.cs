/*
 * Lays out the parts of a monster's six stats side by side: the species' base, the monster's own
 * value and the factor of its nature. Show copies them from the three models in one go, and
 * nothing here multiplies or adds them up. A stat added to one set needs its property and its line
 * in Show for the other two as well.
 */
namespace Quillmoor.Screens;

/// <summary>What a monster's stats are made of: its species' base, its own talent, and its nature.</summary>
public sealed partial class BreakdownContext : Context
{
    /// <summary>What the monster's nature is called.</summary>
    [PropertyName] public partial string Nature { get; set; } = "";

    /// <summary>
    /// These names write Defence where the models write defense, so the two spellings meet in Show.
    /// </summary>
    [PropertyName] public partial int BaseStatusHp { get; set; }
    [PropertyName] public partial int BaseStatusAttack { get; set; }
    [PropertyName] public partial int BaseStatusDefence { get; set; }
    [PropertyName] public partial int BaseStatusMagicAttack { get; set; }
    [PropertyName] public partial int BaseStatusMagicDefence { get; set; }
    [PropertyName] public partial int BaseStatusSpeed { get; set; }

    [PropertyName] public partial int IndividualValueHp { get; set; }
    [PropertyName] public partial int IndividualValueAttack { get; set; }
    [PropertyName] public partial int IndividualValueDefence { get; set; }
    [PropertyName] public partial int IndividualValueMagicAttack { get; set; }
    [PropertyName] public partial int IndividualValueMagicDefence { get; set; }
    [PropertyName] public partial int IndividualValueSpeed { get; set; }

    /// <summary>
    /// Nullable because Show is what creates the factors; before its first call there is none to
    /// display.
    /// </summary>
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueHp { get; set; }
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueAttack { get; set; }
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueDefence { get; set; }
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueMagicAttack { get; set; }
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueMagicDefence { get; set; }
    [PropertyName] public partial NatureFactorContext? CharacterMagnificationValueSpeed { get; set; }

    public void Show(UserMonsterModel monster)
    {
        // The base comes from the species, so two monsters of one species show the same six
        // numbers here.
        var species = monster.Species;
        BaseStatusHp = species.hp;
        BaseStatusAttack = species.attack;
        BaseStatusDefence = species.defense;
        BaseStatusMagicAttack = species.magicAttack;
        BaseStatusMagicDefence = species.magicDefense;
        BaseStatusSpeed = species.speed;

        // These belong to the single monster, so they are what can differ between two of the same
        // species and nature.
        IndividualValueHp = monster.hpUnique;
        IndividualValueAttack = monster.attackUnique;
        IndividualValueDefence = monster.defenseUnique;
        IndividualValueMagicAttack = monster.magicAttackUnique;
        IndividualValueMagicDefence = monster.magicDefenseUnique;
        IndividualValueSpeed = monster.speedUnique;

        var nature = monster.Nature;
        // Pick takes the Japanese text first and the English one second, as MissionGroupContext
        // does with nameJP and nameEN, so nameTag serves as the English name.
        Nature = PlayerLanguage.Pick(nature.name, nature.nameTag);
        // Each call makes new factor contexts and does not update the old ones, so whoever holds
        // on to one from an earlier call keeps the earlier monster's factor.
        CharacterMagnificationValueHp = new(nature.hp);
        CharacterMagnificationValueAttack = new(nature.attack);
        CharacterMagnificationValueDefence = new(nature.defense);
        CharacterMagnificationValueMagicAttack = new(nature.magicAttack);
        CharacterMagnificationValueMagicDefence = new(nature.magicDefense);
        CharacterMagnificationValueSpeed = new(nature.speed);
    }
}
