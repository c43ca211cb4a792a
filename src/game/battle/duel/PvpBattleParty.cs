namespace Quillmoor.Battle;

public enum PvpBattlePartyState { Preparation, Participated, AllDead }

/// <summary>One party of a side in a duel, on the field or waiting for its turn.</summary>
/// <param name="characters">One for each slot; null for an empty one.</param>
public sealed class PvpBattleParty(int partyNumber, BattleCharacter?[] characters)
{
    public int PartyNumber => partyNumber;
    public IReadOnlyList<BattleCharacter?> Characters => characters;

    /// <summary>The duel marks a party as beaten only when its bout is over; <see cref="IsAllDead"/> knows at once.</summary>
    public PvpBattlePartyState State { get; set; }

    /// <summary>Without the empty slots.</summary>
    public IEnumerable<BattleCharacter> Units => characters.OfType<BattleCharacter>();

    public bool IsAllDead() => Units.All(unit => unit.IsDead);

    public BattleCharacter? GetCharacter(int battleId) => Units.FirstOrDefault(unit => unit.BattleId == battleId);

    public int GetCanUsableSkillCount() => Units.Where(unit => !unit.IsDead).Sum(unit => unit.Skills.Count(skill => skill.CanUsable()));
}
