namespace Quillmoor.Screens;

// A skill is shown by its timeline. Whatever becomes of that, every result reaches the field.
public sealed partial class BattleVisualController
{
    public const string OwnerTrack = "Owner", ClipTrack = "BattlePlayable";

    const int FramesBeforeSkill = 5;

    /// <summary>The icon of the star whose effect is shown next.</summary>
    string starIcon = "";

    /// <summary>Loads what a skill needs, so that it plays without a pause.</summary>
    public IEnumerator PreLoad(SkillModel? skill)
    {
        if (skill is not null) yield return PreLoad(skill.performanceType);
    }

    /// <summary>Plays the timeline of that name, and ends when every effect has been delivered.</summary>
    public IEnumerator PlaySkill(string timeline, int ownerBattleId, IReadOnlyList<EffectResult> effectResults)
    {
        yield return PreLoad(timeline);
        yield return PlaySkill(SkillPlayableAssetManager.Instance.GetCache(timeline), ownerBattleId, effectResults);
    }

    /// <summary>Without a timeline, the effects are delivered at once.</summary>
    public IEnumerator PlaySkill(Timeline? timeline, int ownerBattleId, IReadOnlyList<EffectResult> effectResults)
    {
        if (Context.GetMonsterView(ownerBattleId) is not { } owner) yield break;
        foreach (var effect in effectResults) Prepare(effect, ownerBattleId);
        yield return new WaitForFrames(FramesBeforeSkill);

        var sequence = new BattlePlayableSequence(this, owner, effectResults)
        {
            Element = ElementOf(ownerBattleId),
            Blow = battle.GetCharacter(ownerBattleId)?.MonsterModel.NextBlow() ?? SEType.Attack,
        };
        if (timeline is not null && !owner.IsDestroyed)
        {
            var showing = Direct(timeline, sequence);
            // A boss is too large to be lost, and its ring would darken the plates.
            yield return SendsOwnerOver(timeline) && !owner.Context.IsBoss ? InFront(owner, showing) : showing;
        }

        sequence.Finish();
    }

    /// <summary>Meanwhile the unit passes before its friends and their plates.</summary>
    IEnumerator InFront(MonsterView view, IEnumerator routine)
    {
        var side = holder.FormationAnchor(view.Context.IsOpponent);
        int rank = view.Object.SiblingIndex;
        var front = new SceneObject("Actor", holder.FrontAnchor) { WorldPosition = side.WorldPosition, SiblingIndex = 0 };
        view.Object.SetParent(front);
        try
        {
            yield return routine;
        }
        finally
        {
            view.Object.SetParent(side);
            view.Object.SiblingIndex = rank;
            front.Destroy();
        }
    }

    /// <summary>Whoever only steps forward to cast stays among its friends.</summary>
    static bool SendsOwnerOver(Timeline timeline) => timeline.Track(ClipTrack)?.Clips
        .Any(clip => SkillClips.TryRead(clip) is BattleMediatorMovePlayableAsset { LeavesItsSide: true }) == true;

    static IEnumerator PreLoad(string timeline)
    {
        yield return SkillPlayableAssetManager.Instance.Load(timeline);
        if (SkillPlayableAssetManager.Instance.GetCache(timeline) is { } loaded) yield return SkillClips.PreLoad(loaded);
    }

    /// <summary>However high its owner leaps, its head stays below the counters.</summary>
    static Timeline InSight(Timeline timeline, float headroom) => timeline with
    {
        Tracks = [.. timeline.Tracks.Select(track => track with { Steps = [.. track.Steps.Select(step => step.RisingAtMost(headroom))] })],
    };

    static IEnumerator Direct(Timeline timeline, BattlePlayableSequence sequence)
    {
        if (timeline.Track(OwnerTrack) is null) Log.Warning($"Ownerが設定されてない {timeline.Name}");
        if (timeline.Track(ClipTrack) is null) Log.Warning($"Mediatorが設定されてない {timeline.Name}");
        var director = sequence.Owner.Object.Add(new TimelineDirector { Timeline = InSight(timeline, sequence.Headroom) });
        director.Bind(OwnerTrack, sequence.Owner.Object);
        director.ClipStarted += clip =>
        {
            try
            {
                SkillClips.Read(clip).Play(sequence);
            }
            catch (FormatException mistake)
            {
                Log.Error($"{timeline.Name}({clip.Line}): {mistake.Message}");
            }
        };

        try
        {
            director.Play();
            while (director.IsPlaying) yield return null;
        }
        finally
        {
            director.Destroy();
        }
    }

    void Prepare(EffectResult effect, int ownerBattleId)
    {
        if (effect.PerformancId == EffectResult.HitPerformance && IsBriscaMonster(battle.GetCharacter(ownerBattleId)?.MonsterModel.id ?? 0))
            effect.PerformancId = EffectResult.SpecialHitPerformance;
        if (effect.StarIconAssetName is { Length: > 0 } icon) starIcon = icon;
        VisualEffectManager.Instance.Load(effect.PerformancId);
    }
}
