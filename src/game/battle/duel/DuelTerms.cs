namespace Quillmoor.Battle;

/// <summary>What an event adds to the rules of a duel. A ranked match adds nothing.</summary>
public sealed record DuelTerms
{
    /// <summary>The charge with which every skill of both sides begins.</summary>
    public int PrimaryCt { get; init; }

    /// <summary>Cast in the first team turn, after the passive skills; 0 for none.</summary>
    public int PartySkillId { get; init; }

    /// <summary>A unit's share of the buff that the player's party gets as a bout begins, as a fraction.</summary>
    public Func<BattleCharacter, float>? SpecialBuffOf { get; init; }
}
