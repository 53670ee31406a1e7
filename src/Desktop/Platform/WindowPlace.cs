using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Where the player has put the window, so that the next start opens it there.</summary>
public sealed record WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised)
{
    /// <summary>Nobody could play in, or even find, a smaller window.</summary>
    internal const int SmallestSide = 200;

    private const string FileName = "window.txt";

    /// <summary>Frames and shadows may reach a little over the screen's edge.</summary>
    private const int Overlap = 16;

    /// <summary>Null before the first game, and where the file can't be used.</summary>
    public static WindowPlace? Read(string folder)
    {
        try
        {
            int[] numbers = [.. File.ReadAllText(Path.Combine(folder, FileName)).Split(' ').Select(int.Parse)];
            return numbers is [var x, var y, var width, var height, var isMaximised] && width >= SmallestSide && height >= SmallestSide
                ? new(x, y, width, height, isMaximised == 1)
                : null;
        }
        catch (Exception unusable) when (unusable is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public void Write(string folder)
    {
        try
        {
            File.WriteAllText(Path.Combine(folder, FileName), $"{X} {Y} {Width} {Height} {(IsMaximised ? 1 : 0)}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The window's place can't be kept: {failure.Message}");
        }
    }

    /// <summary>Where a window stands now. A maximised or fullscreen one keeps the place to which it will return.</summary>
    internal static unsafe WindowPlace? Of(SDL_Window* window, WindowPlace? last)
    {
        var state = SDL_GetWindowFlags(window);
        if (state.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED))
            return last == null ? null : last with { IsMaximised = true };
        if (state.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) || state.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return last;

        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return new(x, y, width, height, IsMaximised: false);
    }

    /// <summary>Whether the window can be seen whole on a screen with this room. Monitors come and go.</summary>
    internal bool FitsInto(SDL_Rect room) =>
        X >= room.x - Overlap && X + Width <= room.x + room.w + Overlap
        && Y >= room.y && Y + Height <= room.y + room.h + Overlap;
}
