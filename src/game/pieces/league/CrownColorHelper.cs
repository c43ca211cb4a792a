namespace Quillmoor.Screens;

/// <summary>The crowns from the lowest rate to the highest. Each is a picture of the folder crowns, under its number.</summary>
public enum CrownColorType { White = 1, Blue, Red, Bronze, Silver, Gold }

/// <summary>Finds the crown for a rate that the server has sent without one.</summary>
public static class CrownColorHelper
{
    public static CrownColorType ConvertRateToCrownColor(int rate) =>
        (CrownColorType?)Caches.Pvp.GetPvpBattleRank().Find(band => band.minRate <= rate && rate <= band.maxRate)?.color
        ?? CrownColorType.White;
}
