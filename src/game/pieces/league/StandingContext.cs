namespace Quillmoor.Screens;

/// <summary>A page that shows how the player stands in ranked matches or in the arena: crown, rate and place.</summary>
public abstract partial class StandingContext : Context
{
    const int NoMedal = 3;

    [PropertyName] public partial string PLAYER_NAME_TEXT { get; set; } = "";
    [PropertyName] public partial string PLAYER_RATE_TEXT { get; set; } = "";
    [PropertyName] public partial string PLAYER_RANKING_TEXT { get; set; } = "";

    /// <summary>A <see cref="CrownColorType"/>.</summary>
    [PropertyName] public partial int CrownColor { get; set; }

    /// <summary>0 to 2 for the three medals, 3 without one.</summary>
    [PropertyName] public partial int RankingBase { get; set; } = NoMedal;

    public void ShowStanding(LeagueStanding standing)
    {
        int place = standing.rankOrder;
        PLAYER_NAME_TEXT = Caches.User.User.name;
        CrownColor = standing.color;
        PLAYER_RANKING_TEXT = place == 0 ? "-" : $"{place}";
        RankingBase = place is >= 1 and <= NoMedal ? place - 1 : NoMedal;
        ShowRate(standing.rate);
    }

    public virtual void ShowRate(int rate) => PLAYER_RATE_TEXT = $"{rate}";
}
