/*
 * Plays the skill-level tries as a coroutine: it fills the page and its counts, lets a timed
 * cut-in pass, then reveals the outcome and gives the caption its sound.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The tries at a skill level: a cut-in keeps the player guessing, then a caption tells how they have gone.</summary>
sealed class MonsterBoxStateSkillResult(MonsterBoxStateManager owner) : GrowResultState(owner)
{
    const float CutInSeconds = 2;

    protected override MonsterBoxStateType? Next => null;

    protected override IEnumerator Process(MonsterGrowPerformanceContext stage)
    {
        var page = ShowResult(new MonsterGrowSkillResultContext(Before, After));
        int offered = MonsterBox.SkillLevelTotalTimes, made = MonsterBox.GetSkillLevelSuccess().Length;
        // Must come before Reveal, which swaps the offered count for the tries made and reads the
        // spared count.
        page.CountTries(offered, made, MonsterBox.SparedCount, MonsterBox.GetIsAlreadyLevelMax());
        var caption = Show(new MonsterGrowSkillResultTextContext());

        stage.IsGlad = false;
        SoundManager.Instance.PlaySE(SEType.WaveStart);
        var cutIn = Show(new MonsterSkillGrowCutInContext { ElementType = page.ElementType, TotalTimes = MonsterBox.SkillLevelTotalTimes });
        // Real time, so a changed time scale does not stretch the two seconds.
        yield return new WaitForSecondsRealtime(CutInSeconds);
        cutIn.Close();

        // Sets IsSkillLevelUp, which the good news below depends on.
        page.Reveal();
        caption.Play(page.SuccessTimes);
        if (page.IsSkillLevelUp) stage.TakeGoodNews();
        page.IsResult = true;
    }
}
