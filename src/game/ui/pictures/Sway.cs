namespace Quillmoor.UI;

/// <summary>
/// Has the monster's picture on its element, or the first inside it, live: it breathes and sways on its feet, and its head is a little
/// late wherever it goes. What hangs from it, such as ears, wings and a tail, sways more and is later still. With each hop its legs
/// take a step.
/// </summary>
public sealed class Sway : Component, IUpdate
{
    const float ShortestCalm = 2, LongestCalm = 7;

    // All lengths are shares of the picture, and all speeds shares in a second.
    const float BreathDepth = 0.03f;

    const float HopOfFullStep = 0.08f;

    /// <summary>After so many seconds all its waves begin anew together. A float that only grew would stand still after a week.</summary>
    const float Round = 10 * MathF.PI;

    static readonly Vector2 Head = new(0.5f, 0.25f);
    // The legs at one end reach forward and up, those at the other back and down.
    static readonly Vector2 Stride = new(0.05f, 0.05f);
    static readonly Vector2 Slump = new(0, 0.02f), Droop = new(0, 0.05f), Spread = new(0, -0.05f), Flick = new(0.2f, -0.35f);

    readonly Bend bend = new();
    readonly float[] looseness = new float[Bend.Knots * Bend.Knots], legs = new float[Bend.Knots * Bend.Knots];
    readonly Spring body = new(stiffness: 150, friction: 9), limbs = new(stiffness: 90, friction: 5);
    float time = Chance.Looks.Range(0f, 10f), pace, untilFlick = NextCalm();
    PictureLoader? figure;
    string? measured;
    bool isMonster;
    Vector2? headBefore;
    float hop, lead = 1;
    bool isFalling;

    /// <summary>Lets its head sink and its ears hang.</summary>
    public bool IsLimp { get; set; }

    /// <summary>Spreads its wings and pricks up its ears.</summary>
    public bool IsTense { get; set; }

    /// <summary>Stiffens as it stands, breath and all.</summary>
    public bool IsStiff { get; set; }

    public void Update()
    {
        figure ??= Object.GetInChildren<PictureLoader>();
        if (figure is null) return;
        if (figure.Name != measured) Measure(figure.Name);

        var lag = Lag(figure.Object);
        if (IsStiff) return;

        float passed = Time.UnscaledDeltaTime;
        time = (time + pace * passed) % Round;
        untilFlick -= passed;
        if (untilFlick < 0)
        {
            if (!IsLimp) limbs.Speed += Flick;
            untilFlick = NextCalm();
        }
        body.Follow(IsLimp ? Slump : default, 0.15f * lag, passed);
        limbs.Follow(IsLimp ? Droop : IsTense ? Spread : default, 0.25f * lag, passed);
        float step = StepOf(figure.Object);
        // The rest goes on out of sight, so that nothing jerks when the window comes back.
        if (Renderer.Current.IsSeen) Push(step);
    }

    static float NextCalm() => Chance.Looks.Range(ShortestCalm, LongestCalm);

    /// <summary>From where the head is to where it was in the last frame, as the figure sees it, which may lie, turn or grow.</summary>
    Vector2 Lag(SceneObject figure)
    {
        var head = Head * figure.Size;
        var lag = headBefore is { } before ? figure.FromCanvas(before) - head : default;
        headBefore = figure.ToCanvas(head);
        return figure.Size.X > 0 ? lag / figure.Size.X : default;
    }

    /// <summary>From 0 on the ground to 1 or -1 in the air. With each landing, the other legs come to lead.</summary>
    float StepOf(SceneObject figure)
    {
        float before = hop;
        hop = figure.Get<GroundShadow>()?.Height ?? 0;
        if (hop > before && isFalling) lead = -lead;
        if (hop != before) isFalling = hop < before;
        return lead * Math.Clamp(hop / HopOfFullStep, 0, 1);
    }

    void Push(float step)
    {
        float breath = BreathDepth * MathF.Sin(3.6f * time);
        float lean = isMonster ? body.Offset.X + 0.012f * MathF.Sin(1.8f * time) : 0;
        for (int row = 0; row < Bend.Knots; row++)
            for (int column = 0; column < Bend.Knots; column++)
            {
                var place = new Vector2(column + 0.5f, row + 0.5f) / Bend.Knots;
                float height = Math.Max(0, UIMonsterPrefabBinder.FeetHeight - place.Y), loose = looseness[row * Bend.Knots + column];
                // A monster stands on its feet. A star hangs by its ring, which stays on the cord.
                float stretch = isMonster ? height * (body.Offset.Y - breath) : place.Y * (body.Offset.Y + breath);
                // Tips are later than roots, and what stands out to the sides goes up and down.
                float wave = MathF.Sin(2.6f * time - 1.6f * loose);
                var swing = limbs.Offset + wave * new Vector2(0.03f, 0.13f * Math.Abs(place.X - 0.5f));
                var stride = legs[row * Bend.Knots + column] * step * Stride;
                bend[column, row] = new Vector2(height * height * lean, stretch) + loose * swing + stride;
            }
        Object.Bend = bend;
    }

    /// <summary>Finds out how loosely each part hangs, and how heavy the monster is, which makes it slow.</summary>
    void Measure(string name)
    {
        measured = name;
        string mapName = "sways/" + System.IO.Path.GetFileName(name);
        isMonster = name.Contains("monsters/") && Pictures.Exists(mapName);
        var map = isMonster ? BuiltInPictures.Instance.Find(mapName) : null;
        float weight = 0;
        for (int i = 0; i < looseness.Length; i++)
        {
            var part = map?.PixelAt(i % Bend.Knots, i / Bend.Knots) ?? Color.Black;
            looseness[i] = part.R / 255f;
            weight += part.B / 255f / looseness.Length;
        }
        pace = 1.5f - 1.4f * weight;
        FindLegs(map);
    }

    /// <summary>They are green in the map. Those left of their middle step against those right of it.</summary>
    void FindLegs(Sprite? map)
    {
        const float Sharpness = 12;
        float sum = 0, middle = 0;
        for (int i = 0; i < legs.Length; i++)
        {
            // The lowest row tells of the shadow. What lies there goes with the feet.
            var part = map?.PixelAt(i % Bend.Knots, Math.Min(i / Bend.Knots, Bend.Knots - 2)) ?? Color.Black;
            legs[i] = part.G / 255f;
            sum += part.G * part.B;
            middle += part.G * part.B * (i % Bend.Knots);
        }
        if (sum == 0) return;
        for (int i = 0; i < legs.Length; i++)
            legs[i] *= Math.Clamp((i % Bend.Knots - middle / sum) * Sharpness / Bend.Knots, -1, 1);
    }

    /// <summary>Something on a spring, which comes to rest where it belongs.</summary>
    sealed class Spring(float stiffness, float friction)
    {
        const float Furthest = 0.05f;

        public Vector2 Offset { get; private set; }
        public Vector2 Speed { get; set; }

        public void Follow(Vector2 rest, Vector2 lag, float seconds)
        {
            Speed -= ((Offset - rest) * stiffness + Speed * friction) * seconds;
            Offset = Vector2.Clamp(Offset + lag + Speed * seconds, new Vector2(-Furthest), new Vector2(Furthest));
        }
    }
}
