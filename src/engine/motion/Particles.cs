using System.Runtime.InteropServices;

namespace Quillmoor.Engine;

/// <summary>
/// Small pictures that fly from an object: a burst, a stream, or both. It starts anew whenever the object is shown.
/// Times are milliseconds of game time, directions degrees clockwise from straight up; two numbers mean any between them.
/// </summary>
/// <example><code>
/// &lt;Particles src="effects/spark" burst="8" even="yes" speed="260 340" life="500" size="28 40" grow="0 1 1 0"/&gt;
/// </code></example>
public sealed class Particles : Graphic, IAnimated
{
    readonly List<Particle> alive = [];
    Sprite[]? sprites; // Looked up at the first birth, and again when Src has changed.
    double age; // As a float it would stand still after ten days.
    int emitted;
    bool isEmitting;

    /// <summary>The names of one or more pictures; the particles take turns.</summary>
    public string Src { get; set => (field, sprites) = (value, null); } = "";

    /// <summary>How many fly at the start.</summary>
    public int Burst { get; set; }

    /// <summary>How many follow in each second.</summary>
    public float Rate { get; set; }

    public float After { get; set; }

    /// <summary>How long the stream lasts; 0 is until it is stopped.</summary>
    public float Time { get; set; }

    public Between Life { get; set; } = new(600, 600);

    /// <summary>Units a second; below 0 they fly inwards from <see cref="Radius"/>.</summary>
    public Between Speed { get; set; }

    public float Direction { get; set; }
    public float Spread { get; set; } = 360;

    /// <summary>Shares out the spread among a burst, so that it leaves no gap; where in its share each one flies is chance.</summary>
    public bool Even { get; set; }

    /// <summary>How far along its direction a particle is born, from any point of the object's rectangle.</summary>
    public Between Radius { get; set; }

    /// <summary>Units a second gained downwards in each second.</summary>
    public float Gravity { get; set; }

    /// <summary>How quickly the air slows them: at 3, a twentieth of the speed is left after a second.</summary>
    public float Drag { get; set; }

    public Between Size { get; set; } = new(32, 32);

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    /// <summary>Turns each picture's top the way it sets out.</summary>
    public bool Aim { get; set; }

    /// <summary>The share of its size, run through evenly over a particle's life.</summary>
    public Ramp Grow { get; set; } = new([1]);

    /// <summary>The alpha, run through evenly over a particle's life.</summary>
    public Ramp Fade { get; set; } = new([1, 1, 1, 0]);

    public Blend Blend { get; set; }

    /// <summary>Waits for <see cref="Play"/> instead of starting when shown.</summary>
    public bool Manual { get; set; }

    /// <summary>Shifts where new ones are born and leaves those in flight where they are, which makes a trail.</summary>
    public Vector2 Origin { get; set; }

    public bool IsAlive => isEmitting || alive.Count > 0;

    protected internal override Rect Bounds
    {
        get
        {
            var (least, most) = (Area.Center, Area.Center);
            foreach (ref readonly var particle in CollectionsMarshal.AsSpan(alive))
            {
                var reach = new Vector2(particle.Size * Grow.At(particle.Share));
                (least, most) = (Vector2.Min(least, particle.Position - reach), Vector2.Max(most, particle.Position + reach));
            }

            return new Rect(least, most - least);
        }
    }

    public void Play()
    {
        age = 0;
        emitted = 0;
        isEmitting = true;
        Animations.Wake(this);
    }

    /// <summary>No more are born; those in flight go on unless they are cleared.</summary>
    public void Stop(bool clear = false)
    {
        isEmitting = false;
        if (clear) alive.Clear();
        Repaint();
    }

    bool IAnimated.Advance(float seconds)
    {
        if (!IsActiveAndEnabled) return false;
        foreach (ref var particle in CollectionsMarshal.AsSpan(alive)) Move(ref particle, seconds);
        alive.RemoveAll(static particle => particle.Share >= 1);
        if (isEmitting) Emit(age += seconds * 1000);
        Repaint();
        return IsAlive;
    }

    protected internal override void Paint(Painter painter)
    {
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(alive))
        {
            var size = particle.Sprite.Size * (particle.Size * Grow.At(particle.Share) / particle.Sprite.Size.X);
            painter.Sprite(
                particle.Sprite, particle.Position, size, particle.Turn, (Tint ?? Color.White).Faded(Fade.At(particle.Share)), Blend);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (!Manual) Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop(clear: true);
    }

    void Emit(double now)
    {
        if (now < After) return;
        double streamed = Time > 0 ? Math.Min(now - After, Time) : now - After;
        sprites ??= FindSprites();
        for (int due = Burst + (int)(streamed * Rate / 1000); emitted < due && sprites.Length > 0; emitted++)
            alive.Add(Born(emitted, sprites[emitted % sprites.Length]));
        isEmitting = Rate > 0 && (Time == 0 || streamed < Time);
    }

    Sprite[] FindSprites() =>
        [.. Words.Split(Src).Select(name => Stage.Find<ISpriteSource>()?.Find(name)).OfType<Sprite>()];

    Particle Born(int number, Sprite sprite)
    {
        var chance = Chance.Looks;
        float place = Even && number < Burst ? (number + chance.Range(0.2f, 0.8f)) / Burst : chance.Value;
        float degrees = Direction + Spread * (place - 0.5f);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var way = new Vector2(sin, -cos);
        return new Particle
        {
            Sprite = sprite,
            Position = Origin + Area.Size * new Vector2(chance.Value, chance.Value) + way * Radius.Draw(chance),
            Velocity = way * Speed.Draw(chance),
            Size = Size.Draw(chance),
            Turn = Aim ? degrees : 0,
            Spin = Spin.Draw(chance),
            Seconds = Math.Max(1, Life.Draw(chance)) / 1000,
        };
    }

    void Move(ref Particle particle, float seconds)
    {
        particle.Velocity = particle.Velocity * MathF.Exp(-Drag * seconds) + new Vector2(0, Gravity * seconds);
        particle.Position += particle.Velocity * seconds;
        particle.Turn += particle.Spin * seconds;
        particle.Share += seconds / particle.Seconds;
    }

    struct Particle
    {
        public Sprite Sprite;
        public Vector2 Position, Velocity;
        public float Size, Turn, Spin, Seconds, Share;
    }
}
