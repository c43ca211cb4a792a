namespace Quillmoor.Screens;

/// <summary>A row of a ranking of ranked matches or of the arena. Its button goes round the player's three types of party.</summary>
public sealed class PvpMainMenuRankingContentContext : RankingRowContext
{
    readonly VersusParties types;
    readonly RankingPartyModel[] partyList;
    MonsterPartyType partyType;

    /// <summary>Ranked by rate, which stands beside its crown.</summary>
    public PvpMainMenuRankingContentContext(RankingModel entry, VersusParties types) : this(entry, types, entry.partyList) =>
        ScoreIcon = $"crowns/{entry.color}";

    /// <summary>Ranked by a week's wins.</summary>
    public PvpMainMenuRankingContentContext(WeeklyRankingModel entry) : this(entry, VersusParties.Pvp, entry.partyList) =>
        ScoreIcon = "toys/sword";

    PvpMainMenuRankingContentContext(IRankingEntry entry, VersusParties types, RankingPartyModel[] partyList) : base(entry)
    {
        this.types = types;
        this.partyList = partyList;
        SelectPartyChange = () => UpdateRankingParty(types.After(partyType));
        UpdateRankingParty(types.Attack1);
    }

    public override void KeepParty(RankingRowContext earlier)
    {
        if (earlier is PvpMainMenuRankingContentContext row) UpdateRankingParty(row.partyType);
    }

    void UpdateRankingParty(MonsterPartyType type)
    {
        partyType = type;
        PartyChangeButtonText = types.NameOf(type);
        int[] species = Array.Find(partyList, party => party.partyType == type)?.partyMonsterIdList ?? [];
        ShowMonsters(Enumerable.Range(0, types.PartiesOfAType * PartyLineup.MonsterNumber).Select(species.ElementAtOrDefault));
    }
}
