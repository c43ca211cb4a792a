namespace Quillmoor.Screens;

// The running total of a unit's health changes at once, in the order of the hits; what the plate shows follows after the delay.
public sealed partial class BattleVisualController
{
    const int NoOwner = -1;
    const float SpeedOfTheTimelines = 2;

    /// <summary>Small enough to burst between two who stand behind.</summary>
    const float SizeOfAMiss = 0.75f;

    /// <summary>How far below the number anchor a sign may stand. Any further down, the log's sheet would cut it.</summary>
    const float RoomAboveLog = 316;

    static readonly Vector2 BelowPlate = new(0, -64);

    public void TakeTargetEffectResult(
        string performanceId, EffectTargetResult targetResult, float performanceDelay, int ownerBattleId,
        TakeEffectType takeEffectType, float moveDuration)
    {
        if (Context.GetMonsterView(targetResult.TargetBattleId) is not { } target) return;
        var owner = Context.GetMonsterView(ownerBattleId);
        bool isFixed = takeEffectType == TakeEffectType.Fix;
        bool isMiss = targetResult.ResultType == EffectResultType.Miss;
        bool isAside = LandsAside(performanceId, targetResult);
        bool isThrown = owner is not null && !isFixed && (isAside || IsThrown(targetResult, owner, target));
        bool isFromRight = owner?.Context.IsOpponent ?? !target.Context.IsOpponent;

        // A thrown blow that misses falls short. Any other goes past, for its striker stands before the target.
        bool isOnTheRight = isThrown ? isFromRight : !isFromRight;
        var place = isAside ? target.Beside(isOnTheRight) : target.Cheek;
        if (owner is not null && isThrown)
        {
            Throw(owner, target, place, moveDuration, () =>
            {
                ShowLook(performanceId, targetResult, target, ownerBattleId, place);
                if (isMiss) ShowMiss(performanceId, targetResult, target, ownerBattleId);
            });
            if (isMiss) return;

            // The timelines' delays fit the speed of quests. In a slower battle the number must not come before the ball.
            if (Time.Scale < SpeedOfTheTimelines) performanceDelay *= SpeedOfTheTimelines;
        }
        else if (owner is not null || isFixed)
        {
            ShowLook(performanceId, targetResult, target, ownerBattleId, place);
        }

        if (isMiss) ShowMiss(performanceId, targetResult, target, ownerBattleId);
        else TakeValue(targetResult, target, performanceDelay);
    }

    /// <summary>For what has no timeline to time it. A result that needs no showing is passed over.</summary>
    public void TakeAtOnce(string performanceId, EffectTargetResult targetResult)
    {
        if (targetResult.NeedTakeTargetEffect) TakeTargetEffectResult(performanceId, targetResult, 0, NoOwner, TakeEffectType.Fix, 0);
    }

    /// <summary>What a skill does for its own side, and its star, are not thrown.</summary>
    static bool IsThrown(EffectTargetResult result, MonsterView owner, MonsterView target) =>
        result.IsDamage || owner.Context.IsOpponent != target.Context.IsOpponent;

    bool IsOnOwnSide(MonsterView target, int ownerBattleId) =>
        Context.GetMonsterViewContext(ownerBattleId)?.IsOpponent == target.Context.IsOpponent;

    /// <summary>Of a blow that misses. What is resisted has arrived.</summary>
    static bool LandsAside(string performanceId, EffectTargetResult result) =>
        EffectResult.IsBlow(performanceId) && result is { ResultType: EffectResultType.Miss, Ward: null };

    static string DamageNumber(int damage) => damage switch { < 10 => "VFXSmallDamage", < 100 => "VFXMidiumDamage", _ => "VFXLargeDamage" };

    void ShowLook(string name, EffectTargetResult result, MonsterView target, int ownerBattleId, Vector2 place)
    {
        if (target.IsDestroyed || (ownerBattleId == NoOwner && IsShowing(name, target))) return;
        if (VisualEffectManager.Instance.GetCache(name) is not { } look) return;
        look.Model.ElementType = ElementOf(ownerBattleId);
        (look as VisualEffectElementStar)?.ElementType = (ElementType)result.Value;
        (look as VisualEffectSprite)?.Sprite = starIcon;
        look.Model.IsOnOpponent = target.Context.IsOpponent;
        look.PlayOn(EffectResult.IsBlow(name) ? holder.FrontAnchor : target.Node("Center"));
        if (!EffectResult.IsBlow(name)) return;
        look.Object.WorldPosition = place;
        look.Object.Scale = new Vector2(LandsAside(name, result) ? SizeOfAMiss : target.BlowSize);
    }

