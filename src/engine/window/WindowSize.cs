using SDL;
using static SDL.SDL3;

namespace Quillmoor.Engine;

/// <summary>The size in which the window opens: the one that the player last gave it, as far as the display has room for it.</summary>
readonly record struct WindowSize(int Width, int Height, bool IsMaximized = false)
{
    const string WidthKey = "WindowWidth", HeightKey = "WindowHeight", MaximizedKey = "WindowIsMaximized";
    const float ShareOfDisplay = 0.9f;

    public static readonly WindowSize Smallest = Upright(400);

    /// <summary>What the display has left beside its bars.</summary>
    public static unsafe WindowSize Room
    {
        get
        {
            SDL_Rect room;
            return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? new WindowSize(room.w, room.h) : new WindowSize(800, 600);
        }
    }

    /// <summary>How small the player may make it. A display that magnifies a lot can have less room than would be good.</summary>
    public static WindowSize SmallestIn(WindowSize room) => Upright(Math.Min(Smallest.Height, (int)(room.Height * ShareOfDisplay)));

    public static WindowSize RecallIn(WindowSize room)
    {
        var size = new WindowSize(Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey));
        if (!size.Holds(SmallestIn(room)) || !room.Holds(size)) size = Upright((int)(room.Height * ShareOfDisplay));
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

    bool Holds(WindowSize other) => other.Width <= Width && other.Height <= Height;

    static WindowSize Upright(int height) => new((int)MathF.Round(height * Canvas.ReferenceSize.X / Canvas.ReferenceSize.Y), height);
}
