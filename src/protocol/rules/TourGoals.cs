namespace Quillmoor.Protocol;

/// <summary>Where the first-play tour leads: to a mission that the first quest achieves, and to a gacha that its reward pays for.</summary>
public static class TourGoals
{
    public const int MissionId = 65;
    public const int GachaId = 10000;
}
