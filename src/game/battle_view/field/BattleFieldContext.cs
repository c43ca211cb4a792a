/*
 * Carries a battle's land to its view and gathers the view's scene objects into a
 * BattleVisualHolder, which GetHolder returns complete or, if any place is missing, not at all: it
 * throws.
 */
namespace Quillmoor.Screens;

/// <summary>The land that a battle is fought on, and the places that it offers. Every battle screen has one.</summary>
public sealed partial class BattleFieldContext : Context
{
    [PropertyName] public partial string BackgroundImage { get; set; } = "";
    [PropertyName] public partial string ForegroundImage { get; set; } = "";
    [PropertyName] public partial float FieldPositionBack { get; set; }
    [PropertyName] public partial float FieldPositionFront { get; set; }

    /// <summary>
    /// All ten places share one type and go to the holder by position. Two swapped in GetHolder
    /// would still compile, and units or effects would land on the wrong layer.
    /// </summary>
    [PropertyName] public partial SceneObject? Frame { get; }
    [PropertyName] public partial SceneObject? SelfMonsterAnchor { get; }
    [PropertyName] public partial SceneObject? OpponentMonsterAnchor { get; }
    [PropertyName] public partial SceneObject? MonsterAndBGAnchor { get; }
    [PropertyName] public partial SceneObject? Shade { get; }
    [PropertyName] public partial SceneObject? BackAnchor { get; }
    [PropertyName] public partial SceneObject? SkillStatusAnchor { get; }
    [PropertyName] public partial SceneObject? FrontAnchor { get; }
    [PropertyName] public partial SceneObject? NumberAnchor { get; }
    [PropertyName] public partial SceneObject? CutinAnchor { get; }

    /// <summary>To be asked once the view stands.</summary>
    public BattleVisualHolder GetHolder() => new(
        Given(Frame), Given(SelfMonsterAnchor), Given(OpponentMonsterAnchor), Given(MonsterAndBGAnchor),
        Given(Shade), Given(BackAnchor), Given(SkillStatusAnchor), Given(FrontAnchor), Given(NumberAnchor), Given(CutinAnchor));

    /// <summary>
    /// The first null stops GetHolder, so whoever has a holder from it needs no null checks.
    /// </summary>
    static SceneObject Given(SceneObject? place) => place ?? throw new InvalidOperationException("No view shows this battlefield yet.");
}
