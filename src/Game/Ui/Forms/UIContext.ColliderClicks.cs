using System.Numerics;
using Engine;

namespace Gloabal;

public abstract partial class UIContext
{
    /// <summary>The handlers of one object, and how far its press has come.</summary>
    internal sealed class ClickProperty
    {
        public Action? Click { get; set; }

        public Action? DoubleClick { get; set; }

        public Action? PressDown { get; set; }

        public Action<IReadOnlyList<Collider2D>>? PressDownWithHits { get; set; }

        public Action<bool>? PressUp { get; set; }

        public Action<IReadOnlyList<Collider2D>, bool>? PressUpWithHits { get; set; }

        public Action? LongPressDown { get; set; }

        public Action? LongPressUp { get; set; }

        /// <summary>Whether the object takes presses also when something lies over it.</summary>
        public bool IsAnyway { get; set; }

        public bool IsDown { get; set; }

        public Vector2 PressedAt { get; set; }

        public double PressedWhen { get; set; }

        public double ReleasedWhen { get; set; }

        /// <summary>When the first of two clicks came.</summary>
        public double? FirstClick { get; set; }

        /// <summary>Whether the object was still when the press became a long one; null before that.</summary>
        public bool? IsLongPress { get; set; }
    }
}
