using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Shows a stage in a portrait window, feeds it what the player does, and steps it in real time.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    // After a stall the game goes on where it was instead of leaping ahead.
    const float LongestStep = 0.1f;

    const int FramesBeforeRest = 10, FramesBeforeLongRest = 60 * Time.UsualFrameRate;

    /// <summary>Whatever blinks or takes turns by itself does so sooner.</summary>
    const int FramesBeforeSleep = 6 * Time.UsualFrameRate;

    // Milliseconds between two looks for news. Nobody waits for a window that can't be seen, but its battles may still be heard.
    const int Nap = 100, LongNap = 200, UnseenNap = 1000;

    const SDL_WindowFlags Unseen =
        SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    readonly Stage stage;
    readonly string title;
    readonly SDL_Window* window;
    readonly WindowPixels pixels;
    readonly WindowInput input;
    readonly Speaker speaker;
    readonly Renderer renderer = Stage.Service<Renderer>();
    readonly Clipboard clipboard = Stage.Service<Clipboard>();
    readonly Jobs jobs = Stage.Service<Jobs>();
    readonly FramePacer pacer = new();
    readonly WindowMargins margins = new();
    Viewport viewport;

    /// <summary>As it is, and as it was before: a maximised window goes back to that.</summary>
    WindowSize size, earlierSize;

    string shownTitle;
    bool hasNewSize, isExposed;
    int stillFrames;

    /// <exception cref="WindowException">There is no display.</exception>
    public GameWindow(Stage stage, string title)
    {
        this.stage = stage;
        this.title = shownTitle = title;
        // We draw on the processor; going through a graphics driver only makes presenting slower.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // SDL takes every window for a full-screen game's, for which some desktops switch off the effects of all others.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failure("find a display");
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XErrors.Outlive();
            XClicks.TakeOnce();
        }

        var room = WindowSize.Room;
        size = earlierSize = WindowSize.RecallIn(room);
        var kind = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, size.Width, size.Height, size.IsMaximized ? kind | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : kind);
        if (window == null) throw Failure("open its window");
        var smallest = WindowSize.SmallestIn(room);
        SDL_SetWindowMinimumSize(window, smallest.Width, smallest.Height);

        pixels = new WindowPixels(window);
        input = new WindowInput(window);
        speaker = new Speaker(Stage.Service<Mixer>());
        stage.Called += EndNap;
        clipboard.Window = this;
        FitCanvas();
    }

    static string Advice => OperatingSystem.IsLinux()
        ? " On Linux it needs a running desktop, which DISPLAY or WAYLAND_DISPLAY names, and that one's libraries, such as libXext."
        : "";

    /// <summary>
    /// Nobody sees the game, or nothing in it has moved for a while. But whoever waits for a server's answer doesn't nap: auto-play makes
    /// many calls, one after another.
    /// </summary>
    bool IsAtRest => FrameRate is null && !jobs.AreOpen && (!renderer.IsSeen || stillFrames > FramesBeforeRest);

    bool IsFullScreen => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    int NapTime => !renderer.IsSeen ? stage.KeepsDisplayAwake ? LongNap : UnseenNap
        : stillFrames > FramesBeforeSleep && !stage.IsUnderWay ? MillisecondsToFullSecond
        : stillFrames > FramesBeforeLongRest ? LongNap
        : Nap;

    /// <summary>Only with it come a new day, a new hour and whatever else goes by the clock.</summary>
    static int MillisecondsToFullSecond => 1000 - Time.UtcNow.Millisecond;

    /// <summary>True until the player closes the window, or the game asks to quit.</summary>
    public bool IsOpen => !stage.WantsToQuit;

    /// <summary>Without a pace, frames follow each other as fast as they can be drawn.</summary>
    public bool IsPaced { get; init; } = true;

    /// <summary>Pixels along the edges that are hidden although the system doesn't say so.</summary>
    public Insets CoveredEdges
    {
        get;
        set
        {
            hasNewSize |= field != value;
            field = value;
        }
    }

    /// <summary>Frames a second in place of the game's own rate. Time goes on at its usual speed.</summary>
    public int? FrameRate { get; set; }

    internal string ClipboardText
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>Plays until the window is closed.</summary>
    public void Run()
    {
        while (IsOpen) Frame(stage.Step);
    }

    /// <summary>Waits until a frame is due, has it stepped with the seconds that have passed, and shows it.</summary>
    public void Frame(Action<float> step)
    {
        bool rests = IsPaced && IsAtRest;
        if (rests && pacer.IsOnTime) pacer.Rest(Time.TargetFrameRate, NapTime);
        bool mayHaveNews = !rests || pacer.HasNews;
        float seconds = IsPaced ? pacer.WaitForFrame(FrameRate ?? Time.TargetFrameRate) : 1f / Time.TargetFrameRate;
        // Asking the system for news costs more than a frame in which little happens.
        stillFrames++;
        if (mayHaveNews)
        {
            ReadEvents();
            renderer.IsSeen = (SDL_GetWindowFlags(window) & Unseen) == 0;
        }
        if (hasNewSize)
        {
            FollowSize();
            FitCanvas();
        }
        step(Math.Min(seconds, LongestStep));
        input.FollowFocus();
        input.FollowMouse();
        FollowDisplaySleep();
        speaker.Follow(renderer.IsSeen ? Speaker.Prompt : Speaker.Sleepy);
        Present();
    }

    /// <summary>
    /// Shows news in the title bar and asks for attention, unless the player is looking at the game: then it says no. Earlier news stays behind
    /// it. Null takes all back.
    /// </summary>
    public bool Announce(string? news)
    {
        bool tells = news is not null && !SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
        shownTitle = tells ? $"{news} – {shownTitle}" : title;
        SDL_SetWindowTitle(window, shownTitle);
        XTitle.Show(window, shownTitle);
        if (tells) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        return tells;
    }

    /// <summary>The game goes on, but nobody sees or draws it.</summary>
    public void Hide() => SDL_HideWindow(window);

    /// <summary>A file that is no picture, or a damaged one, leaves the system's own icon.</summary>
    public void SetIcon(byte[] png)
    {
        using var codec = SKCodec.Create(new MemoryStream(png));
        if (codec is null) return;
        using var picture = SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Unpremul));
        if (picture is null) return;
        var icon = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    public void Dispose()
    {
        stage.Called -= EndNap;
        RememberSize();
        renderer.Detach();
        clipboard.Window = null;
        speaker.Dispose();
        pixels.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    /// <summary>From any thread.</summary>
    static void EndNap()
    {
        var call = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&call);
    }

    /// <summary>Fills the display, or goes back to the window that there was.</summary>
    void SwitchFullScreen()
    {
        RememberSize();
        SDL_SetWindowFullscreen(window, !IsFullScreen);
    }

    /// <summary>The system may say only after the new size that the window is maximised, and not at all while it is minimised.</summary>
    void FollowSize()
    {
        int width, height;
        if (IsFullScreen || SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        if (!SDL_GetWindowSize(window, &width, &height)) return;
        if (!size.IsMaximized && (width, height) != (size.Width, size.Height)) earlierSize = size;
        size = new WindowSize(width, height, SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED));
    }

    void RememberSize()
    {
        if (IsFullScreen) return;
        FollowSize();
        if (size.IsMaximized) earlierSize.Remember();
        size.Remember();
    }

    void FollowDisplaySleep()
    {
        if (stage.KeepsDisplayAwake != SDL_ScreenSaverEnabled()) return;
        if (stage.KeepsDisplayAwake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    void ReadEvents()
    {
        SDL_Event next;
        for (; SDL_PollEvent(&next); stillFrames = 0)
            switch (next.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: stage.Quit(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Announce(null); break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowInput.MeansFullScreen(next.key): SwitchFullScreen(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: isExposed = true; break;
                case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: FollowSize(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED
                    or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                    hasNewSize = true;
                    break;
                default: input.Take(next); break;
            }
    }

    void FitCanvas()
    {
        var sheet = pixels.Fit();
        input.Viewport = viewport = Viewport.In(sheet.Width, sheet.Height);
        Canvas.Current.Resize(viewport.Width, viewport.Height, viewport.Reaching(Insets.Max(UnsafeEdges(), CoveredEdges)));
        margins.Fit(sheet, viewport);
        renderer.Attach(viewport.Of(sheet));
        hasNewSize = false;
        isExposed = true;
    }

    Insets UnsafeEdges()
    {
        SDL_Rect safe;
        int width, height;
        if (!SDL_GetWindowSafeArea(window, &safe) || !SDL_GetWindowSize(window, &width, &height)) return default;
        float density = SDL_GetWindowPixelDensity(window);
        return new Insets(safe.x * density, safe.y * density, (width - safe.x - safe.w) * density, (height - safe.y - safe.h) * density);
    }

    void Present()
    {
        var changed = renderer.ChangedAreas;
        isExposed |= margins.Follow(renderer);
        if (isExposed) pixels.ShowAll();
        else if (changed.Count > 0)
        {
            Span<SDL_Rect> areas = stackalloc SDL_Rect[changed.Count];
            for (int i = 0; i < changed.Count; i++)
            {
                var (left, top, width, height) = changed[i];
                areas[i] = new SDL_Rect { x = viewport.Left + left, y = viewport.Top + top, w = width, h = height };
            }
            pixels.Show(areas);
        }
        if (changed.Count > 0) stillFrames = 0;
        isExposed = false;
    }

    internal static WindowException Failure(string attempt) => new($"The game could not {attempt}: {SDL_GetError()}.{Advice}");
}

/// <summary>The system would not give the game a window.</summary>
public sealed class WindowException(string message) : Exception(message);
