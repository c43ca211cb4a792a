using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>The mouse's shape: a hand over what can be pressed, a beam over a field.</summary>
sealed unsafe class WindowCursor
{
    readonly Pointer pointer = Stage.Service<Pointer>();

    // Made when first shown; SDL frees them when it quits.
    readonly Dictionary<SDL_SystemCursor, nint> made = [];
    SDL_SystemCursor shown = SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT;

    public void Follow()
    {
        var shape = ShapeOver(pointer.PointedAt);
        if (shape == shown) return;
        shown = shape;
        if (!made.TryGetValue(shape, out nint cursor)) made[shape] = cursor = (nint)SDL_CreateSystemCursor(shape);
        SDL_SetCursor((SDL_Cursor*)cursor);
    }

    static SDL_SystemCursor ShapeOver(SceneObject? target) =>
        target is null ? SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT
        : target.Get<InputField>() is null ? SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER
        : SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT;
}
