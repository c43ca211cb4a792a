namespace Quillmoor.Screens;

/// <summary>A unit on the battlefield. Its plate stays at its place, in a layer above all units, wherever the unit itself goes.</summary>
public sealed class MonsterView : Component
{
    /// <summary>For so many seconds a number is in the way of the next.</summary>
    const float NumberSeconds = 0.9f;

    const float RunSeconds = 0.7f;

    /// <summary>From the top of the head, towards the other side and upwards. None lies on the face.</summary>
    static readonly Vector2[] NumberPlaces = [new(0, -10), new(84, -44), new(0, -104), new(84, -92)];

    readonly SceneObject plate;
    readonly BattleVisualHolder field;
    bool isDown;
    int numbers, wounds;

    MonsterView(MonsterViewContext context, SceneObject plate, BattleVisualHolder field)
    {
        Context = context;
        this.plate = plate;
        this.field = field;
    }

    public MonsterViewContext Context { get; }

    /// <summary>The anchored position of its place in the formation: where its feet stand at rest.</summary>
    public Vector2 Home { get; private set; }

    /// <summary>Where on the screen its middle is when it stands at its place, even while it lunges.</summary>
    public Vector2 CenterAtRest => Node("Center").WorldPosition - Object.WorldPosition + plate.WorldPosition;

    /// <summary>Where on the screen a blow lands: on the side that it comes from, so that the face can be seen to take it.</summary>
    public Vector2 Cheek => Node("Center").WorldPosition + new Vector2(Context.IsOpponent ? -34 : 34, -10) * BlowSize;

    /// <summary>Where a blow lands that misses it: as near to a boss as to anybody, for the party stands close before it.</summary>
    public Vector2 Beside(bool isRight)
    {
        float distance = 31 + 65 * Size;
        return Node("Center").WorldPosition + new Vector2(isRight ? distance : -distance, 10 * Size);
    }

    /// <summary>As a multiple of a usual blow's. One as large as a boss would hide whoever strikes it.</summary>
    public float BlowSize => MathF.Sqrt(Size);

    public bool IsChallengeBoss { get; private set; }

    /// <summary>A boss is on its way to the ground, and all eyes are on it.</summary>
    public bool IsFallingAsBoss => Animator is { IsPlaying: true, Current.Name: BossFall.Motion };

    /// <summary>It has dropped onto the field, and is not yet ready to fight.</summary>
    public bool IsLanding => Animator is { IsPlaying: true, Current.Name: BossLanding.Motion };

    public Animator Animator => Object.GetOrAdd<Animator>();

    /// <summary>As a multiple of a usual figure's.</summary>
    public float Size { get; private set; } = 1;

    public float Height => Object.Size.Y * Size;

    /// <summary>How much further than a usual figure it reaches to either side.</summary>
    public float Overhang => (Size - 1) * Object.Size.X / 2;

    UIMonsterPrefabBinder? Figure => Object.GetInChildren<UIMonsterPrefabBinder>();

    public static MonsterView Create(MonsterViewContext context, BattleVisualHolder field)
    {
        var side = field.FormationAnchor(context.IsOpponent);
        var plate = Views.Load("MonsterPlate", context, field.StatusAnchor).Object;
        var holder = Views.Load(nameof(MonsterView), side);
        var view = holder.Object.Add(new MonsterView(context, plate, field));
        view.SetReversingCondition(isMirrored: !context.IsOpponent);
        context.EffectAnchor = view.Node("Center");
        holder.Bind(context);
        return view;
    }

    /// <summary>A named place on the unit, such as Head, Center or Feet; without one of that name, the unit itself.</summary>
    public SceneObject Node(string? name) => (name is null or "" ? null : Object.FindRecursive(name)) ?? Object;

    /// <summary>The plate goes with it and keeps its size.</summary>
    public void Take(Stand stand)
    {
        Home = stand.Home;
        Size = stand.Scale;
        Object.AnchoredPosition = Home;
        // The figure of a challenge's boss is enlarged already.
        Object.Scale = new Vector2(stand.Scale) / (Figure?.Figure.Object.Scale ?? Vector2.One);
        plate.WorldPosition = Object.WorldPosition;
        Context.StatusContext.HasRoomBelow = stand.HasRoomBelow;
    }

