/*
 * Works out how far the player is between the step last reached and the next one, and writes it as
 * a gauge, a count and a text. Of is the way in: it refuses a gacha without a next step, so the
 * private constructor can rely on having one. Of then adds which other gachas share the same
 * steps, found by their common gachaStepupId.
 */
namespace Quillmoor.Screens;

/// <summary>All steps of a step-up gacha on one gauge, of which each takes an equal share.</summary>
public sealed partial class GachaStepsContext : Context
{
    /// <summary>
    /// With steps at 10, 20 and 50 draws, 30 done and 20 the step reached, DrawsLeft is 20 and the
    /// rate text "30/50".
    /// </summary>
    GachaStepsContext(StepUpModel stepUp, StepUpCountModel next)
    {
        var steps = stepUp.Steps;
        int done = stepUp.userCount;
        int previous = stepUp.Reached?.stepupCount ?? 0;
        DrawsLeft = next.stepupCount - done;
        NextText = Texts.Format("GACHA_NEXT", DrawsLeft);
        NextPickUpText = next.GetDescription();
        StepRateText = $"{done}/{next.stepupCount}";
        // Whole shares for the steps before the next, plus the part of its own share that is done:
        // for steps at 10, 20 and 50 with 30 done, (2 + 10/30) / 3, about 0.78. The cast keeps the
        // fraction, which integer division would drop. The next step must lie above the previous
        // one, or the divisor is zero.
        StepUpGaugeRate = (steps.IndexOf(next) + (float)(done - previous) / (next.stepupCount - previous)) / steps.Count;
        Steps.AddRange(steps.Select(step => new GachaStepContentContext
        {
            GachaStep = Texts.Format("GACHA_STEP", step.stepupCount),
            IsComplete = step.stepupCount <= done,
        }));
    }

    public int DrawsLeft { get; }

    [PropertyName] public partial Collection<GachaStepContentContext> Steps { get; }
    [PropertyName] public partial float StepUpGaugeRate { get; set; }
    [PropertyName] public partial string StepRateText { get; set; }
    [PropertyName] public partial string NextText { get; set; }
    [PropertyName] public partial string NextPickUpText { get; set; }

    /// <summary>Draws of another gacha count for these steps too.</summary>
    [PropertyName] public partial bool IsShowSharedStepUpGaugeText { get; set; }

    /// <summary>Names those others.</summary>
    [PropertyName] public partial string SharedText { get; set; } = "";

    /// <summary>Null if there is no step left to reach.</summary>
    public static GachaStepsContext? Of(GachaModel gacha)
    {
        if (gacha.stepup is not { maxCount: > 0, Next: { } next } stepUp) return null;
        // The test for an id above 0 keeps gachas that have no shared steps, and so the same id of
        // 0, from being taken for partners.
        var others = Caches.Master.Gachas.FindAll(
            other => gacha.gachaStepupId > 0 && other.id != gacha.id && other.gachaStepupId == gacha.gachaStepupId);
        // SharedText is filled even when there are no others, so whoever shows it must go by the
        // flag.
        return new(stepUp, next)
        {
            IsShowSharedStepUpGaugeText = others.Count > 0,
            SharedText = Texts.Format("GACHA_SHARED_STEPS", string.Join(Texts.Get("LIST_SEPARATOR"), others.Select(other => other.Title))),
        };
    }
}

/// <summary>The mark of one step on the gauge.</summary>
public sealed partial class GachaStepContentContext : Context
{
    [PropertyName] public partial string GachaStep { get; set; } = "";
    [PropertyName] public partial bool IsComplete { get; set; }
}
