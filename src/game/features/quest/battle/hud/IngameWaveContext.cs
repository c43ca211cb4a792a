namespace Quillmoor.Screens;

/// <summary>The battle screen of a quest, which may ask before a skill is used.</summary>
public partial class IngameWaveContext : WaveHudContext
{
    [PropertyName] public partial IngameSkillConfirmContext SkillConfirm { get; set; } = new();
    [PropertyName] public partial bool IsShowSkillConfirm { get; set; }
}

/// <summary>The question whether a unit shall use its skill.</summary>
public sealed partial class IngameSkillConfirmContext : Context
{
    public Action<bool>? Answered;

    [PropertyName] public partial string IconAssetName { get; set; } = "";
    [PropertyName] public partial string MonsterName { get; set; } = "";
    [PropertyName] public partial string SkillName { get; set; } = "";
    [PropertyName] public partial string SkillDescription { get; set; } = "";
    [PropertyName] public partial int Recast { get; set; }

    /// <summary>The same unit has just been told to save its other skill.</summary>
    [PropertyName] public partial bool IsAnother { get; set; }

    /// <summary>Whom it will most likely reach.</summary>
    [PropertyName] public partial string Aim { get; set; } = "";

    /// <summary>
    /// Whether its element suits them, and what is on the side that it is meant for, icons and names: the log, which tells that too, lies under
    /// the question.
    /// </summary>
    [PropertyName] public partial string States { get; set; } = "";

    [EventMethod("SelectYes")] void OnSelectYes() => Answered.SafeInvoke(true);
    [EventMethod("SelectNo")] void OnSelectNo() => Answered.SafeInvoke(false);
}
