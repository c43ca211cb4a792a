namespace Quillmoor.Tests;

public sealed class SoundTests : IDisposable
{
    const short Half = 16384, Quarter = 8192;

    readonly TestStage stage = new();
    readonly Mixer mixer = new() { IsHeard = true };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_slow_mono_clip_is_stretched_and_heard_on_both_sides()
    {
        mixer.Play(AudioClip.FromWav(TestWav.Pcm([0, Half, Half], rate: Mixer.Rate / 2)), AudioType.SE);

        Assert.Equal(new[] { 0, 0.25f, 0.5f, 0.5625f, 0.5f, 0.25f, 0 }.Select(level => new Vector2(level)), Mix(7));
    }

    [Fact]
    public void A_sound_may_begin_inside_without_a_click_and_run_faster()
    {
        short[] samples = [0, 0, Half, 0, Half, 0, Half, 0, Half, 0, Quarter, 0];
        var source = mixer.Play(AudioClip.FromWav(TestWav.Pcm(samples)), AudioType.SE, from: 2f / Mixer.Rate, speed: 2);

        Assert.Equal([0.125f, 0.25f, 0.375f, 0.5f], Mix(4).Select(frame => frame.X));
        Assert.Equal([0.25f, 0], Mix(2).Select(frame => frame.X));
        Assert.Equal(2f / Mixer.Rate, source.Place);
    }

    [Fact]
    public void The_end_of_a_loop_rings_over_its_next_pass()
    {
        mixer.Play(AudioClip.FromWav(TestWav.Pcm([Half, 0, 0, Quarter], loopFrame: 3)), AudioType.BGM, loops: true);

        Assert.Equal([0.5f, 0, 0, 0.75f, 0, 0, 0.75f], Mix(7).Select(frame => frame.X));
    }

    [Theory]
    [InlineData(0, 0, 0.5f)]
    [InlineData(0, -20, 0.05f)]
    [InlineData(-20, -20, 0.005f)]
    [InlineData(0, -80, 0)]
    public void Levels_of_master_and_group_multiply(float master, float effects, float heard)
    {
        mixer.SetLevel(AudioType.Master, master);
        mixer.SetLevel(AudioType.SE, effects);
        mixer.SetLevel(AudioType.BGM, -10);
        mixer.Play(AudioClip.FromWav(TestWav.Pcm([Half])), AudioType.SE);

        Assert.Equal(heard, Mix(1)[0].X, 1e-6f);
    }

    [Fact]
    public void Without_a_speaker_a_sound_lasts_its_time_on_the_games_clock()
    {
        var source = new Mixer().Play(AudioClip.FromWav(TestWav.Pcm(new short[95], rate: 100)), AudioType.SE, delay: 0.5f);

        Assert.Equal(44, stage.StepUntil(() => !source.IsPlaying));
    }

    [Fact]
    public void When_the_speaker_comes_back_music_is_where_it_would_be_and_old_effects_are_over()
    {
        mixer.IsHeard = false;
        short[] samples = [.. Enumerable.Range(0, 100).Select(i => (short)(i * 100))];
        mixer.Play(AudioClip.FromWav(TestWav.Pcm(samples, rate: 100)), AudioType.BGM, loops: true);
        mixer.Play(AudioClip.FromWav(TestWav.Pcm([Half, Half], rate: 100)), AudioType.SE);
        stage.Seconds(1.5f);
        mixer.IsHeard = true;

        Assert.Equal(50 * 100 / 32768f, Mix(1)[0].X, 1e-4f);
    }

    [Fact]
    public void A_stopped_sound_dies_away_without_a_click()
    {
        var source = mixer.Play(AudioClip.FromWav(TestWav.Pcm([Half])), AudioType.BGM, loops: true);
        Mix(4);
        source.Stop();

        Assert.Equal([0.375f, 0.25f, 0.125f, 0], Mix(4).Select(frame => frame.X));
        Assert.Equal(Vector2.Zero, Mix(1)[0]);
    }

