namespace Quillmoor.Engine;

/// <summary>Steps tied to the objects that they change, ready to be shown at any time.</summary>
sealed class Playback
{
    readonly List<Track> tracks = [];
    readonly List<MotionStep> sounds = [];
    int soundsPlayed;

    /// <param name="find">Gives the object for a step's <see cref="MotionStep.Of"/>; a step without one changes nothing.</param>
    public Playback(IEnumerable<MotionStep> steps, Func<string?, SceneObject?> find)
    {
        foreach (var step in steps.OrderBy(step => step.After))
        {
            if (step.Sound is { Length: > 0 }) sounds.Add(step);
            if (find(step.Of) is not { } target) continue;
            foreach (var (channel, values) in step.Changes)
                tracks.Add(new Track(target, channel, values, step) { IsFirst = !Changes(target, channel) });
        }
        Rewind();
    }

    public void Show(float time)
    {
        foreach (var track in tracks) track.Show(time);
        for (; soundsPlayed < sounds.Count && IsDue(sounds[soundsPlayed]); soundsPlayed++)
            Stage.Find<ISoundCues>()?.Play(sounds[soundsPlayed].Sound ?? "");

        bool IsDue(MotionStep step) => step.After - step.Lead * Time.Scale <= time;
    }

    public void Rewind()
    {
        foreach (var track in tracks) track.Rewind();
        soundsPlayed = 0;
    }

    /// <summary>Goes to the end without a sound, but leaves what a <paramref name="successor"/> takes over where it is.</summary>
    public void Finish(Playback? successor = null)
    {
        foreach (var track in tracks)
            if (successor?.Changes(track.Target, track.Channel) != true) track.Show(float.PositiveInfinity);
    }

    bool Changes(SceneObject target, Channel channel) => tracks.Exists(track => track.Target == target && track.Channel == channel);

    sealed class Track(SceneObject target, Channel channel, float[] values, MotionStep step)
    {
        float? start;
        bool isOver;

        public SceneObject Target => target;
        public Channel Channel => channel;

        /// <summary>No earlier step of the motion changes the same.</summary>
        public bool IsFirst { get; init; }

        public void Rewind()
        {
            start = null;
            isOver = false;
            // A step that begins later shows its first value until then: what is to grow from nothing stays invisible.
            if (IsFirst && values.Length > 1) Write(values[0]);
        }

        public void Show(float time)
        {
            if (isOver || time < step.After) return;
            isOver = time >= step.After + step.Seconds;
            Write(isOver ? values[^1] : ValueAt((time - step.After) / step.Seconds));
        }

        void Write(float value)
        {
            switch (channel)
            {
                case Channel.X: target.X = value; break;
                case Channel.Y: target.Y = value; break;
                case Channel.Scale: target.Scale = new Vector2(value); break;
                case Channel.ScaleX: target.Scale = target.Scale with { X = value }; break;
                case Channel.ScaleY: target.Scale = target.Scale with { Y = value }; break;
                case Channel.Turn: target.Turn = value; break;
                case Channel.Alpha: target.Alpha = value; break;
            }
        }

        float Read() => channel switch
        {
            Channel.X => target.X,
            Channel.Y => target.Y,
            Channel.Scale or Channel.ScaleX => target.Scale.X,
            Channel.ScaleY => target.Scale.Y,
            Channel.Turn => target.Turn,
            Channel.Alpha => target.Alpha,
        };

        float ValueAt(float share) =>
            values.Length == 1 ? float.Lerp(start ??= Read(), values[0], step.Ease.At(share)) : new Ramp(values).At(share, step.Ease);
    }
}
