using System.Numerics;
using Engine;

namespace Review;

/// <summary>
/// Stands beside a scroll view and sets cells into it, each line in the middle. The card around it is as high as they need.
/// </summary>
public sealed class RewardShelf : Component
{
    public Template cell { get; set; } = null!;

    public int columns { get; set; } = 3;

    /// <summary>More lines have to be scrolled. Half a line shows that there are more.</summary>
    public float mostLines { get; set; } = 3.5f;

    public List<SceneObject> Fill(int count)
    {
        var content = Get<ScrollView>()!.Content;
        var size = cell.Root!.Rect!.Size;
        int lines = Math.Max(1, (count + columns - 1) / columns);
        content.Rect!.SetHeight(lines * size.Y);
        var card = Object.Parent!.Rect!;
        card.SetHeight(card.Height - Object.Rect!.Height + MathF.Min(lines, mostLines) * size.Y);
        return [.. Enumerable.Range(0, count).Select(Make)];

        SceneObject Make(int index)
        {
            var (line, column) = Math.DivRem(index, columns);
            int inLine = Math.Min(columns, count - line * columns);
            var made = cell.Make(content);
            made.Rect!.Offset = new Vector2(column - (inLine - 1) / 2f, -line - 0.5f) * size;
            return made;
        }
    }
}
