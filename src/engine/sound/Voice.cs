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
        Play(frames[waited..], gain, glide);
        lastGain = goal;
        HasEnded = isStopped || place >= source.Clip.Frames;
    }

    void Play(Span<Vector2> frames, float gain, float glide)
    {
        var clip = source.Clip;
        double stride = source.Speed * clip.Rate / Mixer.Rate;
        int end = source.Loops ? clip.LoopFrame : clip.Frames;
        while (!frames.IsEmpty && place < end)
        {
            int count = Math.Min(frames.Length, AudioClip.FramesUntil(end, place, stride));
            clip.AddTo(frames[..count], place, stride, gain, glide);
            if (ringingOut is { } last) clip.AddTo(frames[..count], last, stride, gain, glide);
            place += count * stride;
            ringingOut += count * stride;
            if (source.Loops && place >= end)
            {
                ringingOut = place;
                place %= end;
            }
            gain += count * glide;
            frames = frames[count..];
        }
    }
}
