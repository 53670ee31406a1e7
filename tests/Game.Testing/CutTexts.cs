/*
 * Lists active texts whose layout outgrows their own rectangle, or is wider than a parent that has
 * a HorizontalLayout.
 */
using Engine;

namespace Game.Testing;

public static class CutTexts
{
    /// <summary>The paths of the texts in sight that don't fit into their place.</summary>
    public static IEnumerable<string> In(World world) =>
        from text in world.FindAll<Text>() where text.Object.Active && (IsCut(text) || LeavesItsRow(text)) select text.Object.FullPath;

    private static bool IsCut(Text text)
    {
        var layout = text.Layout;
        var room = text.Object.Rect!.Size;
        // Height counts only from two lines on. In a room 100 wide, a layout of 101 still fits.
        return text.Text.Length > 0 && (layout.Width > room.X + 1 || (layout.LineCount > 1 && layout.Height > room.Y + 1));
    }

    private static bool LeavesItsRow(Text text) =>
        text.Object.Parent is { Rect: { } row } parent && parent.Get<HorizontalLayout>() != null && text.Layout.Width > row.Width;
}