    [Fact]
    public void Streamed_music_sounds_like_loaded_music_through_its_loops_and_falls_silent_if_its_file_goes()
    {
        const int Frames = 100_000;
        short[] samples = [.. Enumerable.Range(0, 2 * Frames).Select(i => (short)(i * 7 % Quarter))];
        byte[] file = TestWav.Pcm(samples, channels: 2, rate: 44100, loopFrame: 60_000);
        string path = Path.Combine(Directory.CreateDirectory(stage.Folders.Cache).FullName, "music.wav");
        File.WriteAllBytes(path, file);

        var loaded = mixer.Play(AudioClip.FromWav(file), AudioType.BGM, loops: true);
        var expected = Mix(2 * Frames);
        loaded.Stop();
        Mix(1);
        var streamed = mixer.Play(AudioClip.Stream(path), AudioType.BGM, loops: true);
        Assert.Equal(expected, Mix(2 * Frames));

        streamed.Stop();
        Mix(1);
        mixer.Play(AudioClip.Stream(path), AudioType.BGM, loops: true);
        File.Delete(path);
        Assert.Equal(Vector2.Zero, Mix(Frames)[^1]);
    }

    [Fact]
    public async Task Music_plays_on_while_the_disk_sleeps()
    {
        const int Frames = 3 * Mixer.Rate;
        short[] samples = [.. Enumerable.Range(0, 2 * Frames).Select(i => (short)(i * 7 % Quarter))];
        byte[] file = TestWav.Pcm(samples, channels: 2, loopFrame: Frames - 100);
        mixer.Play(AudioClip.FromWav(file), AudioType.BGM, loops: true);
        var expected = Mix(2 * Frames);

        using var disk = new SleepyDisk(file);
        var live = new Mixer { IsHeard = true, IsLive = true };
        live.Play(AudioClip.Stream(disk.Open), AudioType.BGM, loops: true);
        var heard = new Vector2[expected.Length];
        live.Mix(heard.AsSpan(0, 1));
        await disk.FallAsleepAfterTheEnd();

        // A mixer that waits for the disk never returns. One that leaves garbage has the sound wait for its collection.
        var cancel = TestContext.Current.CancellationToken;
        long garbage = await Task.Run(MixOn, cancel).WaitAsync(TimeSpan.FromSeconds(20), cancel);
        Assert.Equal(expected, heard);
        Assert.Equal(0, garbage);

        long MixOn()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            live.Mix(heard.AsSpan(1));
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public async Task A_tune_that_the_disk_has_refused_once_is_whole_in_a_later_pass()
    {
        const int Frames = 50_000;
        short[] samples = [.. Enumerable.Range(0, 2 * Frames).Select(i => (short)(i * 7 % Quarter))];
        byte[] file = TestWav.Pcm(samples, channels: 2);
        mixer.Play(AudioClip.FromWav(file), AudioType.BGM, loops: true);
        Mix(Frames);
        var expected = Mix(Frames);

        // Its length and its head have been read by then, but not yet the rest.
        int opened = 0;
        Stream Open() => ++opened == 3 ? throw new IOException() : new MemoryStream(file, writable: false);
        var live = new Mixer { IsHeard = true, IsLive = true };
        live.Play(AudioClip.Stream(Open), AudioType.BGM, loops: true);
        var heard = new Vector2[Frames];
        for (int pass = 0; pass < 100 && !heard.SequenceEqual(expected); pass++)
        {
            Array.Clear(heard);
            live.Mix(heard);
            await Task.Delay(TimeSpan.FromMilliseconds(20), TimeProvider.System, TestContext.Current.CancellationToken);
        }
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void A_file_that_is_cut_short_anywhere_is_refused()
    {
        byte[] file = TestWav.Pcm([1, 2, 3, 4], channels: 2, loopFrame: 1);

        for (int length = 0; length < file.Length; length++)
            Assert.Throws<InvalidDataException>(() => AudioClip.FromWav(file.AsMemory(0, length)));
    }

    Vector2[] Mix(int count)
    {
        var frames = new Vector2[count];
        mixer.Mix(frames);
        return frames;
    }

    /// <summary>Answers until its file has been read to the end, and then no more until the test is over.</summary>
    sealed class SleepyDisk(byte[] file) : IDisposable
    {
        readonly TaskCompletionSource hasReadAll = new();
        readonly ManualResetEventSlim isAwake = new(true);

        public Stream Open() => new Reading(this, file);

        public async Task FallAsleepAfterTheEnd()
        {
            await hasReadAll.Task;
            isAwake.Reset();
            // What was read last has yet to reach the music.
            await Task.Delay(TimeSpan.FromMilliseconds(100), TimeProvider.System);
        }

        public void Dispose() => isAwake.Set();

        sealed class Reading(SleepyDisk disk, byte[] file) : MemoryStream(file, writable: false)
        {
            public override int Read(Span<byte> buffer)
            {
                disk.isAwake.Wait();
                int count = base.Read(buffer);
                if (count == 0) disk.hasReadAll.TrySetResult();
                return count;
            }
        }
    }
}
