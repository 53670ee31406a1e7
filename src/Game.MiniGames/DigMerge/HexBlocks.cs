using System.Numerics;
using Engine;

namespace MiniGames.Merge;

/// <summary>The scene objects of a board and their animations. A block never changes its cell: only the numbers move.</summary>
public sealed class HexBlocks
{
    public const string CellTag = "kuai";

    private const float OddColumnDrop = 1;

    private static readonly Vector3 gone = new(0.001f, 0.001f, 1);

    /// <summary>The hexagons of the board, and the blocks with the numbers that lie on them, both by cell.</summary>
    public readonly SceneObject[] hex_px = new SceneObject[HexGrid.Count];
    public readonly SceneObject[] kuai = new SceneObject[HexGrid.Count];

    /// <param name="pitch">From column to column and from row to row.</param>
    public HexBlocks(SceneObject board, Template cell, Template block, Vector2 pitch)
    {
        foreach (int index in HexGrid.Cells)
        {
            var (row, column) = Math.DivRem(index, HexGrid.Side);
            var place = new Vector3(pitch.X * (column - (HexGrid.Side / 2)), (-pitch.Y * row) - (column % 2 * OddColumnDrop), 0);
            hex_px[index] = cell.Make(board);
            kuai[index] = block.Make(board);
            hex_px[index].Name = "Gird" + index;
            kuai[index].Name = "kuai" + index;
            hex_px[index].LocalPosition = kuai[index].LocalPosition = place;

            var label = hex_px[index].Need<WorldText>("text");
            label.Text = $"{index}";
            label.Order = 1;
            Grow(index);
        }
    }

    /// <summary>The index of a cell's object; null for anything else.</summary>
    public static int? IndexOf(SceneObject? hit) => hit?.Tag == CellTag ? int.Parse(hit.Need<WorldText>("text").Text) : null;

    public void Press(int cell) => Bounce(cell, 0.6f, 0.05f);

    public void Swell(int cell)
    {
        Bounce(cell, 1.6f, 0.1f);
        kuai[cell].MoveZTo(-1, 0.1f);
    }

    /// <summary>Lets a block stand out before it merges.</summary>
    public void Glow(int cell)
    {
        kuai[cell].StopTweens();
        kuai[cell].ScaleTo(1.2f, 0.2f).Ease(Ease.OutBack);
    }

    public void Shrink(int cell)
    {
        kuai[cell].StopTweens();
        kuai[cell].ScaleTo(gone, 0.3f).Ease(Ease.OutCirc);
    }

    public void Grow(int cell)
    {
        kuai[cell].LocalScale = gone;
        kuai[cell].ScaleTo(1, 0.1f).Ease(Ease.OutCirc);
    }

    public void Drop(int from, int to) => kuai[from].MoveLocalTo(hex_px[to].LocalPosition, 0.2f).After(0.15f).Ease(Ease.OutBack);

    /// <summary>Puts a block back on its cell, at rest.</summary>
    public void Settle(int cell, bool isEmpty)
    {
        kuai[cell].StopTweens();
        kuai[cell].LocalPosition = hex_px[cell].LocalPosition;
        kuai[cell].LocalScale = isEmpty ? gone : Vector3.One;
    }

    /// <summary>Plays the timeline of a popup over an object, which keeps the popup for the next time.</summary>
    public static SceneObject Pop(Template popup, SceneObject par, string name, string timeline, float height)
    {
        var shown = par.Find(name) ?? popup.Make(par);
        shown.Name = name;
        shown.LocalPosition = new Vector3(0, height, -1);
        shown.ActiveSelf = true;
        var moved = shown.Find(timeline)!;
        moved.ActiveSelf = true;
        moved.Get<Timeline>()!.Replay();
        return moved;
    }

    private void Bounce(int cell, float scale, float seconds) =>
        kuai[cell].ScaleTo(scale, seconds).Ease(Ease.InOutSine).Then(() => kuai[cell].ScaleTo(1, 0.8f).Ease(Ease.OutElastic));
}