    /// <summary>States that come together share a sign. Their icons tell them apart.</summary>
    static bool IsShowing(string name, MonsterView target) =>
        target.Node("Center").Children.Any(sign => sign.IsActive && sign.Name == name);

    /// <summary>A ball of the owner's element flies over in an arc.</summary>
    void Throw(MonsterView owner, MonsterView target, Vector2 place, float seconds, Action landed)
    {
        if (VisualEffectManager.Instance.GetCache("VFXMissile") is { } missile)
        {
            missile.Model.ElementType = ElementOf(owner.Context.BattleId);
            missile.PlayOn(holder.NumberAnchor);
            missile.Object.WorldPosition = owner.Node("Center").WorldPosition;
            missile.Object.TweenWorldPosition(place, seconds).Eased(Ease.InSine).OnComplete(missile.Release);
            missile.Object.Jump(power: 70, jumps: 1, seconds);
        }

        Tween.DelayedCall(target.Object, seconds, landed);
    }

    VisualEffectBase? ShowNumber(string name, int value, MonsterView target) => ShowNumber(name, value, target.TakeNumberPlace());

    VisualEffectBase? ShowNumber(string name, int value, Vector2 place)
    {
        if (VisualEffectManager.Instance.GetCache(name) is not { } number) return null;
        number.Model.Value = value;
        number.PlayOn(holder.NumberAnchor);
        number.Object.WorldPosition = place;
        return number;
    }

    ElementType ElementOf(int battleId) => battle.GetCharacter(battleId)?.MonsterModel.elementType ?? ElementType.None;

    void ShowMiss(string performanceId, EffectTargetResult miss, MonsterView target, int ownerBattleId)
    {
        if (miss.Ward is null && EffectResult.IsBlow(performanceId))
        {
            ShowNumber("VFXMiss", 0, target);
            return;
        }

        // What is no blow often fails beside one that lands, and "Miss" would deny the damage. A skill may bring several such effects. In one
        // place, their signs look like one; and where the states are, they leave the damage to be read.
        string sign = miss.Ward is null && IsOnOwnSide(target, ownerBattleId) ? "VFXFailed" : "VFXResisted";
        ShowNumber(sign, 0, BelowPlateOf(target));
    }

    Vector2 BelowPlateOf(MonsterView unit)
    {
        var place = unit.Object.WorldPosition + BelowPlate;
        return place with { Y = Math.Max(place.Y, holder.NumberAnchor.WorldPosition.Y - RoomAboveLog) };
    }

    void TakeValue(EffectTargetResult result, MonsterView target, float delay)
    {
        if (result.IsDamage || result.ResultType == EffectResultType.Reflection) TakeDamage(target, result.Value, delay);
        else if (result.ResultType == EffectResultType.Heal) TakeHeal(target, result.Value, delay);
        else if (result.ResultType == EffectResultType.Revive) TakeRevive(target, result.Value, delay);
    }

    void TakeDamage(MonsterView target, int damage, float delay)
    {
        var status = target.Context.StatusContext;
        if (status.IsDead) return;
        if (!target.IsChallengeBoss) status.CurrentHealthCache = Math.Max(0, status.CurrentHealthCache - damage);
        ShowHealthAfter(delay, target, () =>
        {
            if (ShowNumber(DamageNumber(damage), damage, target) is { } number) target.HurtUntilOver(number);
            if (status.IsDead) target.AnimateDie();
            else target.AnimateDamage();
        });
    }

    void TakeHeal(MonsterView target, int healing, float delay)
    {
        // A unit in full health: among the numbers that matter, "+0" would only be noise.
        if (healing == 0) return;
        target.Context.StatusContext.CurrentHealthCache += healing;
        ShowHealthAfter(delay, target, () => ShowNumber("VFXHeal", healing, target));
    }

    void TakeRevive(MonsterView target, int health, float delay)
    {
        var status = target.Context.StatusContext;
        status.CurrentHealthCache = Math.Min(status.MaxHealth, status.CurrentHealthCache + health);
        ShowHealthAfter(delay, target, () =>
        {
            ShowNumber("VFXHeal", health, target);
            target.AnimateRevive();
        });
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
