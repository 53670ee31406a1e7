using System.Numerics;

namespace Engine;

/// <summary>What the window tells of pointer and keys, in the order in which it happened.</summary>
public abstract record InputEvent
{
    public sealed record Move(Vector2 At) : InputEvent;

    public sealed record Press(Vector2 At) : InputEvent;

    public sealed record Release(Vector2 At) : InputEvent
    {
        /// <summary>Another window got the release. It ends the press but is no tap, as the player may have let go anywhere.</summary>
        public bool IsElsewhere { get; init; }
    }

    public sealed record Secondary(Vector2 At) : InputEvent;

    public sealed record Scroll(Vector2 By) : InputEvent;

    public sealed record KeyDown(Key Key, bool IsRepeat = false) : InputEvent
    {
        /// <summary>Shift was held when the key went down.</summary>
        public bool Shift { get; init; }

        public bool Control { get; init; }
    }

    public sealed record KeyUp(Key Key) : InputEvent;

    /// <summary>Finished text, as typed or chosen from an input method.</summary>
    public sealed record Text(string Value) : InputEvent;

    /// <summary>Text still being composed by an input method.</summary>
    public sealed record Composition(string Value, int Caret) : InputEvent;
}
