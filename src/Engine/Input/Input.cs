using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

public enum Key
{
    Escape, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Tab, Space, Shift, Control,
    A, C, V, X, Z, F5, F11, Other
}

/// <summary>
/// The pointer and the keys as one tick sees them. The window queues what happens; each tick takes what came since the last one,
/// so a press or release reaches exactly one tick. Points lie on the virtual screen, from its lower left corner.
/// </summary>
public sealed class Input
{
    private readonly List<InputEvent> queue = [];
    private readonly List<InputEvent> taken = [];
    private readonly HashSet<Key> held = [];

    public Vector2 Position { get; private set; }

    /// <summary>How far the pointer moved since the last tick.</summary>
    public Vector2 Moved { get; private set; }

    public bool IsDown { get; private set; }

    public bool IsPressed { get; private set; }

    public bool IsReleased { get; private set; }

    /// <summary>Another window got the release of this tick. It ends what was held, but must not shoot, pick or buy.</summary>
    public bool IsReleasedElsewhere { get; private set; }

    /// <summary>
    /// Whether the player is at this game, and not at work in another window. The window tells it. Most of the game goes on without its
    /// player; what could be lost meanwhile has to wait.
    /// </summary>
    public bool IsAttended { get; set; } = true;

    /// <summary>The secondary button was pressed in this tick.</summary>
    public bool IsSecondaryPressed { get; private set; }

    public Vector2 Scrolled { get; private set; }

    /// <summary>The field that is typed in and the corners of its caret; null while nobody types. Input methods open there.</summary>
    public (InputField Field, Vector2 Min, Vector2 Max)? Typing { get; set; }

    /// <summary>All that happened in this tick, in order.</summary>
    public IReadOnlyList<InputEvent> Events => taken;

    public void Add(InputEvent happening)
    {
        lock (queue)
            queue.Add(happening);
    }

    public void Move(float x, float y) => Add(new InputEvent.Move(new Vector2(x, y)));

    public void Press(float x, float y) => Add(new InputEvent.Press(new Vector2(x, y)));

    public void Release(float x, float y) => Add(new InputEvent.Release(new Vector2(x, y)));

    public bool IsKeyPressed(Key key)
    {
        foreach (var happening in taken)
            if (happening is InputEvent.KeyDown { IsRepeat: false } down && down.Key == key)
                return true;

        return false;
    }

    internal void Take()
    {
        taken.Clear();
        lock (queue)
        {
            int count = CountForOneTick();
            taken.AddRange(CollectionsMarshal.AsSpan(queue)[..count]);
            queue.RemoveRange(0, count);
        }

        IsPressed = false;
        IsReleased = false;
        IsReleasedElsewhere = false;
        IsSecondaryPressed = false;
        Scrolled = default;
        var before = Position;

        for (int i = 0; i < taken.Count; i++)
        {
            Apply(taken[i]);

            // Shift may be up again before the tick ends; what counts is the moment of the key.
            if (taken[i] is InputEvent.KeyDown key)
                taken[i] = key with { Shift = held.Contains(Key.Shift), Control = held.Contains(Key.Control) };
        }

        Moved = IsPressed ? default : Position - before;
    }

    /// <summary>
    /// After a slow picture the queue can hold a press and its release, or a release and the next press. They reach a tick each, as
    /// scripts that only ask how the pointer stands would miss one of them.
    /// </summary>
    private int CountForOneTick()
    {
        int first = queue.FindIndex(IsChange);
        int count = first >= 0 && queue.FindIndex(first + 1, IsChange) > first ? first + 1 : queue.Count;
        for (int i = 1; i < count; i++)
            if (MustWait(i))
                return i;

        return count;
    }

    /// <summary>
    /// A press takes the keyboard from the field, which must have got what was typed before. And scripts that ask whether a key was pressed
    /// hear of it once a tick. A field reads all keys in their order, and would show quick typing late if each took a tick.
    /// What is let go stays where that was, wherever the pointer went next.
    /// </summary>
    private bool MustWait(int place) => queue[place] switch
    {
        InputEvent.Press => queue.FindIndex(0, place, IsTyped) >= 0,
        InputEvent.Move => queue[place - 1] is InputEvent.Release,
        InputEvent.KeyDown { IsRepeat: false } key when Typing == null => queue.FindIndex(0, place, before => before == key) >= 0,
        _ => false,
    };

    private static bool IsChange(InputEvent happening) => happening is InputEvent.Press or InputEvent.Release;

    private static bool IsTyped(InputEvent happening) =>
        happening is InputEvent.KeyDown or InputEvent.Text or InputEvent.Composition;

    private void Apply(InputEvent happening)
    {
        switch (happening)
        {
            case InputEvent.Move(var at):
                Position = at;
                break;
            case InputEvent.Press(var at):
                Position = at;
                IsDown = true;
                IsPressed = true;
                break;
            case InputEvent.Release release:
                Position = release.At;
                IsDown = false;
                IsReleased = true;
                IsReleasedElsewhere = release.IsElsewhere;
                break;
            case InputEvent.Secondary(var at):
                Position = at;
                IsSecondaryPressed = true;
                break;
            case InputEvent.Scroll(var by):
                Scrolled += by;
                break;
            case InputEvent.KeyDown(var key, _):
                held.Add(key);
                break;
            case InputEvent.KeyUp(var key):
                held.Remove(key);
                break;
        }
    }
}
