namespace Quillmoor.Screens;

/// <summary>One player in any ranking: place, name and score, beside their leader or their party.</summary>
public partial class RankingRowContext : RankingPlaceContext
{
    [EventMethod] public Action? SelectPartyChange;

    public RankingRowContext(IRankingEntry entry) : base(entry.Place, entry.Score)
    {
        IsOwn = entry.IsOwn;
        UserName = IsOwn ? $"{entry.Name}  ({Texts.Get(RankingTexts.OwnMark)})" : entry.Name;
    }

    [PropertyName] public partial string UserName { get; set; }
    [PropertyName] public partial bool IsOwn { get; set; }

    /// <summary>The picture that says what the score counts, with its folder.</summary>
    [PropertyName] public partial string ScoreIcon { get; set; } = "toys/trophy";

    /// <summary>A few words on a chip behind the score.</summary>
    [PropertyName] public partial string Remark { get; set; } = "";

    [PropertyName] public partial bool IsSetLeader { get; set; }
    [PropertyName] public partial string LeaderMonsterIcon { get; set; } = "";
    [PropertyName] public partial Collection<PvpMainMenuRankingMonsterIconContext> Monsters { get; }

    /// <summary>Whether the faces are of three parties, and so need a line of their own.</summary>
    [PropertyName] public partial bool HasThreeParties { get; set; }

    /// <summary>Names the party on show. Empty for a player who has only one, and then there is no button.</summary>
    [PropertyName] public partial string PartyChangeButtonText { get; set; } = "";

    /// <summary>Shows the type of party that the reader has chosen in the player's earlier row.</summary>
    public virtual void KeepParty(RankingRowContext earlier)
    {
    }

    /// <param name="monsterId">The species; 0 for none.</param>
    public void ShowLeader(int monsterId)
    {
        LeaderMonsterIcon = Caches.Master.GetMonster(monsterId)?.iconAssetName ?? "";
        IsSetLeader = LeaderMonsterIcon != "";
    }

    /// <param name="monsterIds">The species in the order of their places; 0 for an empty one.</param>
    public void ShowMonsters(IEnumerable<int> monsterIds)
    {
        Monsters.Refill(PvpMainMenuRankingMonsterIconContext.Strip(monsterIds));
        HasThreeParties = Monsters.Count > PartyLineup.MonsterNumber;
    }
}
