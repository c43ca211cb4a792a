namespace Quillmoor.Core;

/// <summary>Plays the game's music, one piece at a time, and its sound effects. Times are in seconds.</summary>
public sealed class SoundManager : SingletonBehaviour<SoundManager>, IUpdate, ISoundCues
{
    const float DefaultVolume = 1;

    readonly Mixer mixer = Stage.Service<Mixer>();
    readonly BuiltInSounds builtIn = new();
    readonly List<AudioSourceCache> effects = [];
    AudioSource? music;
    (string Name, int Frame) lastCue;
    Coroutine? change;

    public static new SoundManager Instance =>
        InstanceOrNull ?? new SceneObject(nameof(SoundManager)).Add(new SoundManager { dontDestory = true });

    /// <summary>The music that was last asked for.</summary>
    public BGMType CurrentType { get; private set; }

    public static string GenerateSEAssetBundleName(string assetName) => "Sounds/SE/" + assetName;

    /// <summary>Fades the playing music out, then this one in. Music that is already playing goes on.</summary>
    public void PlayBGM(BGMType type, float fadeoutDuration, float fadeinDuration)
    {
        if (type == CurrentType) return;
        CurrentType = type;
        if (change is not { IsDone: false }) change = StartCoroutine(ChangeMusic(fadeoutDuration, fadeinDuration));
    }

    /// <summary>Fades this music in while the playing one fades out. It takes the place of a change that is under way.</summary>
    public void CrossFadeBGM(BGMType type, float duration)
    {
        if (builtIn.Music(type) is not { } clip) return;
        StopCoroutine(change);
        var old = music;
        CurrentType = type;
        music = mixer.Play(clip, AudioType.BGM, volume: old is null ? DefaultVolume : 0, loops: true);
        if (old is null) return;
        Fade(old, 0, duration).OnComplete(old.Stop);
        Fade(music, DefaultVolume, duration);
    }

    /// <summary>Makes the playing music softer; a scale outside 0 to 1 does nothing.</summary>
    public void ScaleVolume(float scale, float duration)
    {
        if (music is not null && scale is >= 0 and <= 1) Fade(music, music.Volume * scale, duration);
    }

    public float GetBgmVolume() => music?.Volume ?? 0;

    public void SetBgmVolume(float volume) => music?.Volume = volume;

    /// <returns>Null if there is no such sound.</returns>
    public AudioSource? PlaySE(SEType type, float delay = 0) => PlayEffect(builtIn.Effect(type), null, delay);

    /// <summary>Plays an effect that <see cref="LoadSE"/> has fetched, and holds its bundle while it sounds.</summary>
    /// <returns>Null if it is not in memory.</returns>
    public AudioSource? PlaySE(string assetName)
    {
        var asset = AssetBundleManager.LoadCache<AudioClip>(GenerateSEAssetBundleName(assetName), assetName);
        return PlayEffect(asset?.CastedData, asset, 0);
    }

    public IEnumerator LoadSE(string assetName, Action<ErrorCode> completedCallback) =>
        AssetBundleManagerWrapper.Load<AudioClip>(GenerateSEAssetBundleName(assetName), assetName, (code, _) => completedCallback(code));

    public bool IsCachedSE(string assetName) => AssetBundleManager.IsLoaded(GenerateSEAssetBundleName(assetName), assetName);

    public void StopSE()
    {
        foreach (var effect in effects) effect.Instance.Stop();
    }

    public void Update()
    {
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i].Instance.IsPlaying) continue;
            if (effects[i].Asset is { } asset) AssetBundleManager.Unload(asset);
            effects.RemoveAt(i);
        }
    }

    void ISoundCues.Play(string cue)
    {
        // Five units that are hit at once make one sound, not one that is five times as loud.
        if (lastCue == (cue, Time.FrameCount)) return;
        lastCue = (cue, Time.FrameCount);
        if (Enum.TryParse(cue, ignoreCase: true, out SEType type)) PlaySE(type);
        else Log.Error($"There is no sound '{cue}'. There are: {string.Join(", ", Enum.GetNames<SEType>())}.");
    }

    protected override void OnInitialize() => VolumeSetting.ApplyAll();

    IEnumerator ChangeMusic(float fadeoutDuration, float fadeinDuration)
    {
        // What is asked for during the fade-out is picked up after it; what is asked for during the fade-in takes another round.
        for (BGMType? started = null; started != CurrentType;)
        {
            if (music is { } old)
            {
                yield return Fade(old, 0, fadeoutDuration);
                old.Stop();
            }

            started = CurrentType;
            music = builtIn.Music(CurrentType) is { } clip ? mixer.Play(clip, AudioType.BGM, volume: 0, loops: true) : null;
            if (music is not null) yield return Fade(music, DefaultVolume, fadeinDuration);
        }
    }

    Tween Fade(AudioSource source, float to, float duration) =>
        Tween.Float(Object, source.Volume, to, duration, volume => source.Volume = volume);

    AudioSource? PlayEffect(AudioClip? clip, Asset? asset, float delay)
    {
        if (clip is null)
        {
            if (asset is not null) AssetBundleManager.Unload(asset);
            return null;
        }

        var source = mixer.Play(clip, AudioType.SE, delay: delay);
        effects.Add(new AudioSourceCache(source, asset));
        return source;
    }

    /// <summary>An effect that sounds, and its hold on a bundle if it has come from one.</summary>
    readonly record struct AudioSourceCache(AudioSource Instance, Asset? Asset);
}
