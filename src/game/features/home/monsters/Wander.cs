namespace Quillmoor.Screens;

/// <summary>Lets a monster hop about near its spot: a rest, a few hops, now and then a greeting, another rest.</summary>
public sealed class Wander : Component
{
    const float HopSeconds = 0.42f, LandingSeconds = 0.08f, HopHeight = 14, HopLength = 22;
    const float GreetingsPerStroll = 0.05f, SecondsOfGreeting = 1.3f;
    static readonly Vector2 Squashed = new(1.06f, 0.94f);

    bool isResting;

    /// <summary>What turns, leaves the ground and squashes; the element itself only moves along.</summary>
    public SceneObject? Body { get; set; }

    /// <summary>How far it strays to either side.</summary>
    public float Range { get; set; } = 36;

    /// <summary>Makes it as glad as a greeting does, whichever lasts longer.</summary>
    public bool IsPatted
    {
        get;
        set
        {
            field = value;
            ShowJoy();
        }
    }

    bool IsGreeting
    {
        get;
        set
        {
            field = value;
            ShowJoy();
        }
    }

    protected override void Start()
    {
        if (Body is not null) StartCoroutine(Roam(Body));
    }

    IEnumerator Roam(SceneObject body)
    {
        var chance = Chance.Looks;
        body.Flip = chance.Value < 0.5f;
        while (true)
        {
            isResting = true;
            yield return new WaitForSeconds(chance.Range(1f, 6f));
            isResting = false;
            yield return new WaitWhile(() => IsGreeting);
            float way = chance.Range(-Range, Range) - Object.X;
            int hops = (int)MathF.Ceiling(Math.Abs(way) / HopLength);
            body.Flip = way > 0;
            for (int hop = 0; hop < hops; hop++) yield return Hop(body, way / hops);
            if (chance.Value < GreetingsPerStroll && Nearest() is { isResting: true, IsGreeting: false, Body: { } other } friend)
                yield return Greet(body, friend, other);
        }
    }

    /// <summary>Everybody has a spot in one of the garden's rows.</summary>
    Wander? Nearest() => Object.Parent?.Parent?.Parent?.AllInChildren<Wander>().Where(friend => friend != this).MinBy(DistanceTo);

    float DistanceTo(Wander friend) => Vector2.Distance(friend.Object.WorldPosition, Object.WorldPosition);

    /// <summary>They turn to each other and laugh. The friend stays until that is over.</summary>
    IEnumerator Greet(SceneObject body, Wander friend, SceneObject other)
    {
        body.Flip = friend.Object.WorldPosition.X > Object.WorldPosition.X;
        other.Flip = !body.Flip;
        IsGreeting = true;
        friend.IsGreeting = true;
        try
        {
            yield return Hop(body, 0);
            yield return new WaitForSeconds(SecondsOfGreeting);
        }
        finally
        {
            IsGreeting = false;
            friend.IsGreeting = false;
        }
    }

    void ShowJoy()
    {
        if (Body is null) return;
        foreach (var face in Body.AllInChildren<MonsterFace>()) face.IsGlad = IsPatted || IsGreeting;
    }

    Sequence Hop(SceneObject body, float length)
    {
        const float Flight = HopSeconds - 2 * LandingSeconds;
        return new Sequence(Object)
            .Append(Object.TweenShift(new Vector2(Object.X + length, 0), Flight).Eased(Ease.Linear))
            .Join(body.TweenShift(new Vector2(0, -HopHeight), Flight / 2).Eased(Ease.OutQuad).Loops(2, yoyo: true))
            .Append(body.TweenScale(Squashed, LandingSeconds).Loops(2, yoyo: true));
    }
}
