namespace Quillmoor.Screens;

/// <summary>The finds of a battle, as every result page shows them.</summary>
public sealed partial class FindsContext : Context
{
    const int FindsInARow = 3;
    const float RevealSeconds = 0.5f;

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

    /// <summary>Opens the finds one by one. One that is open already takes its time all the same.</summary>
    public IEnumerator Reveal()
    {
        foreach (var cell in RewardEggMonsters)
        {
            yield return new WaitForSecondsRealtime(RevealSeconds);
            cell.IsAfterHatched = true;
        }
    }

    [EventMethod]
    void RevealAll()
    {
        foreach (var cell in RewardEggMonsters) cell.IsAfterHatched = true;
    }
}
