/*
 * Takes member tweens off the frame runner and drives them itself, turning its share of a pass
 * into each one's local time. Ended members ignore seeks, so they are rewound between passes.
 */
namespace Quillmoor.Engine;

/// <summary>Tweens after and beside each other, as one. Its clock is theirs.</summary>
public sealed class Sequence(SceneObject? owner = null) : Tween(owner)
{
    readonly List<(float Start, Tween Tween)> members = [];
    float lastStart;
    float length;

    private protected override float Seconds => length;

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(lastStart = length, tween);

    /// <summary>Together with the one appended last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence AppendInterval(float seconds)
    {
        length += seconds;
        return this;
    }

    public Sequence Insert(float start, Tween tween)
    {
        if (float.IsInfinity(tween.TotalSeconds)) throw new ArgumentException("A sequence takes no endless tween: loop it as a whole.");
        tween.Adopt();
        members.Add((start, tween));
        // A 2 s tween at 3 stretches a length of 4 to 5; delays or loops set on it later are not
        // counted.
        length = Math.Max(length, start + tween.TotalSeconds);
        return this;
    }

    internal override void Rewind()
    {
        base.Rewind();
        RewindMembers();
    }

    private protected override void BeginPass()
    {
        // Runs members to their ends, so none skips its last value or callback when a frame
        // crosses the pass boundary.
        Show(1);
        RewindMembers();
    }

    private protected override void Show(float share)
    {
        // Members yet to start get a negative time, which Seek ignores. A member's callback may
        // end this sequence, hence the check each round.
        for (int i = 0; i < members.Count && !IsDone; i++) members[i].Tween.Seek(share * length - members[i].Start);
    }

    void RewindMembers() => members.ForEach(static member => member.Tween.Rewind());
}
