namespace Quillmoor.Core;

/// <summary>Plays the game's music, one piece at a time, and its sound effects. Times are in seconds.</summary>
public sealed class SoundManager : SingletonBehaviour<SoundManager>, IUpdate, ISoundCues
{
    const float DefaultVolume = 1;

    /// <summary>Five units that are hit together make one sound, not one that is five times as loud.</summary>
    const float TogetherSeconds = 0.1f;

    /// <summary>The most copies of one effect that are heard together.</summary>
    const int MostCopies = 3;

    /// <summary>A tune that is taken up anywhere is not to burst in.</summary>
    const float ReturnSeconds = 0.5f;

    static readonly float[] OfABlow = [-0.7f, -0.3f, 0, 0.4f, 0.7f];

    // The notes stay in the keys of the battles' tunes.
    static readonly float[] OfAChime = [-2, 0, 3];

    /// <summary>
    /// By how many semitones an effect may be off, at random, so that it doesn't tire when it is heard forty times a minute.
    /// </summary>
    static readonly Dictionary<SEType, float[]> Takes = new(
    [
        .. MonsterSounds.Blows.Select(blow => KeyValuePair.Create(blow, OfABlow)),
        .. MonsterSounds.Orbs.Append(SEType.Cure).Select(chime => KeyValuePair.Create(chime, OfAChime)),
        new(SEType.Fall, [-1.5f, -0.7f, 0, 0.7f]),
        new(SEType.FoeFall, [-1.5f, 0, 1, 2]),
    ]);

    /// <summary>
    /// By how many semitones effects are higher over a tune. They are written in C, whose notes most tunes share; the lobby's is in D.
    /// </summary>
    static readonly Dictionary<BGMType, float> Keys = new() { [BGMType.PvPMainMenu] = 2 };

    /// <summary>
    /// What tells of something that happens all the time is softer when it comes again, and as loud as ever after so many seconds.
    /// </summary>
    static readonly Dictionary<SEType, float> Rests = new()
    {
        [SEType.Buff] = 3,
        [SEType.Cure] = 15,
        [SEType.Fall] = 5,
        [SEType.FoeFall] = 5,
        // While the game repeats a quest, it wins every few seconds.
        [SEType.Win] = 20,
        [SEType.Clear] = 20,
        // Ten eggs fall and crack within a second. Together they must not drown the fanfare for whoever hatches after them.
        [SEType.GachaEgg] = 1,
        [SEType.GachaEggIncubate] = 1,
    };

    const float SoftestRepeat = 0.4f;

    /// <summary>An element that greets a rare monster only accompanies the fanfare.</summary>
    const float SkillUnderJingle = 0.45f;

    /// <summary>A skill's blow lands in the middle of its element, which is loud enough for both.</summary>
    const float BlowUnderSkill = 0.5f;

    /// <summary>Up to eight blessings open a wave, one close upon the other: in semitones, they climb.</summary>
    static readonly float[] Climb = [0, 2, 5, 7, 9, 7, 9, 12];

    const float ClimbSeconds = 0.8f;

    readonly Mixer mixer = Stage.Service<Mixer>();
    readonly BuiltInSounds builtIn = new();
    readonly List<AudioSourceCache> effects = [];
    readonly Dictionary<BGMType, float> leftAt = [];
    readonly Dictionary<SEType, double> lastHeard = [];
    AudioSource? music;
    Coroutine? change;
    (float Out, float In) fades;
    BGMType lastBegun;
    (double Second, int Step) blessing = (double.NegativeInfinity, 0);

    public static new SoundManager Instance =>
        InstanceOrNull ?? new SceneObject(nameof(SoundManager)).Add(new SoundManager { dontDestory = true });

    /// <summary>The music that was last asked for.</summary>
    public BGMType CurrentType { get; private set; }

    public static string GenerateSEAssetBundleName(string assetName) => "Sounds/SE/" + assetName;

    /// <summary>Fades the playing music out, then this one in. Music that is already playing goes on, no longer hushed.</summary>
    public void PlayBGM(BGMType type, float fadeoutDuration, float fadeinDuration)
    {
        bool isChanging = change is { IsDone: false };
        if (type != CurrentType || music is null)
        {
            // The same, if it could not be read the last time.
            CurrentType = type;
            fades = (fadeoutDuration, fadeinDuration);
            if (!isChanging) change = StartCoroutine(ChangeMusic());
        }
        else if (!isChanging)
        {
            Fade(music, DefaultVolume, fadeinDuration);
        }
    }

