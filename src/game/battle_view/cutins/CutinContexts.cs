namespace Quillmoor.Screens;

/// <summary>The kinds of waves that a cut-in announces.</summary>
public enum WaveType { Normal = 1, Rare, Boss }

/// <summary>The band that announces a wave, or the enemy's party skill.</summary>
public sealed partial class IngameWaveCutinContext : Context
{
    [PropertyName] public partial string CutinMessage { get; set; } = "";
    [PropertyName] public partial string PartySkillHeader { get; set; } = "";
    [PropertyName] public partial WaveType CurrentWaveType { get; set; } = WaveType.Normal;
    [PropertyName] public partial string BossAssetPath { get; set; } = "";
}

/// <summary>A message across the field: on a band, or as bare words.</summary>
public sealed partial class IngameSystemCutinContext : Context
{
    public enum CutinType { Filled, Ghost }

    [PropertyName] public partial string CutinMessage { get; set; } = "";
    [PropertyName] public partial CutinType CurrentCutinType { get; set; }
}

/// <summary>A monster sweeps in before its skill.</summary>
public sealed partial class SkillCutinContext : Context
{
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string SkillName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial bool IsPlayer { get; set; }

    /// <summary>It is about to heal or strengthen, and harms nobody.</summary>
    [PropertyName] public partial bool IsKind { get; set; }

    /// <summary>The few monsters that come on a band of their own.</summary>
    [PropertyName] public partial bool IsSpecial { get; set; }

    [ViewEvent] public partial void Play(Action done);
}
