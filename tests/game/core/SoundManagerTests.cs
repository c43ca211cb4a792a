namespace Quillmoor.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly TestStage stage = new(platform => platform with { Folders = platform.Folders with { ReadOnly = platform.Folders.Cache } });
    readonly SoundManager sound = SoundManager.Instance;

    public SoundManagerTests()
    {
        string[] tunes = ["bgm/title", "bgm/main", "bgm/quest", "bgm/ingame"];
        string[] effects = ["se/tap", "se/grow", "se/buff", "se/water", "se/knock", "se/foefall", "se/bossfall"];
        foreach (string name in tunes.Concat(effects))
        {
            var file = new FileInfo(Path.Combine(stage.Folders.ReadOnly, "packed/builtin/sounds", name + ".wav"));
            file.Directory?.Create();
            File.WriteAllBytes(file.FullName, TestWav.Pcm(new short[100], rate: 100));
        }
        sound.PlayBGM(BGMType.Title, 0, 0);
        stage.Steps(2);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Music_fades_out_before_the_next_begins_and_asking_twice_changes_nothing()
    {
        sound.PlayBGM(BGMType.Main, 1, 0);
        stage.Seconds(0.5f);
        Assert.Equal(0.25f, sound.GetBgmVolume(), 0.01f);

        stage.Seconds(0.6f);
        sound.PlayBGM(BGMType.Main, 1, 0);
        stage.Seconds(0.5f);
        Assert.Equal(1, sound.GetBgmVolume());
    }

    [Fact]
    public void Music_fades_no_faster_in_a_battle_at_double_speed()
    {
        Time.Scale = 2;
        sound.PlayBGM(BGMType.Main, 1, 0);
        stage.Seconds(0.5f);
        Assert.Equal(0.25f, sound.GetBgmVolume(), 0.01f);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void A_wish_during_the_fade_out_or_the_fade_in_is_met_at_once(float seconds)
    {
        sound.PlayBGM(BGMType.Main, 1, 1);
        stage.Seconds(seconds);
        sound.PlayBGM(BGMType.None, 1, 0);
        stage.Seconds(1.1f);

        Assert.Equal(0, sound.GetBgmVolume());
    }

    [Fact]
    public void An_evolution_that_is_torn_away_gives_the_music_its_volume_back()
    {
        var show = new SceneObject("show").Add<UIMonsterEvolutionPerformance>();
        show.Open();
        stage.Seconds(1);
        Assert.Equal(0, sound.GetBgmVolume());

        show.Object.Destroy();
        Assert.Equal(1, sound.GetBgmVolume());
    }

    [Fact]
    public void A_cross_fade_brings_the_new_music_in_at_once()
    {
        sound.CrossFadeBGM(BGMType.Quest, 1);
        stage.Seconds(0.5f);

        Assert.Equal(0.75f, sound.GetBgmVolume(), 0.01f);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void A_cross_fade_during_the_fade_out_or_the_fade_in_takes_its_place(float seconds)
    {
        sound.PlayBGM(BGMType.Main, 1, 1);
        stage.Seconds(seconds);
        sound.CrossFadeBGM(BGMType.Quest, 1);
        stage.Seconds(1.1f);
        Assert.Equal(1, sound.GetBgmVolume());

        stage.Seconds(1);
        Assert.Equal(1, sound.GetBgmVolume());

        sound.PlayBGM(BGMType.Title, 1, 0);
        stage.Seconds(0.5f);
        Assert.Equal(0.25f, sound.GetBgmVolume(), 0.01f);
    }

    [Theory]
    [InlineData(0.5f, 0.4f)]
    [InlineData(1.5f, 0.8f)]
    [InlineData(-1, 0.8f)]
    public void Scaling_only_makes_the_music_softer(float scale, float volume)
    {
        sound.SetBgmVolume(0.8f);
        sound.ScaleVolume(scale, 0.5f);
        stage.Seconds(0.5f);

        Assert.Equal(volume, sound.GetBgmVolume());
    }

    [Fact]
    public void Music_that_was_made_softer_is_itself_again_when_it_is_next_asked_for()
    {
        sound.ScaleVolume(0.5f, 0.5f);
        stage.Seconds(1);
        sound.PlayBGM(BGMType.Title, 0.5f, 0);
        stage.Steps();

        Assert.Equal(1, sound.GetBgmVolume());
    }

    [Fact]
    public void Home_goes_on_where_it_was_left()
    {
        List<float> beginnings = [];
        Stage.Service<Mixer>().Started += source => beginnings.Add(source.From);
        foreach (var type in new[] { BGMType.Main, BGMType.Title, BGMType.Main, BGMType.Title })
        {
            sound.PlayBGM(type, 0, 0);
            stage.Seconds(0.7f);
        }

        Assert.Equal([0, 0, 0.7f, 0], beginnings.Select(second => MathF.Round(second, 1)));
    }

    [Fact]
    public void Home_goes_on_where_a_cross_fade_has_ended_it()
    {
        List<float> beginnings = [];
        sound.PlayBGM(BGMType.Main, 0, 0);
        stage.Seconds(0.5f);
        sound.CrossFadeBGM(BGMType.Title, 0.2f);
        stage.Seconds(0.5f);
        Stage.Service<Mixer>().Started += source => beginnings.Add(source.From);
        sound.PlayBGM(BGMType.Main, 0, 0);
        stage.Seconds(0.5f);

        Assert.Equal(0.7f, Assert.Single(beginnings), 0.1f);
    }

    [Fact]
    public void Every_other_battle_in_a_land_begins_at_the_entry_of_its_tune()
    {
        foreach (string tune in new[] { "ingame", "ingamesnow" })
        {
            string file = Path.Combine(stage.Folders.ReadOnly, $"packed/builtin/sounds/bgm/{tune}.wav");
            File.WriteAllBytes(file, TestWav.Pcm(new short[100], rate: 100, loopFrame: 100, entryFrame: 40));
        }
        List<float> beginnings = [];
        Stage.Service<Mixer>().Started += source => beginnings.Add(source.From);
        const BGMType Land = BGMType.IngameSnow;
        foreach (var type in new[] { BGMType.Ingame, Land, BGMType.Title, Land, BGMType.Title, Land })
        {
            sound.PlayBGM(type, 0, 0);
            stage.Seconds(0.7f);
        }

        Assert.Equal([0, 0, 0, 0.4f, 0, 0], beginnings);
    }

    [Fact]
    public void Many_levels_at_once_are_a_few_sounds_one_after_another()
    {
        List<AudioSource> copies = [];
        Stage.Service<Mixer>().Started += copies.Add;
        for (int level = 0; level < 23; level++)
        {
            sound.PlaySE(SEType.Grow);
            stage.Steps();
            Assert.InRange(copies.Count(copy => copy.IsPlaying), 1, 3);
        }

        Assert.All(copies.Zip(copies.Skip(1)), pair => Assert.InRange(pair.Second.StartsAt - pair.First.StartsAt, 0.1, 0.2));
    }

    [Fact]
    public void A_sound_makes_room_for_a_later_copy_when_that_one_begins()
    {
        List<AudioSource> copies = [];
        Stage.Service<Mixer>().Started += copies.Add;
        for (int egg = 0; egg < 4; egg++)
        {
            sound.PlaySE(SEType.Grow, delay: 0.25f);
            stage.Seconds(0.1f);
        }

        Assert.All(copies, copy => Assert.True(copy.IsPlaying));
        stage.Seconds(0.2f);
        Assert.Equal([false, true, true, true], copies.Select(copy => copy.IsPlaying));
    }

    [Theory]
    [InlineData(SEType.BossFall, SEType.FoeFall)]
    [InlineData(SEType.FoeFall, SEType.BossFall)]
    public void A_boss_is_heard_for_all_who_fall_with_it(SEType first, SEType second)
    {
        List<AudioSource> falls = [];
        Stage.Service<Mixer>().Started += falls.Add;
        sound.PlaySE(first);
        sound.PlaySE(second);
        Assert.Equal(nameof(SEType.BossFall), Assert.Single(falls, fall => fall.IsPlaying).Clip.Name);

        stage.Seconds(0.2f);
        Assert.Equal(nameof(SEType.FoeFall), sound.PlaySE(SEType.FoeFall)?.Clip.Name);
    }

    [Fact]
    public void A_blow_is_softer_while_its_element_lands()
    {
        sound.PlaySE(SEType.Water);
        stage.Seconds(0.2f);
        Assert.Equal(0.5f, sound.PlaySE(SEType.Knock)?.Volume);

        stage.Seconds(0.5f);
        Assert.Equal(1, sound.PlaySE(SEType.Knock)?.Volume);
    }

    [Fact]
    public void Music_makes_way_for_a_jingle_and_comes_back_while_it_rings_out()
    {
        string file = Path.Combine(stage.Folders.ReadOnly, "packed/builtin/sounds/se/clear.wav");
        File.WriteAllBytes(file, TestWav.Pcm(new short[200], rate: 100));
        var mixer = Stage.Service<Mixer>();
        sound.PlaySE(SEType.Clear);
        stage.Seconds(0.5f);
        Assert.Equal(12, mixer.Hush);

        stage.Seconds(1.5f);
        Assert.Equal(0, mixer.Hush);
    }

    [Fact]
    public void The_tune_after_a_jingle_is_heard_from_its_first_beat()
    {
        string file = Path.Combine(stage.Folders.ReadOnly, "packed/builtin/sounds/se/clear.wav");
        File.WriteAllBytes(file, TestWav.Pcm(new short[200], rate: 100));
        var mixer = Stage.Service<Mixer>();
        sound.PlaySE(SEType.Clear);
        stage.Seconds(0.7f);
        Assert.InRange(mixer.Hush, 1, 12);

        sound.PlayBGM(BGMType.Main, 0, 0);
        stage.Steps(2);
        Assert.Equal((1, 0), (sound.GetBgmVolume(), mixer.Hush));
    }

    [Fact]
    public void Blessings_that_follow_each_other_climb_softly_and_begin_anew_after_a_pause()
    {
        List<float> speeds = [], volumes = [];
        Stage.Service<Mixer>().Started += source =>
        {
            speeds.Add(source.Speed);
            volumes.Add(source.Volume);
        };
        foreach (float pause in new[] { 0.3f, 0.3f, 3, 0.3f })
        {
            sound.PlaySE(SEType.Buff);
            stage.Seconds(pause);
        }

        Assert.Equal([1, 1.12f, 1.33f, 1], speeds.Select(speed => MathF.Round(speed, 2)));
        Assert.Equal([1, 0.46f, 0.46f, 1], volumes.Select(volume => MathF.Round(volume, 2)));
    }

    [Fact]
    public void Buttons_take_up_the_key_of_the_lobbys_tune_and_voices_stay_as_they_are()
    {
        sound.PlayBGM(BGMType.PvPMainMenu, 0, 0);
        Assert.Equal(1.12f, sound.PlaySE(SEType.Tap)?.Speed ?? 0, 0.01f);
        Assert.Equal(1, sound.PlaySE(SEType.Grow, semitones: 0)?.Speed);
    }

    [Fact]
    public void A_missing_sound_is_silent_reported_once_and_heard_again_when_it_is_back()
    {
        sound.PlayBGM(BGMType.Gacha, fadeoutDuration: 0, fadeinDuration: 0);
        Assert.Null(sound.PlaySE(SEType.Win));
        Assert.Null(sound.PlaySE(SEType.Win));
        Assert.Single(stage.Warnings, warning => warning.Contains("Win"));

        foreach (string file in (string[])["se/win.wav", "bgm/gacha.wav"])
            File.WriteAllBytes(Path.Combine(stage.Folders.ReadOnly, "packed/builtin/sounds", file), TestWav.Pcm(new short[100], rate: 100));
        stage.Seconds(PeriodWatch.SecondsToNextTry + 1);
        Assert.NotNull(sound.PlaySE(SEType.Win));
        sound.PlayBGM(BGMType.Gacha, fadeoutDuration: 0, fadeinDuration: 0);
        stage.Seconds(1);
        Assert.True(sound.GetBgmVolume() > 0);
    }

    [Fact]
    public void Stopping_effects_also_stops_those_that_still_wait()
    {
        var delayed = sound.PlaySE(SEType.Tap, delay: 5);
        stage.Seconds(2);
        Assert.True(delayed?.IsPlaying);

        sound.StopSE();
        Assert.False(delayed?.IsPlaying);
    }

    [Fact]
    public void A_volume_slider_sets_the_mixer_shows_its_number_and_is_remembered()
    {
        var menu = new VolumeMenu();
        var screen = new SceneObject("menu");
        screen.Add<ContextBehaviour>().Bind(menu);
        screen.Box("slider", 0, 0, 400, 60).Add(new SliderSlideAudio { AudioType = AudioType.BGM });
        stage.Steps();
        Assert.Equal("4", menu.Music);

        stage.Tap(new Vector2(1, 30));
        Assert.Equal(("0", -80), (menu.Music, Stage.Service<Mixer>().GetLevel(AudioType.BGM)));

        stage.Tap(new Vector2(200, 30));
        stage.Restart();
        _ = SoundManager.Instance;
        Assert.Equal((-2, -20), (Preferences.GetInt("BGMVol"), Stage.Service<Mixer>().GetLevel(AudioType.BGM)));
    }

    /// <summary>A group that is renamed would forget what players have chosen: its key has to stay.</summary>
    [Theory]
    [InlineData("MasterVol", AudioType.Master)]
    [InlineData("BGMVol", AudioType.BGM)]
    [InlineData("SEVol", AudioType.SE)]
    public void The_volumes_of_every_build_are_found(string key, AudioType group)
    {
        Preferences.SetInt(key, -3);

        Assert.Equal(-3, VolumeSetting.Get(group));
    }

    [Fact]
    public void A_menu_that_opens_again_shows_the_volume_that_is_set_now()
    {
        var menu = new VolumeMenu();
        var screen = new SceneObject("menu");
        screen.Add<ContextBehaviour>().Bind(menu);
        var slider = screen.Box("slider", 0, 0, 400, 60);
        slider.Add(new SliderSlideAudio { AudioType = AudioType.BGM });
        stage.Steps();
        stage.Tap(new Vector2(1, 30));

        screen.SetActive(false);
        Preferences.DeleteAll();
        screen.SetActive(true);
        stage.Steps();
        Assert.Equal(("4", 0), (menu.Music, slider.Get<Slider>()?.Value));
    }
}

public partial class VolumeMenu : Context
{
    [PropertyName("BGM_VALUE")] public partial string? Music { get; set; }
}

public sealed class BundledSoundTests : StoreTest
{
    [Fact]
    public void An_effect_plays_once_it_is_loaded_and_holds_its_bundle_while_it_sounds()
    {
        OpenStore(("Sounds/SE/Roar", AssetKind.Sound, TestWav.Pcm(new short[100], rate: 100)));
        var sound = SoundManager.Instance;
        Assert.Null(sound.PlaySE("Roar"));

        Game.Run(sound.LoadSE("Roar", code => Assert.Equal(ErrorCode.None, code)));
        var loadersHold = AssetBundleManager.LoadCache<AudioClip>("Sounds/SE/Roar", "Roar");
        Assert.True(sound.PlaySE("Roar")?.IsPlaying);
        AssetBundleManager.Unload(loadersHold); // the one just taken
        AssetBundleManager.Unload(loadersHold); // the load's own

        Assert.InRange(Game.StepUntil(() => !sound.IsCachedSE("Roar")), 30, 31);
    }
}
