namespace Quillmoor.Engine;

/// <summary>The speaker's place in one <see cref="AudioSource"/>. It loops by itself, so that a slow frame leaves no gap.</summary>
sealed class Voice(AudioSource source)
{
    int delayFrames = (int)Math.Round(Math.Max(0, source.StartsAt - Time.UnscaledElapsed) * Mixer.Rate);
    double place = (double)source.Place * source.Clip.Rate;
    double? ringingOut; // the previous pass, while its end sounds over the start of this one
    float? lastGain = source.Place > 0 ? 0 : null; // what begins in its middle glides in

    public AudioSource Source => source;
    public bool HasEnded { get; private set; }

    public void AddTo(Span<Vector2> frames, float groupGain)
    {
        bool isStopped = source.IsStopped;
        int waited = Math.Min(delayFrames, frames.Length);
        delayFrames -= waited;

        // A jump in loudness clicks: glide to the new one over this stretch.
        float goal = isStopped ? 0 : source.Volume * groupGain, gain = lastGain ?? goal;
        float glide = (goal - gain) / frames.Length;
        foreach (ref var frame in frames[waited..]) frame += Next() * (gain += glide);
        lastGain = goal;
        HasEnded = isStopped || place >= source.Clip.Frames;
    }

    Vector2 Next()
    {
        var clip = source.Clip;
        var sound = clip.At(place) + (ringingOut is { } end ? clip.At(end) : Vector2.Zero);
        double stride = source.Speed * clip.Rate / Mixer.Rate;
        place += stride;
        ringingOut = ringingOut < clip.Frames ? ringingOut + stride : null;
        if (source.Loops && place >= clip.LoopFrame)
        {
            ringingOut = place;
            place %= clip.LoopFrame;
        }
        return sound;
    }
}
