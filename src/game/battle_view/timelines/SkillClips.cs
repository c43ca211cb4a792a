namespace Quillmoor.Screens;

/// <summary>The table of all kinds of clips in a skill's timeline.</summary>
public static class SkillClips
{
    static readonly Dictionary<string, Func<TimelineClip, BattleMediatorPlayableAssetBase>> Kinds = new()
    {
        ["Move"] = clip => new BattleMediatorMovePlayableAsset(clip),
        ["Trigger"] = clip => new BattleMediatorTriggerPlayableAsset(clip),
        ["SE"] = clip => new BattleMediatorSEPlayableAsset(clip),
        ["SEAsset"] = clip => new BattleMediatorSEAssetPlayableAsset(clip),
        ["Shake"] = clip => new BattleMediatorShakePlayableAsset(clip),
        ["Shade"] = clip => new BattleMediatorShadePlayableAsset(clip),
        ["Spectacle"] = clip => new BattleMediatorSpectaclePlayableAsset(clip),
        ["TakeEffect"] = clip => new BattleMediatorTakeEffectPlayableAsset(clip),
        ["UniqueEffect"] = clip => new BattleMediatorUniqueEffectPlayableAsset(clip),
        ["VisualEffect"] = clip => new BattleMediatorVisuaslEffectPlayableAsset(clip),
    };

    /// <exception cref="FormatException">The kind or a setting is unknown, or a setting of the wrong kind.</exception>
    public static BattleMediatorPlayableAssetBase Read(TimelineClip clip)
    {
        if (!Kinds.TryGetValue(clip.Kind, out var read))
            throw new FormatException($"There is no clip '{clip.Kind}'. There are: {string.Join(", ", Kinds.Keys)}.");
        var asset = read(clip);
        clip.InsistAllWasRead();
        return asset;
    }

    /// <summary>Fetches and builds what the clips will need.</summary>
    public static IEnumerator PreLoad(Timeline timeline)
    {
        foreach (var clip in timeline.Tracks.SelectMany(track => track.Clips))
            if (TryRead(clip) is IPreLoad asset) yield return asset.PreLoad();
    }

    /// <summary>Null for a broken clip, which is reported when its turn comes.</summary>
    public static BattleMediatorPlayableAssetBase? TryRead(TimelineClip clip)
    {
        try
        {
            return Read(clip);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
