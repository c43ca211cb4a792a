using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Carries a <see cref="Mixer"/> to the sound card. The card asks on its own thread, so no slow frame is heard.</summary>
sealed unsafe class Speaker : IDisposable
{
    const int FramesAtOnce = 512;

    /// <summary>In milliseconds. By then the card has asked once more, and been given what glides to silence: cut off, it would click.</summary>
    const uint LastBreath = 50;

    readonly SDL_AudioStream* stream;
    GCHandle<Mixer> handle;

    public Speaker(Mixer mixer)
    {
        handle = new GCHandle<Mixer>(mixer);
        mixer.IsLive = true;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle<Mixer>.ToIntPtr(handle));

        mixer.IsHeard = stream != null && SDL_ResumeAudioStreamDevice(stream);
        if (!mixer.IsHeard) Log.Info($"Playing without sound: {SDL_GetError()}");
    }

    public void Dispose()
    {
        if (handle.Target.IsHeard)
        {
            handle.Target.SetLevel(AudioType.Master, Mixer.SilentDecibels);
            SDL_Delay(LastBreath);
        }
        SDL_DestroyAudioStream(stream);
        handle.Target.IsHeard = false;
        handle.Dispose();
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
