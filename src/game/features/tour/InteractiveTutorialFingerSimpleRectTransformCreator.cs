namespace Quillmoor.Screens;

/// <summary>Where the tour's finger stands. It points at the hole, unless a step names one of the smaller spots here.</summary>
public static class InteractiveTutorialFingerSimpleRectTransformCreator
{
    const float Length = 130, Depth = 56;

    public static readonly TourSpot
        IngameSkillTurn = TourSpot.Of<MonsterViewContext>("Charge", unit => unit.BattleId == BattleTour.PupilId),
        MissionClaim = TourSpot.Of<MissionSceneContext>("Claim");

    /// <summary>The line from its tip to its end: it comes from below, unless the screen ends there.</summary>
    public static (Rect Room, bool IsFromBelow) PointingAt(Rect spot)
    {
        float depth = Math.Min(Depth, spot.Height / 3);
        bool fitsBelow = spot.Bottom - depth + Length <= Canvas.Current.SafeArea.Bottom;
        return (new Rect(spot.Center.X, fitsBelow ? spot.Bottom - depth : spot.Top + depth - Length, 1, Length), fitsBelow);
    }
}
