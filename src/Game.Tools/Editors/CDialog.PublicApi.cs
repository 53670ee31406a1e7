/*
 * Shorthands for the settings of a dialog, of which only the sibling order changes at once.
 */
using System.Numerics;
using Engine;

namespace Editors;

public abstract partial class CDialog
{
    [PublicAPI]
    public void SetPosition(float x, float y) => Position = new Vector2(x, y);

    [PublicAPI]
    public void SetBackground(Picture sprite) => BackgroundSprite = sprite;

    /// <summary>Also the place among the siblings.</summary>
    [PublicAPI]
    public void SetDepth(int depth)
    {
        // A negative depth becomes 0, since it also serves as an index.
        Depth = Math.Max(0, depth);
        Object.Index = Depth;
    }
}
