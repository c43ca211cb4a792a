namespace Quillmoor.Screens;

/// <summary>What each kind of clip in a skill's timeline does when it begins.</summary>
public static class SkillClips
{
    static readonly Dictionary<string, Func<TimelineClip, Action<BattlePlayableSequence>>> Kinds = new()
    {
        ["Move"] = Move,
        ["Trigger"] = clip => play => play.Owner.Animator.SetTrigger(clip.Text("name") ?? ""),
        ["SE"] = Sound,
        ["SEAsset"] = clip => _ => SoundManager.Instance.PlaySE(clip.Text("assetName") ?? ""),
        ["Shake"] = Shake,
        ["TakeEffect"] = TakeEffect,
        ["UniqueEffect"] = UniqueEffect,
        ["VisualEffect"] = VisualEffect,
    };

    /// <exception cref="FormatException">The kind is unknown, or a setting of the wrong kind.</exception>
    public static Action<BattlePlayableSequence> Read(TimelineClip clip) =>
        Kinds.TryGetValue(clip.Kind, out var read)
            ? read(clip)
            : throw new FormatException($"There is no clip '{clip.Kind}'. There are: {string.Join(", ", Kinds.Keys)}.");

    /// <summary>Fetches and builds what the clips will need.</summary>
    public static IEnumerator PreLoad(Timeline timeline)
    {
        foreach (var clip in timeline.Tracks.SelectMany(track => track.Clips))
        {
            if (clip.Text("vfx") is { } effect) VisualEffectManager.Instance.Load(effect);
            if (clip.Text("assetName") is { } sound) yield return SoundManager.Instance.LoadSE(sound, _ => { });
        }
    }

    static Action<BattlePlayableSequence> Move(TimelineClip clip)
    {
        var (to, curve) = (clip.Choice("to", MoveLocator.Origin), clip.Text("ease") is { } ease ? Easing.Parse(ease) : default);
        var offset = new Vector2(clip.Number("forward"), clip.Number("up"));
        return play => play.Move(clip.Seconds, to, clip.Text("node"), offset, curve);
    }

    static Action<BattlePlayableSequence> Sound(TimelineClip clip)
    {
        var type = clip.Choice("type", SEType.Attack);
        return _ => SoundManager.Instance.PlaySE(type);
    }

    static Action<BattlePlayableSequence> Shake(TimelineClip clip)
    {
        var (strength, vibrate) = (clip.Number("strength", 20), (int)clip.Number("vibrate", 40));
        return play => play.Shake(clip.Seconds, strength, vibrate);
    }

    /// <summary>With a <c>time</c> the hit flies for so long; <c>delay</c>, in real milliseconds, holds back its number.</summary>
    static Action<BattlePlayableSequence> TakeEffect(TimelineClip clip)
    {
        var (delay, type) = (clip.Number("delay") / 1000, clip.Seconds > 0 ? TakeEffectType.Move : TakeEffectType.Fix);
        return play => play.TakeEffectResult(delay, type, clip.Seconds);
    }

    static Action<BattlePlayableSequence> UniqueEffect(TimelineClip clip)
    {
        var type = clip.Choice("type", UniqueEffectType.MonsterAndBGShake);
        return play => play.TakeUniqueEffect(type);
    }

    static Action<BattlePlayableSequence> VisualEffect(TimelineClip clip) =>
        clip.Text("vfx") is { } name && VisualEffectManager.Exists(name)
            ? play => play.TakeVisualEffect(name, clip.Text("node"))
            : throw new FormatException($"There is no effect '{clip.Text("vfx")}'.");
}