    /// <summary>Fades this music in while the playing one fades out. It takes the place of a change that is under way.</summary>
    public void CrossFadeBGM(BGMType type, float duration)
    {
        if (builtIn.Music(type) is not { } clip) return;
        StopCoroutine(change);
        var old = music;
        CurrentType = type;
        music = mixer.Play(clip, AudioType.BGM, volume: old is null ? DefaultVolume : 0, loops: true, from: BeginningOf(clip));
        if (old is null) return;
        Fade(old, 0, duration).OnComplete(() => Leave(old));
        Fade(music, DefaultVolume, duration);
    }

    /// <summary>Makes the playing music softer; a scale outside 0 to 1 does nothing.</summary>
    public void ScaleVolume(float scale, float duration)
    {
        if (music is not null && scale is >= 0 and <= 1) Fade(music, music.Volume * scale, duration);
    }

    public float GetBgmVolume() => music?.Volume ?? 0;

    public void SetBgmVolume(float volume) => music?.Volume = volume;

    /// <param name="type">What to play.</param>
    /// <param name="delay">After so many seconds.</param>
    /// <param name="semitones">By how many it is higher than its recording. Without it, that goes by the effect and the tune.</param>
    /// <returns>Null if there is no such sound.</returns>
    public AudioSource? PlaySE(SEType type, float delay = 0, float? semitones = null)
    {
        // A boss that falls is heard for all who fall with it, whoever of them comes first.
        if (type == SEType.FoeFall && JustBegun(nameof(SEType.BossFall), delay) is { } boss) return boss;
        if (type == SEType.BossFall) JustBegun(nameof(SEType.FoeFall), delay)?.Stop();

        float higher = semitones ?? (type == SEType.Buff ? NextOfClimb()
            : Takes.TryGetValue(type, out float[]? takes) ? takes[Chance.Looks.Range(0, takes.Length)]
            : Keys.GetValueOrDefault(CurrentType));
        return PlayEffect(builtIn.Effect(type), null, delay, MathF.Pow(2, higher / 12), VolumeOf(type));
    }

    /// <summary>Plays an effect that <see cref="LoadSE"/> has fetched, and holds its bundle while it sounds.</summary>
    /// <returns>Null if it is not in memory.</returns>
    public AudioSource? PlaySE(string assetName)
    {
        var asset = AssetBundleManager.LoadCache<AudioClip>(GenerateSEAssetBundleName(assetName), assetName);
        return PlayEffect(asset?.CastedData, asset);
    }

    public IEnumerator LoadSE(string assetName, Action<ErrorCode> completedCallback) =>
        AssetBundleManagerWrapper.Load<AudioClip>(GenerateSEAssetBundleName(assetName), assetName, (code, _) => completedCallback(code));

    [UnusedByGame] public bool IsCachedSE(string assetName) => AssetBundleManager.IsLoaded(GenerateSEAssetBundleName(assetName), assetName);

    public void StopSE()
    {
        foreach (var effect in effects) effect.Instance.Stop();
    }

