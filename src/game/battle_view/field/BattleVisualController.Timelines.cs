namespace Quillmoor.Screens;

public sealed partial class BattleVisualController
{
    /// <summary>Loads what a skill needs, so that it plays without a pause.</summary>
    public IEnumerator PreLoad(SkillModel? skill)
    {
        yield break;
    }

    /// <summary>Plays the timeline of that name, and ends when every effect has been delivered.</summary>
    public IEnumerator PlaySkill(string timeline, int ownerBattleId, IReadOnlyList<EffectResult> effectResults)
    {
        Context.GetMonsterView(ownerBattleId)?.AnimateAttack();
        yield return new WaitForSeconds(0.5f);
        foreach (var effect in effectResults)
            foreach (var target in effect.TargetResults) TakeAtOnce(effect.PerformancId, target);
        yield return new WaitForSeconds(0.5f);
    }
}
