using System.Numerics;

namespace Engine;

/// <summary>One running game: its scenes, time, input and services. Needs no window; a test makes one with a hand-driven clock.</summary>
public sealed partial class World : IDisposable
{
    public const int TicksPerSecond = 60;

    /// <summary>The virtual screen that everything is laid out for.</summary>
    public static readonly Vector2 Screen = new(1080, 1920);

    /// <summary>Design pixels in one world unit.</summary>
    public const float PixelsPerUnit = 100;

    private static World? current;

    public World(ContentIndex? content = null, IHostClock? clock = null)
    {
        current = this;
        Content = content ?? new ContentIndex();
        Time = new Clock(clock ?? new ManualClock());
        Scenes = new Scenes(this);
        Models.Follow(Scenes);
        Routines = new Routines(this);
        Tweens = new Tweens(this);
        Graveyard = new Graveyard(this);
        Templates = new Templates(this);
        DrawOrder = new DrawOrder(this);
        Renderer = new Renderer(this);
        SetUp();
    }

    /// <summary>The game that runs in this process.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No world is running");

    public static bool Exists => current != null;

    public ContentIndex Content { get; }

    public Clock Time { get; }

    public Input Input { get; } = new();

    public Scenes Scenes { get; }

    public Routines Routines { get; }

    public Tweens Tweens { get; }

    public Templates Templates { get; }

    public PictureLibrary Pictures => Content.Pictures;

    public ModelLibrary Models => Content.Models;

    public DrawOrder DrawOrder { get; }

    public Renderer Renderer { get; }

    /// <summary>The one generator that the game draws from; seed it to repeat a run.</summary>
    public Random Random { get; private set; } = new(Environment.TickCount);

    /// <summary>
    /// Whether exceptions of scripts reach whoever runs the game, as tests want it. Otherwise they are reported and the game goes on.
    /// </summary>
    public bool Strict { get; set; }

    public bool QuitRequested { get; private set; }

    /// <summary>Whether a tick is under way. Saves that are written within one tick reach the disk together.</summary>
    public bool IsTicking { get; private set; }

    /// <summary>Grows with each change of the object tree. Whoever keeps a list of objects sees by it when to make the list anew.</summary>
    public int TreeVersion { get; internal set; }

    internal Callbacks Callbacks { get; } = new();

    internal Graveyard Graveyard { get; }

    /// <summary>Steps that other parts of the engine add to each tick, in the order of a tick.</summary>
    public event Action? PhysicsStep;

    public event Action? TimelineStep;

    public event Action? LayoutStep;

    /// <summary>Raised after each tick, also when something in it has failed.</summary>
    public event Action? Ticked;

    /// <summary>Raised for an error that the game survives.</summary>
    public event Action<string, Exception?>? Failed;

    public event Action? Disposing;

    public void Seed(int seed) => Random = new Random(seed);

    public void Quit() => QuitRequested = true;

    /// <summary>One sixtieth of a second of play.</summary>
    public void Tick()
    {
        current = this;
        IsTicking = true;
        try
        {
            Step();
        }
        finally
        {
            IsTicking = false;
            Ticked?.Invoke();
        }
    }

    /// <summary>Runs the game for some seconds at once, when the clock is driven by hand.</summary>
    public void Advance(double seconds)
    {
        for (int i = (int)Math.Round(seconds * TicksPerSecond); i > 0; i--)
            Tick();
    }

    public void SetFocus(bool focused) => Callbacks.Focus(focused);

    public void Report(string where, Exception? failure = null)
    {
        if (failure != null)
            Log.Error(where, failure);
        else
            Log.Error(where);

        Failed?.Invoke(where, failure);
    }

    internal bool CatchFailure(Exception e) => !Strict && e is not OutOfMemoryException;

    public void Dispose()
    {
        QuitRequested = true;
        Scenes.Clear();
        Disposing?.Invoke();
        Renderer.Dispose();
        if (current == this)
            current = null;
    }

    private void Step()
    {
        Time.Advance();
        Input.Take();

        // What the player does may place or measure a shaken thing, so it comes back to its true place before.
        Tweens.LiftSways();
        InputStep();
        Scenes.Step();
        Platform.Workers.MainThread.Pump(Time.Now);
        Callbacks.PhysicsTicks();
        if (Time.Delta > 0)
            PhysicsStep?.Invoke();

        Callbacks.Starts();
        Callbacks.Ticks();
        Routines.Step();
        Tweens.Step();
        Movements.Step();
        TimelineStep?.Invoke();
        Callbacks.LateTicks();
        LayoutStep?.Invoke();
        Tweens.LaySways();
        Routines.EndFrame();
        SoundStep();
        Graveyard.Bury();
    }

    // The parts of the engine that hook themselves in, one line each.
    partial void SetUp();

    partial void InputStep();
}
