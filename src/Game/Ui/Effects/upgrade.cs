using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.

/// <summary>The panel that celebrates a new level of the shop.</summary>
public sealed class upgrade : Component
{
    private const string CellTemplate = "Dialog/Prefabs/UpgradeCell";
    private const int OtherWayRound = 2;

    /// <summary>How many lines of full size the screen has room for. Where a shop opens more at once, all cells are smaller.</summary>
    private const int LinesWithRoom = 3;

    /// <summary>Seconds until what the level brings appears. The medal and the cheering cats have them for themselves.</summary>
    private const float FirstCellAfter = 1.1f;

    private const float NextCellAfter = 0.12f;
    private const float StoryHeight = 150;

    public Text level { get; set; } = null!;

    public Text levelAgain { get; set; } = null!;

    /// <param name="portrait">2 lets the two cats change places.</param>
    /// <param name="pictures">What the level brings, each with the name of the same index.</param>
    public void Show(int shopLevel, int portrait, IReadOnlyList<Picture?>? pictures = null, IReadOnlyList<string>? names = null)
    {
        level.Text = levelAgain.Text = shopLevel + "级";
        if (portrait == OtherWayRound)
        {
            var left = Object.Need<Image>("stage/left");
            var right = Object.Need<Image>("stage/right");
            (left.Source, right.Source) = (right.Source, left.Source);
        }

        ShowCells(pictures ?? [], names ?? []);
        Get<Timeline>()!.Replay();
    }

    /// <summary>Lets the medal and the cheering cats make way for somebody who moves in with the level, and tells who that is.</summary>
    public void MakeWay(string story)
    {
        var words = Object.Need<Text>("sheet/story");
        words.Text = story;
        words.Object.ActiveSelf = true;
        Grow(StoryHeight);
        Object.Need("sheet/content").Rect!.Stretch(top: StoryHeight);
        Get<Timeline>()!.Play("welcome");
    }

    private void ShowCells(IReadOnlyList<Picture?> pictures, IReadOnlyList<string> names)
    {
        var content = Object.Need("sheet/content");
        var grid = content.Need<GridLayout>("cells");
        var (columns, rows, size) = Fit(pictures.Count, grid.Columns);
        grid.Columns = columns;
        grid.Object.LocalScale = new Vector3(size, size, 1);
        Grow(((rows * size) - 1) * grid.Cell.Y);

        content.Need("thanks").ActiveSelf = pictures.Count == 0;
        foreach (var (i, picture) in pictures.Index())
        {
            var cell = World.Templates.Make(CellTemplate, grid.Object);
            cell.Need<Image>("img").Picture = picture;
            cell.Need<Text>("name").Text = names.ElementAtOrDefault(i) ?? "";
            cell.LocalScale = Vector3.Zero;
            cell.ScaleTo(1, 0.3f).Ease(Ease.OutBack).After(FirstCellAfter + (i * NextCellAfter));
        }
    }

    private void Grow(float height)
    {
        foreach (var grown in (SceneObject[])[Object, Object.Need("sheet")])
            grown.Rect!.SetHeight(grown.Rect.Height + height);
    }

    /// <summary>Shares the cells among the lines, in the largest size at which all have room.</summary>
    /// <param name="widest">How many cells of full size a line holds.</param>
    private static (int Columns, int Rows, float Size) Fit(int count, int widest)
    {
        int columns = widest;
        while (LinesOf(columns) * widest > LinesWithRoom * columns)
            columns++;

        int rows = LinesOf(columns);
        return (Math.Max(1, (count + rows - 1) / rows), rows, (float)widest / columns);

        int LinesOf(int perLine) => Math.Max(1, (count + perLine - 1) / perLine);
    }
}
