namespace Quillmoor.Screens;

/// <summary>What a unit can be made to do by itself. All from <see cref="Shock"/> on are ailments.</summary>
public enum ActionTrigger
{
    Wait, Attack, Damage, Die, Buff, Debuff, Shock, Paralysis, Stun, Silence, Stone, Freeze, Death, Bleed, Burn, Poison, Blind,
}

/// <summary>Plays single actions on one unit, without a battle or a timeline behind them.</summary>
[UnusedByGame]
public sealed class MonsterViewController(MonsterViewContext context)
{
    public void PlayAction(ActionTrigger trigger)
    {
        if (!Enum.IsDefined(trigger)) return;
        EmitAddEffect(trigger);

        // A view hears only of changes, and the same action may come twice.
        context.AnimatorTrigger = "";
        context.AnimatorTrigger = trigger >= ActionTrigger.Shock ? "Abnormality" : trigger.ToString();
    }

    public void PlayDamage(int value, ActionTrigger trigger)
    {
        context.DamageValue = value;
        PlayAction(trigger);
    }

    public void EmitAddEffect(ActionTrigger trigger)
    {
        if (context.EffectAnchor is { } anchor) VisualEffectManager.Instance.GetCache(EffectOf(trigger))?.PlayOn(anchor);
    }

    static string EffectOf(ActionTrigger trigger) => trigger switch
    {
        ActionTrigger.Damage => "VFXHit",
        ActionTrigger.Buff => "VFXBuff",
        ActionTrigger.Shock => "VFXElectricshockExecute",
        _ => "",
    };
}
