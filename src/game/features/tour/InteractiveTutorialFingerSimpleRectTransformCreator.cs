namespace Quillmoor.Screens;

/// <summary>Where the tour's finger stands. It points at the hole, unless a step names one of the smaller spots here.</summary>
public static class InteractiveTutorialFingerSimpleRectTransformCreator
{
    const float Length = 92, FromTheRight = 60, WidthOfList = 400, LeastRoomBelow = 130;

    /// <summary>How far it reaches over the free end of a button, and, as a share of the height, over a picture that has its name below.</summary>
    const float OverEnd = 72, OverPicture = 0.27f;

    /// <summary>It bobs, and would cover what is lower than this: the word of a label, or the ring of a skill.</summary>
    const float LeastHeight = 44;

    public static readonly TourSpot
        ExpGauge = TourSpot.Of<GlobalHeaderContext>("ExpGauge"),
        EnergyGauge = TourSpot.Of<GlobalHeaderContext>("StaminaGauge"),
        QuestPartyFront = TourSpot.Of<QuestPartySelectContext>("FrontRow"),
        IngameSkillTurn = TourSpot.Of<MonsterViewContext>("Charge", unit => unit.BattleId == BattleTour.PupilId),
        MissionTab = TourSpot.Of<MissionSceneContext>("Main", FingerWay.FromAbove),
        MissionClaim = TourSpot.Of<MissionSceneContext>("Claim");

    /// <summary>
    /// The line from its tip to its end. Wherever it points, it hides no words, neither those of the spot nor those beside it.
    /// Under one of a list it keeps to the right, for the next one has its name on the left.
    /// </summary>
    public static (Rect Room, bool IsFromBelow) PointingAt(Rect spot, FingerWay way)
    {
        if (spot.Bottom + LeastRoomBelow > Canvas.Current.SafeArea.Bottom) way = FingerWay.FromAbove;
        float x = way == FingerWay.OnFreeEnd || spot.Width > WidthOfList ? spot.Right - FromTheRight : spot.Center.X;
        // Labels and tabs have a word in their middle.
        bool isWide = spot.Width > 1.5f * spot.Height;
        float tip = way switch
        {
            FingerWay.FromBelow => Math.Max(spot.Bottom, spot.Top + LeastHeight),
            FingerWay.FromAbove => isWide ? spot.Top : spot.Top + OverPicture * spot.Height,
            FingerWay.OnFreeEnd => spot.Bottom - OverEnd,
        };
        return way == FingerWay.FromAbove ? (new Rect(x, tip - Length, 1, Length), false) : (new Rect(x, tip, 1, Length), true);
    }
}
