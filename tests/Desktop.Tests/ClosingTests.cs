/*
 * Runs the real window loop offscreen and ends it with events pushed into SDL's queue, as the
 * system would send them. Run returns only when the window has ended, so events are queued
 * beforehand or pushed from a Ticked handler while it runs. The tests cover closing during
 * loading, a refused close followed by a quit, and closing while minimised.
 */
using Engine;
using Modules;
using SDL;
using static SDL.SDL3;

namespace Desktop.Tests;

public sealed unsafe class ClosingTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(8)]
    public void AWindowClosedWhileTheGameLoadsEndsCleanly(int ticks)
    {
        GameModule.LoadAll();
        using var graphics = new GraphicsContext("test", 360, 640, offscreen: true);
        using var window = new GameWindow(new World(ContentIndex.Locate()) { Strict = true }, graphics);
        window.World.Ticked += () =>
        {
            // The count is 0 just once and then goes below, so a single request is sent however
            // many ticks follow.
            if (--ticks == 0)
                Push(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
        };
        window.World.Scenes.Load("BootScene");
        window.Run();
        Assert.True(ticks <= 0);
    }

    [Fact]
    public void TheCloseButtonMayAskButTheSystemDoesNotWait()
    {
        using var graphics = new GraphicsContext("test", 360, 640, offscreen: true);
        using var window = new GameWindow(new World(ContentIndex.Locate()) { Strict = true }, graphics);
        int questions = 0;
        int ticks = 0;
        // Refuses each time, so the window has to stay open until the quit arrives. The final
        // count of 1 shows that neither the second press nor the quit asked again.
        window.MayClose = () =>
        {
            questions++;
            return false;
        };
        window.World.Ticked += () =>
        {
            ticks++;
            if (ticks == 1)
            {
                // An impatient player presses the button twice.
                Push(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
                Push(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
            }

            if (ticks == 10)
                Push(SDL_EventType.SDL_EVENT_QUIT);
        };

        window.Run();

        Assert.Equal(1, questions);
        Assert.True(ticks >= 10);
    }

    [Fact]
    public void AMinimisedGameEndsAtOnce()
    {
        using var graphics = new GraphicsContext("test", 360, 640, offscreen: true);
        using var window = new GameWindow(new World(ContentIndex.Locate()) { Strict = true }, graphics);

        // Ends a game that goes on waiting, so that the test fails instead of standing still.
        bool isLate = false;
        // Fires once after 20 seconds, on another thread. The flag is set before the push, so it
        // is already true when Run returns because of it.
        using var rescue = new Timer(_ =>
        {
            isLate = true;
            Push(SDL_EventType.SDL_EVENT_QUIT);
        }, null, dueTime: 20_000, period: Timeout.Infinite);
        // Both events wait in the queue before Run starts, the minimising first, so the close
        // request meets a window that is already minimised.
        Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        Push(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);

        window.Run();

        Assert.False(isLate);
    }

    private static void Push(SDL_EventType type)
    {
        var happening = new SDL_Event { type = (uint)type };
        // SDL copies the event into its queue, so the address of a local is enough.
        SDL_PushEvent(&happening);
    }
}
