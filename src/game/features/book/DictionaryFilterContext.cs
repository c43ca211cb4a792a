namespace Quillmoor.Screens;

/// <summary>The book's filter, which asks nothing that only an owned monster has.</summary>
public sealed partial class DictionaryFilterContext : MonsterFilterContext
{
    protected override MonsterFilter Unfiltered => new DictionaryFilterInfo();

    // Here both may be on.
    [EventMethod] void SelectPhysical() => AttackType ^= AttackTypeFlag.Physical;
    [EventMethod] void SelectMagic() => AttackType ^= AttackTypeFlag.Magic;
}

/// <summary>What the player has decided on in the book's filter.</summary>
public sealed record DictionaryFilterInfo : MonsterFilter;
