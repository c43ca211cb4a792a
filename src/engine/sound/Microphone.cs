namespace Quillmoor.Engine;

/// <summary>Hears the running game's mix in the place of a sound card, in step with its frames.</summary>
public sealed class Microphone : IFrameSystem
{
    readonly Mixer mixer = Stage.Service<Mixer>();
    readonly Action<ReadOnlySpan<Vector2>> keep;
    Vector2[] frames = [];
    long heard;

    /// <param name="keep">Is given left and right of what has sounded since the last frame, at <see cref="Mixer.Rate"/>.</param>
    public Microphone(Action<ReadOnlySpan<Vector2>> keep)
    {
        this.keep = keep;
        mixer.IsHeard = true;
        heard = Now;
    }

    public Phase Phase => Phase.Draw;

    static long Now => (long)Math.Round(Time.UnscaledElapsed * Mixer.Rate);

    public void Step()
    {
        int count = (int)(Now - heard);
        if (frames.Length < count) frames = new Vector2[count];
        mixer.Mix(frames.AsSpan(0, count));
        keep(frames.AsSpan(0, count));
        heard += count;
    }
}
