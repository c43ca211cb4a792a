namespace Quillmoor.Screens;

/// <summary>Where the tour's finger stands. It points at the hole, unless a step names one of the smaller spots here.</summary>
public static class InteractiveTutorialFingerSimpleRectTransformCreator
{
    const float Length = 130, FromTheRight = 60;

    public static readonly TourSpot
        QuestPartyFront = TourSpot.Of<QuestPartySelectContext>("FrontRow"),
        IngameSkillTurn = TourSpot.Of<MonsterViewContext>("Charge", unit => unit.BattleId == BattleTour.PupilId),
        MissionClaim = TourSpot.Of<MissionSceneContext>("Claim");

    /// <summary>
    /// The line from its tip to its end: it comes from below, unless the screen ends there. It only taps at the edge, for there are words
    /// inside. Under a wide spot it keeps to the right, for the next one of a list has its name on the left.
    /// </summary>
    public static (Rect Room, bool IsFromBelow) PointingAt(Rect spot)
    {
        bool fitsBelow = spot.Bottom + Length <= Canvas.Current.SafeArea.Bottom;
        float tip = Math.Max(spot.Center.X, spot.Right - FromTheRight);
        return (new Rect(tip, fitsBelow ? spot.Bottom : spot.Top - Length, 1, Length), fitsBelow);
    }
}
