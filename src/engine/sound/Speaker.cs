using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Carries a <see cref="Mixer"/> to the sound card. The card asks on its own thread, so no slow frame is heard.</summary>
sealed unsafe class Speaker : IDisposable
{
    /// <summary>
    /// How many frames the card takes at once. Each time wakes up several threads: so few are for whoever taps and listens, and many for a
    /// game that nobody sees. Another number in between would cost the music a moment of silence.
    /// </summary>
    public const int Sleepy = 32768;

    /// <summary>macOS always has a second portion in hand.</summary>
    public static readonly int Prompt = OperatingSystem.IsMacOS() ? 1024 : 2048;

    const int Closed = 0;
    const int FramesAtOnce = 512;

    /// <summary>In milliseconds, for a card that asks a little late.</summary>
    const int LastBreath = 25;

    /// <summary>A game that sleeps may look a second later.</summary>
    const double SecondsBetweenLooks = 4;

    const double SilentSecondsBeforeClosing = 30;

    readonly Mixer mixer;
    GCHandle<Mixer> handle;
    SDL_AudioStream* stream;
    int pace;
    bool hasDevice;
    string? driver; // null where there has never been any sound
    int devicesInVain; // those that there were then: ALSA names one where there is no card
    Task change = Task.CompletedTask;
    double nextLook, lastHeard;

    public Speaker(Mixer mixer)
    {
        this.mixer = mixer;
        handle = new GCHandle<Mixer>(mixer);
        mixer.IsLive = true;
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Open(Prompt);
        mixer.IsHeard = hasDevice;
        if (!hasDevice)
        {
            Log.Info($"Playing without sound: {SDL_GetError()}");
            devicesInVain = CountDevices();
        }
        nextLook = Time.UnscaledElapsed + SecondsBetweenLooks;
    }

    /// <summary>To be called in every frame. It sees to it that the sound comes back with its server, and that silence costs nothing.</summary>
    public void Follow(int wantedPace)
    {
        if (!change.IsCompleted) return;
        double now = Time.UnscaledElapsed;
        if (now >= nextLook)
        {
            nextLook = now + SecondsBetweenLooks;
            hasDevice = FindDevice();
        }

        if (mixer.IsAudible) lastHeard = now;
        if (now > lastHeard + SilentSecondsBeforeClosing) wantedPace = Closed;
        if (wantedPace != pace && hasDevice)
        {
            if (pace == Closed) Open(wantedPace);
            else change = BeginReopening(wantedPace);
        }
        if (change.IsCompleted) mixer.IsHeard = pace != Closed;
    }

    public void Dispose()
    {
        change.Wait();
        Close();
        handle.Dispose();
    }

    static int CountDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    /// <summary>
    /// Where there has never been any sound, headphones may be plugged in, and SDL hears of them by itself.
    /// A driver that has lost its server never finds it again: only a new one does. It has to be of the same kind. Another would take the
    /// card for itself, and leave none to the server.
    /// </summary>
    bool FindDevice()
    {
        if (driver is null) return CountDevices() > devicesInVain;
        if (CountDevices() > 0) return true;
        SDL_DestroyAudioStream(stream);
        stream = null;
        pace = Closed;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return CountDevices() > 0;
    }

    // Apart, because a method that has a closure makes it each time, needed or not.
    Task BeginReopening(int newPace) => Task.Run(() => Reopen(newPace));

    /// <summary>Takes a while, as the card first plays what it has.</summary>
    void Reopen(int newPace)
    {
        Close();
        if (newPace != Closed) Open(newPace);
    }

    void Open(int newPace)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{newPace}");
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle<Mixer>.ToIntPtr(handle));
        mixer.IsHushed = false;
        hasDevice = stream != null && SDL_ResumeAudioStreamDevice(stream);
        pace = hasDevice ? newPace : Closed;
        if (hasDevice) driver = SDL_GetCurrentAudioDriver();
    }

    void Close()
    {
        if (stream == null) return;
        // Cut off, it would click. So the card asks once more, and is given what glides to silence.
        mixer.IsHushed = true;
        SDL_Delay((uint)(LastBreath + 1000 * pace / Mixer.Rate));
        SDL_DestroyAudioStream(stream);
        stream = null;
        pace = Closed;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint mixer, SDL_AudioStream* stream, int bytesWanted, int bytesInAll)
    {
        var frames = stackalloc Vector2[FramesAtOnce];
        for (int given = 0; given < bytesWanted; given += FramesAtOnce * sizeof(Vector2))
        {
            GCHandle<Mixer>.FromIntPtr(mixer).Target.Mix(new Span<Vector2>(frames, FramesAtOnce));
            SDL_PutAudioStreamData(stream, (nint)frames, FramesAtOnce * sizeof(Vector2));
        }
    }
}
