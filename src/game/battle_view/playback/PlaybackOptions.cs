namespace Quillmoor.Screens;

/// <summary>The few points in which the kinds of battles tell their results differently.</summary>
public sealed record PlaybackOptions
{
    public static PlaybackOptions Quest { get; } = new() { TapEndsCutin = true };

    public static PlaybackOptions DamageChallenge { get; } = Quest with { ShowsWholeStartSkill = true };

    /// <summary>Ranked matches and the event arena.</summary>
    public static PlaybackOptions Duel { get; } = new()
    {
        LogsEachResultFirst = true,
        ConfusedAttackHasCutin = true,
        PausesWithoutTargets = true,
        PartyCutinFollowsSpeed = true,
    };

    public bool TapEndsCutin { get; init; }

    /// <summary>A passive skill shows all its effects, not only its star.</summary>
    public bool ShowsWholeStartSkill { get; init; }

    /// <summary>A row enters the log before its result is shown; otherwise the rows of a batch enter together, afterwards.</summary>
    public bool LogsEachResultFirst { get; init; }

    public bool ConfusedAttackHasCutin { get; init; }

    /// <summary>A passive effect that acts gets its pause even if it hits nobody, like a boost or a substitute.</summary>
    public bool PausesWithoutTargets { get; init; }

    /// <summary>The party skill's cut-in lasts in game time, not in real time.</summary>
    public bool PartyCutinFollowsSpeed { get; init; }
}
