namespace Quillmoor.Engine;

/// <summary>How scrolling feels along one direction: it follows the finger, flies on and slows, and springs back at its ends.</summary>
sealed class ScrollAxis
{
    // Rates at which a speed or a distance dies away, per second.
    const float Friction = 2.2f, Braking = 28, Spring = 14, GlideRate = 20, SpeedMemory = 30;
    const float RestingSpeed = 12, NearEnough = 0.25f, Stiffness = 0.55f;

    float range, viewSize = 1;
    float pulledTo, lastPulledTo; // where the finger would have the content, if the ends did not hold it back
    float? glidingTo;
    bool isLoose; // the player has moved it, so it may lie beyond an end

    public float Position { get; private set; }
    public float Speed { get; private set; }
    public bool IsHeld { get; private set; }

    float Beyond => Position - Math.Clamp(Position, 0, range);

    public void Grab()
    {
        Stop();
        IsHeld = true;
        isLoose = true;
        pulledTo = lastPulledTo = Position - Beyond + Unstretched(Beyond);
    }

    public void Drag(float way)
    {
        if (!IsHeld) return;
        pulledTo += way;
        float inside = Math.Clamp(pulledTo, 0, range);
        Position = inside + Stretched(pulledTo - inside);
    }

    public void LetGo() => IsHeld = false;

    public void Stop()
    {
        Speed = 0;
        glidingTo = null;
    }

    public void GlideTo(float position)
    {
        Speed = 0;
        glidingTo = position;
    }

    public void Glide(float way) => GlideTo(Math.Clamp((glidingTo ?? Position) + way, 0, range));

    public void JumpTo(float position) => Shift(position - Position);

    public void Shift(float way)
    {
        Position += way;
        pulledTo += way;
        lastPulledTo += way;
        glidingTo += way;
    }

    public void Step(float seconds, float newRange, float newViewSize)
    {
        // An end that comes nearer takes the view along: springing back from far beyond it would show nothing for a while.
        if (newRange < range && Position > newRange) JumpTo(newRange + Beyond);
        range = newRange;
        viewSize = Math.Max(1, newViewSize);
        if (IsHeld) MeasureSpeed(seconds);
        else if (isLoose && Beyond != 0) SpringBack(seconds);
        else if (Speed != 0) Fly(seconds);
        else Settle(seconds);
    }

    void MeasureSpeed(float seconds)
    {
        if (seconds <= 0) return;
        Speed = float.Lerp((pulledTo - lastPulledTo) / seconds, Speed, Left(SpeedMemory, seconds));
        lastPulledTo = pulledTo;
    }

    void Fly(float seconds)
    {
        Position += Speed * seconds;
        Speed *= Left(Friction, seconds);
        if (MathF.Abs(Speed) < RestingSpeed) Speed = 0;
    }

    void SpringBack(float seconds)
    {
        float end = Position - Beyond;
        Speed *= Left(Braking, seconds);
        Position = end + (Beyond + Speed * seconds) * Left(Spring, seconds);
        if (MathF.Abs(Position - end) >= NearEnough) return;
        Position = end;
        Speed = 0;
    }

    void Settle(float seconds)
    {
        isLoose = false;
        float goal = Math.Clamp(glidingTo ?? Position, 0, range);
        Position = Math.Clamp(float.Lerp(goal, Position, Left(GlideRate, seconds)), 0, range);
        if (MathF.Abs(goal - Position) >= NearEnough) return;
        Position = goal;
        glidingTo = null;
    }

    // However far the finger pulls, the content never leaves the view.
    float Stretched(float pull) => pull * Stiffness / (1 + MathF.Abs(pull) * Stiffness / viewSize);
    float Unstretched(float stretch) => stretch / Stiffness / Math.Max(0.1f, 1 - MathF.Abs(stretch) / viewSize);

    static float Left(float rate, float seconds) => MathF.Exp(-rate * seconds);
}
