namespace Quillmoor.Screens;

/// <summary>A unit on the battlefield. Its plate stays at its place, in a layer above all units, wherever the unit itself goes.</summary>
public sealed class MonsterView : Component
{
    const float CrowdedScale = 0.8f, BossScale = 1.2f, BossPlateLift = 20;

    /// <summary>For so many seconds a number is in the way of the next.</summary>
    const float NumberSeconds = 0.9f;

    /// <summary>From the feet, towards the other side and upwards. The first lies over the legs.</summary>
    static readonly Vector2[] NumberPlaces = [new(6, 6), new(84, 44), new(4, 68), new(92, -12)];

    readonly SceneObject plate;
    bool isDown;
    int numbers;

    MonsterView(MonsterViewContext context, SceneObject plate, Vector2 home) => (Context, this.plate, Home) = (context, plate, home);

    public MonsterViewContext Context { get; }

    /// <summary>The anchored position of its place in the formation: where its feet stand at rest.</summary>
    public Vector2 Home { get; }

    public bool IsChallengeBoss { get; private set; }

    public Animator Animator => Object.GetOrAdd<Animator>();

    UIMonsterPrefabBinder? Figure => Object.GetInChildren<UIMonsterPrefabBinder>();

    public static MonsterView Create(MonsterViewContext context, BattleVisualHolder field, Vector2 home)
    {
        var side = field.FormationAnchor(context.IsOpponent);
        var plate = Views.Load("MonsterPlate", context, field.StatusAnchor).Object;
        plate.AnchoredPosition = home with { X = home.X + side.AnchoredPosition.X };

        var holder = Views.Load(nameof(MonsterView), side);
        holder.Object.AnchoredPosition = home;
        var view = holder.Object.Add(new MonsterView(context, plate, home));
        view.SetReversingCondition(isMirrored: !context.IsOpponent);
        context.EffectAnchor = view.Node("Center");
        holder.Bind(context);
        return view;
    }

    /// <summary>A named place on the unit, such as Head, Center or Feet; without one of that name, the unit itself.</summary>
    public SceneObject Node(string? name) => (name is null or "" ? null : Object.FindRecursive(name)) ?? Object;

    /// <summary>Smaller, so that in a long line no plate covers a neighbour's face.</summary>
    public void MakeRoom() => Object.Scale = plate.Scale = new Vector2(CrowdedScale);

    /// <summary>Larger than its followers, and crowned.</summary>
    public void MarkAsBoss()
    {
        Context.IsBoss = true;
        Object.Scale *= BossScale;
        plate.Y = -BossPlateLift;
    }

    /// <summary>Where on the screen its next number is to stand, clear of those that still show.</summary>
    public Vector2 TakeNumberPlace()
    {
        Tween.DelayedCall(plate, NumberSeconds, () => numbers--);
        var place = NumberPlaces[numbers++ % NumberPlaces.Length];
        return Node("Feet").WorldPosition + place with { X = Context.IsOpponent ? -place.X : place.X };
    }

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

    public void AnimateAttack() => Move("trgAttack");

    public void AnimateDamage() => Flinch("trgDamage");

    public void AnimateDie()
    {
        Flinch("trgDie");
        Context.ShowDead(isDown = true);
    }

    public void AnimateRevive()
    {
        if (!isDown) return;
        Context.ShowDead(isDown = false);
        Move("trgRevive");
    }

    protected override void OnDestroy() => plate.Destroy();

    void Flinch(string trigger)
    {
        if (!isDown) Object.GetInChildren<MonsterFace>()?.Wince();
        Move(trigger);
    }

    void Move(string trigger)
    {
        if (!isDown) Animator.SetTrigger(trigger);
    }
}
