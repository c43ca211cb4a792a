namespace Quillmoor.Screens;

/// <summary>The finds of a battle, as every result page shows them.</summary>
public sealed partial class FindsContext : Context
{
    const int FindsInARow = 3;

    /// <summary>Eggs first, then items.</summary>
    [PropertyName] public partial Collection<IngameRewardEggMonsterContext> RewardEggMonsters { get; }

    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial bool FitsOneRow { get; set; }
    [PropertyName] public partial bool IsRowFull { get; set; }

    public void Fill(IEnumerable<IngameRewardEggMonsterContext> finds)
    {
        RewardEggMonsters.Refill(finds);
        IsEmpty = RewardEggMonsters.Count == 0;
        FitsOneRow = RewardEggMonsters.Count <= FindsInARow;
        IsRowFull = RewardEggMonsters.Count >= FindsInARow;
    }

    [EventMethod]
    void RevealAll()
    {
        foreach (var cell in RewardEggMonsters) cell.IsAfterHatched = true;
    }
}
