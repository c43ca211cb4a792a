using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>The size in which the window opens: the one that the player last gave it, as far as the display has room for it.</summary>
readonly record struct WindowSize(int Width, int Height, bool IsMaximized = false)
{
    const string WidthKey = "WindowWidth", HeightKey = "WindowHeight", MaximizedKey = "WindowIsMaximized";
    const float ShareOfDisplay = 0.9f;

    public static readonly WindowSize Smallest = Upright(400);

    public static unsafe WindowSize Recall()
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? Recall(room.w, room.h) : Smallest;
    }

    public static WindowSize Recall(int roomAcross, int roomDown)
    {
        var size = new WindowSize(Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey));
        bool fits = size.Width >= Smallest.Width && size.Width <= roomAcross && size.Height >= Smallest.Height && size.Height <= roomDown;
        if (!fits) size = Upright(Math.Max((int)(roomDown * ShareOfDisplay), Smallest.Height));
        return size with { IsMaximized = Preferences.GetBool(MaximizedKey) };
    }

    /// <summary>A maximised window keeps the size that it goes back to.</summary>
    public void Remember()
    {
        Preferences.SetInt(MaximizedKey, IsMaximized ? 1 : 0);
        if (IsMaximized) return;
        Preferences.SetInt(WidthKey, Width);
        Preferences.SetInt(HeightKey, Height);
    }

    static WindowSize Upright(int height) => new((int)MathF.Round(height * Canvas.ReferenceSize.X / Canvas.ReferenceSize.Y), height);
}
