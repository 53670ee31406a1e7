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
            var closing = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED };
            if (--ticks == 0) SDL_PushEvent(&closing);
        };
        window.World.Scenes.Load("BootScene");
        window.Run();
        Assert.True(ticks <= 0);
    }
}
