using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop.Tests;

/// <summary>What the system keeps from the window, or reports although it was meant for somebody else.</summary>
public sealed unsafe class LostInputTests : IDisposable
{
    private readonly GraphicsContext graphics = new("test", 360, 640, offscreen: true);
    private readonly GameWindow window;

    public LostInputTests() => window = new GameWindow(new World(ContentIndex.Locate()) { Strict = true }, graphics);

    public void Dispose()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Fact]
    public void APressEndsWhenAnotherWindowTakesTheFocusAndTheRelease()
    {
        var press = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        press.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
        var states = Play(
            press,
            new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Assert.Contains(true, states);
        Assert.False(states[^1]);
    }

    [Theory]
    [InlineData(300, true)]
    [InlineData(30, false)]
    public void AWideWindowIsPressedOnlyWhereTheGameIs(int x, bool isPressed)
    {
        SDL_SetWindowSize(graphics.Window, 600, 300);
        var press = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        press.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
        press.button.x = x;
        press.button.y = 150;

        Assert.Equal(isPressed, Play(press)[^1]);
    }

    [Fact]
    public void KeysOfTheInputMethodAreNotTheGames()
    {
        var escape = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        escape.key.key = SDL_Keycode.SDLK_ESCAPE;
        int escapes = 0;
        window.World.Ticked += () => escapes += window.World.Input.IsKeyPressed(Key.Escape) ? 1 : 0;

        fixed (byte* composed = "mao\0"u8, nothing = "\0"u8)
        {
            // The first cancels the word, and the second is for the game.
            Play(Editing(composed), escape, Editing(nothing), escape);
        }

        Assert.Equal(1, escapes);

        static SDL_Event Editing(byte* text)
        {
            var editing = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING };
            editing.edit.text = text;
            return editing;
        }
    }

    /// <summary>Lets these things happen, one in a tick, and answers whether the button was down in each tick.</summary>
    private List<bool> Play(params SDL_Event[] happenings)
    {
        // After a slow picture several ticks pass before the window hears of anything.
        const int TicksAfterwards = 30;
        var states = new List<bool>();
        var coming = new Queue<SDL_Event>(happenings);
        window.World.Ticked += () =>
        {
            states.Add(window.World.Input.IsDown);
            if (states.Count == happenings.Length + TicksAfterwards)
                window.World.Quit();
            if (!coming.TryDequeue(out var next))
                return;

            SDL_PushEvent(&next);
        };
        window.Run();
        return states;
    }
}
