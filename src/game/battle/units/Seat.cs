namespace Quillmoor.Battle;

public enum BattleSide { Player, Enemy }

/// <summary>Where a unit belongs: its side, the number of its party or wave, and its slot in the formation.</summary>
public readonly record struct Seat(BattleSide Side, int PartyNumber, int FormationIndex)
{
    const int IdsPerSide = 100;
    const int IdsPerParty = 10;

    public int BattleId => (int)Side * IdsPerSide + PartyNumber * IdsPerParty + FormationIndex;

    public static BattleSide SideOf(int battleId) => battleId < IdsPerSide ? BattleSide.Player : BattleSide.Enemy;
}
