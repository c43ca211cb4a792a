/*
 * Turns SDL's events and the state of the canvas into calls on the pointer, the keyboard, the
 * cursor and the system's input method. Take handles one event at a time, while FollowMouse and
 * FollowFocus poll for what no event reports, such as an object that moves under a resting mouse.
 * Both directions depend on Viewport: positions from SDL lose its corner and scale on the way in,
 * and the edited field gains them on the way out. It must therefore match the window before events
 * are taken.
 */
using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>Hands the system's events to <see cref="Pointer"/> and <see cref="Keyboard"/>. The first finger arrives as a mouse.</summary>
sealed unsafe class WindowInput(SDL_Window* window)
{
    const int FramesBetweenLooks = 3;

    readonly Pointer pointer = Stage.Service<Pointer>();
    readonly Keyboard keyboard = Stage.Service<Keyboard>();
    readonly WindowCursor cursor = new();
    InputField? typingInto;
    (Rect Field, float Caret) toldOfTyping;
    bool isMouseInside;
    /// <summary>
    /// Values of the canvas's change count, kept so that an unchanged canvas costs no new look or
    /// measurement.
    /// </summary>
    long changesAtLastLook, changesWhenTold;

    public Viewport Viewport
    {
        get;
        set
        {
            field = value;
            // The edited field now lies elsewhere in the window though the canvas may not have
            // changed, so FollowFocus has to measure it again.
            changesWhenTold = 0;
        }
    }

    /// <summary>
    /// SDL gives mouse positions in points, but the viewport is in pixels: at a density of 2, a
    /// corner at 300 pixels is at 150 points.
    /// </summary>
    Vector2 CornerInPoints => Viewport.Corner / SDL_GetWindowPixelDensity(window);

    float PointsPerUnit => Canvas.Current.PixelsPerUnit / SDL_GetWindowPixelDensity(window);

    public void Take(SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                // A finger doesn't rest on the window as a mouse does, so FollowMouse must not
                // look again where it last was.
                isMouseInside = next.motion.which != SDL_TOUCH_MOUSEID;
                pointer.Move(OnCanvas(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                pointer.Press(OnCanvas(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                pointer.Release(OnCanvas(next.button.x, next.button.y));
                // A lifted finger points at nothing, whereas a mouse stays where its button was
                // released.
                if (next.button.which == SDL_TOUCH_MOUSEID) pointer.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // SDL counts turning the wheel away from the user as positive y; the pointer gets
                // -1 for 1.
                pointer.Wheel(OnCanvas(next.wheel.mouse_x, next.wheel.mouse_y), new Vector2(next.wheel.x, -next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                isMouseInside = false;
                pointer.Leave();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: pointer.Cancel(); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: keyboard.Type(next.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: keyboard.Compose(next.edit.GetText() ?? ""); break;
            // Keys without a meaning are passed over here; ordinary letters arrive as text input
            // instead.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Meaning(next.key) is { } key:
                keyboard.Press(key, extendsSelection: (next.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                break;
        }
    }

    /// <summary>Things come and go under a mouse that rests, too.</summary>
    public void FollowMouse()
    {
        if (pointer.IsHeld) return;
        cursor.Follow();
        if (!isMouseInside || Time.FrameCount % FramesBetweenLooks != 0 || Canvas.Current.Changes == changesAtLastLook) return;
        // Noted before looking, so that a change which the look itself causes leads to another
        // look.
        changesAtLastLook = Canvas.Current.Changes;
        pointer.LookAgain();
    }

    /// <summary>Has the input method run while a field is edited, with its candidates beside the caret.</summary>
    public void FollowFocus()
    {
        if (keyboard.Focus != typingInto)
        {
            SDL_StopTextInput(window); // also drops what was being composed for the previous field
            typingInto = keyboard.Focus;
            if (typingInto != null) SDL_StartTextInput(window);
            // Forgotten so that a new field with the same place and caret is still reported.
            toldOfTyping = default;
            changesWhenTold = 0;
        }
        if (typingInto == null || Canvas.Current.Changes == changesWhenTold) return;
        changesWhenTold = Canvas.Current.Changes;

        float scale = PointsPerUnit;
        // Scales first, then shifts: with 1.5 points per unit and a corner at 150, x = 100 becomes
        // 300.
        var field = typingInto.Object.CanvasRect.Transformed(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(CornerInPoints));
        // The input method is another program: telling it anything wakes it up.
        float caret = typingInto.CaretX * scale;
        if (toldOfTyping == (field, caret)) return;
        toldOfTyping = (field, caret);
        var area = new SDL_Rect { x = (int)field.X, y = (int)field.Y, w = (int)field.Width, h = (int)field.Height };
        SDL_SetTextInputArea(window, &area, (int)caret);
    }

    /// <summary>Alt and Enter, as in most games.</summary>
    public static bool MeansFullScreen(SDL_KeyboardEvent press) =>
        HasAlt(press.mod) && !press.repeat && press.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER;

    /// <summary>
    /// The inverse of the transform in FollowFocus. Positions in the margins fall outside the
    /// canvas, left of it with a negative x.
    /// </summary>
    Vector2 OnCanvas(float x, float y) => (new Vector2(x, y) - CornerInPoints) / PointsPerUnit;

    /// <summary>
    /// The order of the arms decides. Arrows and deleting keys come first, so they work with Alt
    /// and while repeating; Ctrl+Alt+V stops at the Alt arm and pastes nothing.
    /// </summary>
    static Key? Meaning(SDL_KeyboardEvent press) => press.key switch
    {
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        // The desktop's own keys have Alt, and so have those with which many keyboards type their third character.
        _ when HasAlt(press.mod) => null,
        // A key that is held down must not run through one window after another.
        SDL_Keycode.SDLK_SPACE or SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER or SDL_Keycode.SDLK_ESCAPE when press.repeat => null,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        _ when !IsShortcut(press.mod) => null,
        SDL_Keycode.SDLK_A => Key.SelectAll,
        SDL_Keycode.SDLK_X => Key.Cut,
        SDL_Keycode.SDLK_C => Key.Copy,
        SDL_Keycode.SDLK_V => Key.Paste,
        _ => null,
    };

    static bool IsShortcut(SDL_Keymod held) => (held & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;

    static bool HasAlt(SDL_Keymod held) => (held & SDL_Keymod.SDL_KMOD_ALT) != 0;
}
