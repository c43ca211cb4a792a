namespace Quillmoor.Screens;

/// <summary>A row about somebody whom the player has fought or may fight, with the faces of their monsters.</summary>
public abstract partial class OpponentRowContext : Context
{
    protected OpponentRowContext(string name, int rate, int crownColor, IEnumerable<int> monsterIds)
    {
        UserName = name;
        Rate = rate;
        CrownColor = crownColor;
        Monsters.AddRange(PvpMainMenuRankingMonsterIconContext.Strip(monsterIds));
        HasOneParty = Monsters.Count <= PartyLineup.MonsterNumber;
    }

    [PropertyName] public partial string UserName { get; set; }
    [PropertyName] public partial int Rate { get; set; }

    /// <summary>A <see cref="CrownColorType"/>.</summary>
    [PropertyName] public partial int CrownColor { get; set; }
    [PropertyName] public partial Collection<PvpMainMenuRankingMonsterIconContext> Monsters { get; }
    [PropertyName] public partial bool HasOneParty { get; set; }
}
