using System.Numerics;
using Engine;

namespace Review;

/// <summary>Three rows of five hexagons, on which materials slide and melt together.</summary>
internal sealed class ExampleBoard
{
    private const string Folder = "Prefabs/PlayGameScene/ComposeTips/";
    private const int Columns = 5, Rows = 3;
    private const float Tick = 1f / 90;
    private const float MergeStep = 0.03f;
    private const float MergeFlight = 0.16f;

    private readonly SceneObject area;
    private readonly Dictionary<int, (SceneObject View, int Level)> pieces = [];

    public ExampleBoard(SceneObject area)
    {
        this.area = area;
        for (int cell = 0; cell < Columns * Rows; cell++) Make(Folder + "Cell", cell);
    }

    public static Vector3 PlaceOf(int cell)
    {
        var (row, column) = Math.DivRem(cell, Columns);
        return new((column + row % 2 * 0.5f - 2.25f) * 124.4f, (row - 1) * 107.7f, 0);
    }

    public Vector3 PositionOf(int cell) => area.ToWorld(PlaceOf(cell));

    /// <param name="level">0 for what has none.</param>
    public void Put(int cell, int kind, int level)
    {
        var view = Make(Folder + "Material", cell);
        view.Get<Image>()!.Source = $"Hex/Material/{kind}";
        view.ScaleTo(1, 0.25f).From(0).Ease(Ease.OutBack);
        pieces[cell] = (view, level);
        ShowLevel(view, level);
    }

    /// <summary>Slides a material through cells and lets it bump against the last. Answers the seconds that this takes.</summary>
    public float MoveCell(int[] path)
    {
        pieces.Remove(path[0], out var piece);
        pieces[path[^1]] = piece;
        var points = Array.ConvertAll(path, PlaceOf);
        var bump = Vector3.Normalize(points[^1] - points[^2]) * 9;
        piece.View.Index = area.Children.Count - 1;
        piece.View.MoveAlong(points, 5 * path.Length * Tick).Ease(Ease.OutQuad)
            .Then(() => piece.View.MoveLocalTo(bump, 7 * Tick).Relative().Loop(2, LoopMode.PingPong));
        return (5 * path.Length + 15) * Tick;
    }

    /// <summary>Melts materials into the one on a cell. Answers the seconds that this takes.</summary>
    public float ComCell(int cell, int[] joining, bool isCombo)
    {
        int extra = joining.Length - 2 + (isCombo ? 1 : 0);
        var (view, level) = pieces[cell] = pieces[cell] with { Level = pieces[cell].Level + 1 + extra };
        foreach (var (index, from) in joining.Index())
        {
            pieces.Remove(from, out var joiner);
            joiner.View.MoveLocalTo(PlaceOf(cell), MergeFlight).After(index * MergeStep).Ease(Ease.InQuad).Then(joiner.View.Destroy);
        }
        view.ScaleTo(1.25f, MergeFlight + joining.Length * MergeStep).Ease(Ease.OutCubic).Then(() =>
        {
            ShowLevel(view, level);
            view.ScaleTo(1, 0.7f).From(new Vector3(1.5f, 0.8f, 1)).Ease(Ease.OutElastic);
            Make("Effects/StarBurst", cell).LocalScale = new Vector3(0.55f);
            if (extra > 0) Make("Effects/GainText", cell).Need<Text>("text").Text = isCombo ? $"连击 +{extra}" : $"额外 +{extra}";
        });
        return MergeStep * joining.Length + 0.6f;
    }

    public void CellToZero()
    {
        foreach (var (view, _) in pieces.Values) view.Destroy();
        pieces.Clear();
    }

    public void Remove() => KVX.VantorFunction.DestroyAllChild(area);

    private static void ShowLevel(SceneObject view, int level)
    {
        var digit = view.Need<Image>("level");
        (digit.Source, digit.Object.ActiveSelf) = ($"Hex/Digit/{level}", level > 0);
    }

    private SceneObject Make(string template, int cell)
    {
        var made = area.World.Templates.Make(template, area);
        made.LocalPosition = PlaceOf(cell);
        return made;
    }
}
