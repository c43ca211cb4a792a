namespace Quillmoor.Screens;

/// <summary>A clip of a skill's timeline with its settings read: what it does when it begins.</summary>
public abstract class BattleMediatorPlayableAssetBase
{
    public abstract void Play(BattlePlayableSequence sequence);
}

/// <summary>A clip that needs something fetched or built before its timeline plays.</summary>
public interface IPreLoad
{
    IEnumerator PreLoad();
}

/// <summary>Sends the owner somewhere, for as long as the clip lasts.</summary>
sealed class BattleMediatorMovePlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly MoveLocator moveLocator = clip.Choice("to", MoveLocator.Origin);
    readonly Vector2 offset = new(clip.Number("forward"), clip.Number("up"));
    readonly Ease curve = clip.Text("ease") is { } ease ? Easing.Parse(ease) : default;
    readonly string? node = clip.Text("node");

    public bool LeavesItsSide => moveLocator != MoveLocator.Origin;

    public override void Play(BattlePlayableSequence sequence) => sequence.Move(clip.Seconds, moveLocator, node, offset, curve);
}

/// <summary>Starts one of the owner's own motions, in the manner of its build.</summary>
sealed class BattleMediatorTriggerPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly string name = clip.Text("name") ?? "";

    public override void Play(BattlePlayableSequence sequence) => sequence.Owner.Act(name, sequence.Headroom);
}

/// <summary>Plays a built-in sound. An attack sounds like its owner's paw, wing or tail, and a spell like its owner's element.</summary>
sealed class BattleMediatorSEPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly SEType seType = clip.Choice("type", SEType.Attack);

    public override void Play(BattlePlayableSequence sequence) =>
        SoundManager.Instance.PlaySE(seType switch
        {
            SEType.Attack => sequence.Blow,
            SEType.Spell => MonsterSounds.OrbOf(sequence.Element),
            _ => seType,
        });
}

/// <summary>Plays a downloaded sound.</summary>
sealed class BattleMediatorSEAssetPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase, IPreLoad
{
    readonly string assetName = clip.Text("assetName") ?? "";

    public IEnumerator PreLoad()
    {
        if (assetName != "") yield return SoundManager.Instance.LoadSE(assetName, _ => { });
    }

    public override void Play(BattlePlayableSequence sequence) => SoundManager.Instance.PlaySE(assetName);
}

/// <summary>Shakes the land and all units.</summary>
sealed class BattleMediatorShakePlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly float strength = clip.Number("strength", 20);
    readonly int vibrate = (int)clip.Number("vibrate", 40);

    public override void Play(BattlePlayableSequence sequence) => sequence.Shake(clip.Seconds, strength, vibrate);
}

/// <summary>Darkens the land for as long as the clip lasts.</summary>
sealed class BattleMediatorShadePlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    public override void Play(BattlePlayableSequence sequence) => sequence.Shade(clip.Seconds);
}

/// <summary>Shows the skill's large effects, which land 400 milliseconds later.</summary>
sealed class BattleMediatorSpectaclePlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase, IPreLoad
{
    readonly Blessing blessing = clip.Choice("blessing", Blessing.None);

    public IEnumerator PreLoad()
    {
        foreach (string name in Spectacle.EffectNames) VisualEffectManager.Instance.Load(name);
        yield break;
    }

    public override void Play(BattlePlayableSequence sequence) => sequence.TakeSpectacles(blessing);
}

/// <summary>Shows the next result. With a <c>time</c> it flies so long; <c>delay</c>, in real milliseconds, holds its number.</summary>
sealed class BattleMediatorTakeEffectPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly float performanceDelay = clip.Number("delay") / 1000;

    public override void Play(BattlePlayableSequence sequence) =>
        sequence.TakeEffectResult(performanceDelay, clip.Seconds > 0 ? TakeEffectType.Move : TakeEffectType.Fix, clip.Seconds);
}

/// <summary>Sends the owner to the middle of the field, or home.</summary>
sealed class BattleMediatorUniqueEffectPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase
{
    readonly UniqueEffectType uniqueEffectType = clip.Choice("type", UniqueEffectType.MonsterAndBGShake);

    public override void Play(BattlePlayableSequence sequence) => sequence.TakeUniqueEffect(uniqueEffectType);
}

/// <summary>Shows an effect on the owner.</summary>
sealed class BattleMediatorVisuaslEffectPlayableAsset(TimelineClip clip) : BattleMediatorPlayableAssetBase, IPreLoad
{
    readonly string visualEffectName = clip.Text("vfx") is { } name && VisualEffectManager.Exists(name)
        ? name
        : throw new FormatException($"There is no effect '{clip.Text("vfx")}'.");
    readonly string? node = clip.Text("node");

    public IEnumerator PreLoad()
    {
        VisualEffectManager.Instance.Load(visualEffectName);
        yield break;
    }

    public override void Play(BattlePlayableSequence sequence) => sequence.TakeVisualEffect(visualEffectName, node);
}
