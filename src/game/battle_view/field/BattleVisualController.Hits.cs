namespace Quillmoor.Screens;

// The running total of a unit's health changes at once, in the order of the hits; what the plate shows follows after the delay.
public sealed partial class BattleVisualController
{
    const int NoOwner = -1;

    public void TakeTargetEffectResult(
        string performanceId, EffectTargetResult targetResult, float performanceDelay, int ownerBattleId,
        TakeEffectType takeEffectType, float moveDuration)
    {
        if (Context.GetMonsterView(targetResult.TargetBattleId) is not { } target) return;
        switch (targetResult.ResultType)
        {
            case EffectResultType.Damage or EffectResultType.Substitute or EffectResultType.PierceDamage
                or EffectResultType.HealReverseDamage or EffectResultType.Reflection:
                TakeDamage(target, targetResult.Value, performanceDelay);
                break;
            case EffectResultType.Heal:
                TakeHeal(target, targetResult.Value, performanceDelay);
                break;
            case EffectResultType.Revive:
                TakeRevive(target, targetResult.Value, performanceDelay);
                break;
        }
    }

    /// <summary>For what has no timeline to time it. A result that needs no showing is passed over.</summary>
    public void TakeAtOnce(string performanceId, EffectTargetResult targetResult)
    {
        if (targetResult.NeedTakeTargetEffect) TakeTargetEffectResult(performanceId, targetResult, 0, NoOwner, TakeEffectType.Fix, 0);
    }

    void TakeDamage(MonsterView target, int damage, float delay)
    {
        var status = target.Context.StatusContext;
        if (status.IsDead) return;
        if (!target.IsChallengeBoss) status.CurrentHealthCache = Math.Max(0, status.CurrentHealthCache - damage);
        ShowHealthAfter(delay, target, () =>
        {
            if (status.IsDead) target.AnimateDie();
            else target.AnimateDamage();
        });
    }

    void TakeHeal(MonsterView target, int healing, float delay)
    {
        target.Context.StatusContext.CurrentHealthCache += healing;
        ShowHealthAfter(delay, target, () => { });
    }

    void TakeRevive(MonsterView target, int health, float delay)
    {
        var status = target.Context.StatusContext;
        status.CurrentHealthCache = Math.Min(status.MaxHealth, status.CurrentHealthCache + health);
        ShowHealthAfter(delay, target, target.AnimateRevive);
    }

    static void ShowHealthAfter(float realSeconds, MonsterView target, Action show)
    {
        if (realSeconds > 0) Tween.DelayedCall(target.Object, realSeconds, Show).Unscaled();
        else Show();

        void Show()
        {
            var status = target.Context.StatusContext;
            if (!target.IsChallengeBoss) status.CurrentHealth = status.CurrentHealthCache;
            show();
        }
    }
}
