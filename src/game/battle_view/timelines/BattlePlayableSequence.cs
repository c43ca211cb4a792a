namespace Quillmoor.Screens;

/// <summary>Where a unit can be sent.</summary>
public enum MoveLocator { GlobalCenter, Owner, MainTarget, Origin }

public enum UniqueEffectType { MonsterAndBGShake, MoveToCenter, MoveToOriginalPosition }

/// <summary>One playing of a skill, as its timeline's clips see it: the unit that acts, and the results still to be shown.</summary>
public sealed class BattlePlayableSequence(IBattleMediator mediator, MonsterView owner, IReadOnlyList<EffectResult> effectResults)
{
    /// <summary>One effect may strike a unit several times, and the player should be able to count along. Real time.</summary>
    const float SecondsBetweenBlows = 0.11f;

    const float UniqueMoveSeconds = 0.3f;

    /// <summary>Above the middle of the formation: here the counters at the head of the screen end.</summary>
    const float Ceiling = 452;

    /// <summary>A boss reaches behind them as soon as it stands before somebody in the highest place. It may still hop.</summary>
    const float LeastHeadroom = 30;

    int actionIndex;
    bool isAway;

    public MonsterView Owner => owner;

    /// <summary>The owner's element, which colours what the timeline shows on it.</summary>
    public ElementType Element { get; init; }

    /// <summary>How the owner's blows sound.</summary>
    public SEType Blow { get; init; } = SEType.Attack;

    /// <summary>How far the owner can rise, from its place to its target's, before the counters hide its head.</summary>
    public float Headroom =>
        Math.Max(LeastHeadroom, Ceiling - owner.Height - Math.Max(owner.Home.Y, GetLocatorPosition(MoveLocator.MainTarget, null).Y));

    /// <summary>Shows the next result, if one is left.</summary>
    public void TakeEffectResult(float performanceDelay, TakeEffectType takeEffectType, float moveDuration)
    {
        if (actionIndex == effectResults.Count) return;
        var effect = effectResults[actionIndex++];
        List<int> struck = [];
        foreach (var hit in effect.TargetResults.Where(hit => hit.NeedTakeTargetEffect))
        {
            float delay = performanceDelay + SecondsBetweenBlows * struck.Count(id => id == hit.TargetBattleId);
            mediator.TakeTargetEffectResult(effect.PerformancId, hit, delay, owner.Context.BattleId, takeEffectType, moveDuration);
            struck.Add(hit.TargetBattleId);
        }
    }

    /// <summary>Shows what the timeline has not.</summary>
    public void Finish()
    {
        while (actionIndex < effectResults.Count)
            TakeEffectResult(
                TakeEffectManager.DEFAULT_PERFORMANCE_DELAY, TakeEffectManager.DEFAULT_TYPE, TakeEffectManager.DEFAULT_MOVE_DURATION);
    }

    public void TakeVisualEffect(string vfxName, string? locatorName)
    {
        if (VisualEffectManager.Instance.GetCache(vfxName) is not { } effect) return;
        effect.Model.ElementType = Element;
        effect.PlayOn(owner.Node(locatorName));
    }

    /// <summary>
    /// One large effect for each side that the skill reaches: that of its first result there. None for an owner that is over at the other side: it would
    /// blaze at an empty place, or among foes.
    /// </summary>
    public void TakeSpectacles(Blessing blessing)
    {
        var field = mediator.Context;
        var spectacles = effectResults.Select(result => Spectacle.Of(result, owner, Element, blessing, field)).OfType<Spectacle>();

        // Wards do not report whom they have reached.
        if (blessing != Blessing.None) spectacles = spectacles.Append(new Spectacle($"{blessing}", [owner]));
        if (isAway) spectacles = spectacles.Select(spectacle => spectacle.Without(owner)).OfType<Spectacle>();
        foreach (var spectacle in spectacles.DistinctBy(spectacle => spectacle.IsOnOpponent)) spectacle.Show(field.Holder);
    }

    public void Shade(float duration) => mediator.Context.Holder.DarkenLand(duration);

    public void TakeUniqueEffect(UniqueEffectType type)
    {
        if (type == UniqueEffectType.MonsterAndBGShake) return;
        var to = type == UniqueEffectType.MoveToCenter ? MoveLocator.GlobalCenter : MoveLocator.Origin;
        Move(UniqueMoveSeconds, to, null, default, default);
    }

    public void Shake(float duration, float strength, int vibrate) => mediator.Context.Holder.ShakeLand(duration, strength, vibrate);

    /// <param name="offset">From the locator: x towards the other side, y upwards.</param>
    public void Move(float duration, MoveLocator locator, string? locatorOption, Vector2 offset, Ease curve)
    {
        var to = GetLocatorPosition(locator, locatorOption) + offset with { X = owner.Context.IsOpponent ? -offset.X : offset.X };
        isAway = locator != MoveLocator.Origin;
        // On the way home it is itself again.
        if (locator == MoveLocator.Origin && offset == default) owner.Context.IsFierce = false;
        owner.Object.KillTweens(complete: true);
        owner.Object.TweenAnchoredPosition(to, duration).Eased(curve);
    }

    /// <summary>In the numbers of the owner's own side of the field.</summary>
    public Vector2 GetLocatorPosition(MoveLocator locator, string? option) => locator switch
    {
        MoveLocator.Owner => owner.Object.AnchoredPosition + owner.Node(option).WorldPosition - owner.Object.WorldPosition,
        MoveLocator.MainTarget when MainTarget is { } target => Before(target) + SideOf(target) - SideOf(owner),
        MoveLocator.GlobalCenter => new Vector2(-SideOf(owner).X, 0),

        // A blow at nobody goes straight across the field, as if somebody stood there.
        MoveLocator.MainTarget => owner.Home with { X = -2 * SideOf(owner).X - owner.Home.X },
        MoveLocator.Origin => owner.Home,
    };

    /// <summary>
    /// Whom the first blow strikes: once that one has fallen, later effects go to somebody else. Without a blow, the first target of the last effect.
    /// What a skill does for its own side counts only if it strikes no opponent.
    /// </summary>
    MonsterView? MainTarget =>
        effectResults.Where(effect => EffectResult.IsBlow(effect.PerformancId)).Concat(effectResults.Reverse())
            .SelectMany(effect => effect.TargetResults)
            .Select(result => mediator.Context.GetMonsterView(result.TargetBattleId))
            .OfType<MonsterView>()
            .Where(view => view != owner)
            .OrderBy(view => view.Context.IsOpponent == owner.Context.IsOpponent)
            .FirstOrDefault();

    /// <summary>Where a large unit stands, or strikes, the two keep apart.</summary>
    Vector2 Before(MonsterView target)
    {
        float room = target.Overhang + owner.Overhang;
        return target.Home + new Vector2(target.Context.IsOpponent ? -room : room, 0);
    }

    Vector2 SideOf(MonsterView view) => mediator.Context.Holder.FormationAnchor(view.Context.IsOpponent).AnchoredPosition;
}