    /// <summary>Turns round and leaves the field for good. The plate fades before the unit has left it behind.</summary>
    public Tween RunOff(Vector2 way)
    {
        FadePlate(RunSeconds / 2);
        Move("trgLeave");
        return Object.TweenAnchoredPosition(Home + way, RunSeconds).Eased(Ease.InCubic);
    }

    /// <summary>For good.</summary>
    public void FadePlate(float seconds) => Tween.Float(plate, 1, 0, seconds, alpha => plate.Alpha = alpha);

    /// <summary>Whoever is announced on a band isn't seen twice: it drops onto the field afterwards, and its plate comes with it.</summary>
    public void SetAnnounced(bool isAnnounced)
    {
        if (Context.IsInCutin == isAnnounced) return;
        Context.IsInCutin = isAnnounced;
        bool isWatched = !isAnnounced && !ResultPlayer.IsSkipping;
        plate.Alpha = isAnnounced || isWatched ? 0 : 1;
        if (!isWatched) return;
        Move(BossLanding.Motion);
        BossLanding.Show(this, field);
        Tween.Float(plate, 0, 1, BossLanding.FallSeconds, alpha => plate.Alpha = alpha).Eased(Ease.InCubic);
    }

    /// <summary>Where on the screen its next number is to stand, clear of those that still show.</summary>
    public Vector2 TakeNumberPlace()
    {
        Tween.DelayedCall(plate, NumberSeconds, () => numbers--);
        var place = NumberPlaces[numbers++ % NumberPlaces.Length];
        return Node("Head").WorldPosition + place with { X = Context.IsOpponent ? -place.X : place.X };
    }

    /// <summary>It looks hurt until the number that says so has faded.</summary>
    public void HurtUntilOver(VisualEffectBase number)
    {
        wounds++;
        Context.IsHurt = true;
        number.WhenOver(() => Context.IsHurt = --wounds > 0);
    }

    /// <summary>Whether the figure or its plate is at a point of the screen.</summary>
    public bool Covers(Vector2 point) => !Context.IsDead && (Object.CanvasRect.Contains(point) || plate.CanvasRect.Contains(point));

    public void SetReversingCondition(bool isMirrored) => Figure?.SetIsMirrored(isMirrored);

    public void SetDamageChallengeBoss()
    {
        IsChallengeBoss = true;
        Figure?.SetDamageChallengeBoss();
    }

    /// <summary>Also falls or rises, if that has not been shown.</summary>
    public void UpdateStatus(BattleCharacter unit)
    {
        Context.UpdateStatus(unit);
        if (unit.IsDead) AnimateDie();
        else AnimateRevive();
    }

    [UnusedByGame] public void AnimateAttack() => Move("trgAttack");

    /// <summary>
    /// Plays a motion as its build does it: a bird's "trgAttackBird", if the view has that, and else "trgAttack".
    /// Whoever has fallen by its own blow goes on falling.
    /// </summary>
    /// <param name="trigger">The motion's name, without the build.</param>
    /// <param name="headroom">It rises no further.</param>
    public void Act(string trigger, float headroom = float.PositiveInfinity)
    {
        if (isDown || (Animator.Find(trigger + Context.Build) ?? Animator.Find(trigger)) is not { } motion) return;
        float height = headroom / Object.Scale.Y;
        Animator.Play(motion with { Steps = [.. motion.Steps.Select(step => step.RisingAtMost(height))] });
    }

    public void AnimateDamage() => Flinch("trgDamage");

    public void AnimateDie()
    {
        // Nobody watches a fight that is skipped.
        bool isWatchedBoss = Context.IsBoss && !isDown && !ResultPlayer.IsSkipping;
        Flinch(isWatchedBoss ? BossFall.Motion : "trgDie");
        if (isWatchedBoss) BossFall.Show(this, field);
        Context.IsDead = isDown = true;
    }

    public void AnimateRevive()
    {
        if (!isDown) return;
        Context.IsDead = isDown = false;
        Move("trgRevive");
    }

    protected override void OnDestroy() => plate.Destroy();

    void Flinch(string trigger)
    {
        if (!isDown) Object.GetInChildren<MonsterFace>()?.Flash();
        Move(trigger);
    }

    void Move(string trigger)
    {
        if (!isDown) Animator.SetTrigger(trigger);
    }
}
