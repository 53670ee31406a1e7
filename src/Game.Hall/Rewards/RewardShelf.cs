using System.Numerics;
using Engine;

namespace Review;

/// <summary>Lays cells into a scroll view, each line centred. The card around the view gets the height that the lines need.</summary>
public sealed class RewardShelf : Component
{
    public Template cell { get; set; } = null!;

    public int columns { get; set; } = 3;

    /// <summary>The most lines that are visible at once. Half a line shows the player that there are more.</summary>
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
