/*
 * Gives each bound property a sample value for the current step. The base class calls Fill once
 * during construction and again at each press, after it has set Rate, which the radar data uses.
 * Most values come from OneOf, which wraps round its choices, so lists of different lengths drift
 * apart as the steps go on.
 */
namespace Quillmoor.Screens;

/// <summary>One value of each kind that binders and converters show.</summary>
public sealed partial class GalleryValuesContext : GallerySteppingContext
{
    [PropertyName] public partial int Number { get; set; }
    [PropertyName] public partial string Typed { get; set; }
    [PropertyName] public partial float Ability { get; set; }
    [PropertyName] public partial Color Color { get; set; }
    [PropertyName] public partial DateTime Date { get; set; }
    [PropertyName] public partial TimeSpan Span { get; set; }
    [PropertyName] public partial ulong EndTicks { get; set; }
    [PropertyName] public partial RadarData? Series { get; set; }
    [PropertyName] public partial ElementType Element { get; set; }
    [PropertyName] public partial SkillTypeIconType SkillType { get; set; }
    [PropertyName] public partial PassiveEffectType Passive { get; set; }
    [PropertyName] public partial string Header { get; set; }

    [PropertyName] public partial DungeonType DungeonType { get; set; }
    [PropertyName] public partial UserMissionStatus MissionStatus { get; set; }
    [PropertyName] public partial MissionType MissionType { get; set; }
    [PropertyName] public partial NotificationType NotificationType { get; set; }
    [PropertyName] public partial PartyNumber PartyNumber { get; set; }
    [PropertyName] public partial PickUpContentType PickUpContentType { get; set; }
    [PropertyName] public partial PvpPartyNumber PvpPartyNumber { get; set; }
    [PropertyName] public partial MonsterPartyType PvpPartyType { get; set; }
    [PropertyName] public partial QuestType QuestType { get; set; }
    [PropertyName] public partial ReceiveType ReceiveType { get; set; }
    [PropertyName] public partial ResultContentType ResultContentType { get; set; }
    [PropertyName] public partial SortType SortType { get; set; }

    protected override void Fill()
    {
        // With four choices, step 5 gives 5 % 4 = 1 and so the second, which is 1.
        Number = OneOf(3, 1, 2, 5);
        Typed = OneOf("Koeda", "Umipo");
        Ability = OneOf(1.5f, 0.5f, 3);
        Header = OneOf("quest", "gacha");
        // The date does not wrap but moves one day further from now with each step.
        Date = Time.UtcNow.AddDays(Step);
        // These come to 1:02:03 and 1:30, so one span has hours and the other only minutes and
        // seconds.
        Span = TimeSpan.FromSeconds(OneOf(3723, 90));
        // Built on the Span set just above, so the order matters: the end lies that far after the
        // current UTC time.
        EndTicks = (ulong)(Time.UtcNow + Span).Ticks;
        // Two values follow Rate and one runs against it: rates of 0.7, 1 and 0.4 give 0.5, 0.2
        // and 0.8 there.
        Series = new RadarData(1, Rate, 0.8f, 1.2f - Rate, 0.6f, Rate);
        // Stays within 1 to 5 and so never yields the value 0; step 7 gives 3.
        Element = (ElementType)(1 + Step % 5);
        SkillType = OneOf<SkillTypeIconType>();
        Color = Theme.Current.Colors[OneOf("berry", "dew")];
        Passive = OneOf(PassiveEffectType.Poison, PassiveEffectType.Stun);
        FillChoices();
    }

    /// <summary>
    /// Each enum is walked through all its values in the order of Enum.GetValues, so a value added
    /// later appears without a change here. One with three values is back at its second at step 4.
    /// </summary>
    void FillChoices()
    {
        DungeonType = OneOf<DungeonType>();
        MissionStatus = OneOf<UserMissionStatus>();
        MissionType = OneOf<MissionType>();
        NotificationType = OneOf<NotificationType>();
        PartyNumber = OneOf<PartyNumber>();
        PickUpContentType = OneOf<PickUpContentType>();
        PvpPartyNumber = OneOf<PvpPartyNumber>();
        PvpPartyType = OneOf<MonsterPartyType>();
        QuestType = OneOf<QuestType>();
        ReceiveType = OneOf<ReceiveType>();
        ResultContentType = OneOf<ResultContentType>();
        SortType = OneOf<SortType>();
    }
}