    public void Update()
    {
        float hush = 0;
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i].Instance.IsPlaying)
            {
                hush = Math.Max(hush, Ducking.Under(effects[i].Instance));
                continue;
            }

            if (effects[i].Asset is { } asset) AssetBundleManager.Unload(asset);
            effects.RemoveAt(i);
        }

        bool areHeard = mixer.GetLevel(AudioType.SE) > Mixer.SilentDecibels;
        mixer.Hush = Ducking.Glide(mixer.Hush, areHeard ? hush : 0);
    }

    void ISoundCues.Play(string cue)
    {
        if (Enum.TryParse(cue, ignoreCase: true, out SEType type)) PlaySE(type);
        else Log.Error($"There is no sound '{cue}'. There are: {string.Join(", ", Enum.GetNames<SEType>())}.");
    }

    protected override void OnInitialize() => VolumeSetting.ApplyAll();

    IEnumerator ChangeMusic()
    {
        // What is asked for during the fade-out is picked up after it; what is asked for during the fade-in cuts that short.
        for (BGMType? started = null; started != CurrentType;)
        {
            if (music is { } old)
            {
                yield return Fade(old, 0, fades.Out);
                Leave(old);
            }

            started = CurrentType;
            float place = GoesOn(CurrentType) ? leftAt.GetValueOrDefault(CurrentType) : 0;
            music = builtIn.Music(CurrentType) is { } clip
                ? mixer.Play(clip, AudioType.BGM, volume: 0, loops: true, from: place > 0 ? place : BeginningOf(clip))
                : null;
            if (music is null) continue;

            // A jingle keeps down the tune that it interrupts. The next one is heard from its first beat.
            mixer.Hush = 0;
            var fadeIn = Fade(music, DefaultVolume, place > 0 ? Math.Max(fades.In, ReturnSeconds) : fades.In);
            yield return new WaitUntil(() => fadeIn.IsDone || CurrentType != started);
            fadeIn.Kill();
        }
    }

    void Leave(AudioSource tune)
    {
        tune.Stop();
        if (Enum.TryParse(tune.Clip.Name, out BGMType type)) leftAt[type] = tune.Place;
    }

    /// <summary>Whether a tune goes on where it was left: in the places to which players come back all the time.</summary>
    static bool GoesOn(BGMType type) => type is BGMType.Main or BGMType.Quest or BGMType.PvPMainMenu or BGMType.Gacha;

    /// <summary>
    /// Most battles end before half of their tune has been heard. So every other one begins at its entry, but not the first in a land.
    /// </summary>
    float BeginningOf(AudioClip tune)
    {
        if (tune.Entry == 0) return 0;
        bool wasBegun = lastBegun == CurrentType;
        lastBegun = wasBegun ? BGMType.None : CurrentType;
        return wasBegun ? tune.Entry : 0;
    }

    Tween Fade(AudioSource source, float to, float duration) =>
        Tween.Float(Object, source.Volume, to, duration, volume => source.Volume = volume).Unscaled();

    float NextOfClimb()
    {
        double since = Time.UnscaledElapsed - blessing.Second;
        if (since >= TogetherSeconds) blessing = (Time.UnscaledElapsed, since < ClimbSeconds ? (blessing.Step + 1) % Climb.Length : 0);
        return Climb[blessing.Step];
    }

    float VolumeOf(SEType type)
    {
        if (Ducking.IsSkill(type) && effects.Exists(effect => effect.Instance.IsPlaying && Ducking.IsJingle(effect.Instance)))
            return SkillUnderJingle;
        if ((type == SEType.SpecialAttack || MonsterSounds.Blows.Contains(type)) && effects.Exists(effect => Ducking.IsLanding(effect.Instance)))
            return BlowUnderSkill;
        if (!Rests.TryGetValue(type, out float rest)) return 1;
        double since = Time.UnscaledElapsed - lastHeard.GetValueOrDefault(type, double.NegativeInfinity);
        lastHeard[type] = Time.UnscaledElapsed;
        return float.Lerp(SoftestRepeat, 1, (float)Math.Min(1, since / rest));
    }

    List<AudioSource> CopiesOf(string? name) =>
        [.. effects.Select(effect => effect.Instance).Where(copy => copy.IsPlaying && copy.Clip.Name == name)];

    /// <summary>The copy that begins together with what is to begin after that delay.</summary>
    AudioSource? JustBegun(string? name, float delay) =>
        CopiesOf(name).Find(copy => Math.Abs(copy.StartsAt - Time.UnscaledElapsed - delay) < TogetherSeconds);

    AudioSource? PlayEffect(AudioClip? clip, Asset? asset, float delay = 0, float speed = 1, float volume = 1)
    {
        var copies = CopiesOf(clip?.Name);
        var twin = JustBegun(clip?.Name, delay);
        if (clip is null || twin is not null)
        {
            if (asset is not null) AssetBundleManager.Unload(asset);
            return twin;
        }

        if (copies.Count >= MostCopies)
        {
            // The oldest sounds on until this one begins.
            var oldest = copies[^MostCopies];
            if (delay > 0) Tween.DelayedCall(Object, delay, oldest.Stop).Unscaled();
            else oldest.Stop();
        }

        var source = mixer.Play(clip, AudioType.SE, volume, delay, speed: speed);
        effects.Add(new AudioSourceCache(source, asset));
        return source;
    }

    /// <summary>An effect that sounds, and its hold on a bundle if it has come from one.</summary>
    readonly record struct AudioSourceCache(AudioSource Instance, Asset? Asset);
}
