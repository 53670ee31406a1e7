using System.Numerics;
using Engine;
using QVFW;

namespace HrdCatScene;

/// <summary>Loads the levels, and converts between cells and positions on the board.</summary>
public sealed class Utils : Singleton<Utils>
{
    public const string filesPath = "HrdCatScene/Config/Map/";
    public const int cellSize = 160, xOffset = 638, yOffset = 700;

    /// <summary>The grid that is played on.</summary>
    public SlideGrid sj { get; private set; } = new();

    /// <summary>The level as it may look when it is solved.</summary>
    public SlideGrid win { get; private set; } = new();

    /// <summary>The top left corner of a cell.</summary>
    public static Vector2 MeshPos2LocalPos(int x, int y) => new((cellSize * x) - xOffset, yOffset - (cellSize * y));

    public static (int X, int Y) LocalPos2MeshPos(Vector2 position) =>
        ((int)MathF.Round((position.X + xOffset) / cellSize), (int)MathF.Round((yOffset - position.Y) / cellSize));

    /// <summary>Where a point of the world lies on a canvas, seen from its centre.</summary>
    public static Vector2 World2UGUI(Camera camera, Canvas canvas, Vector3 point) =>
        (camera.WorldToViewport(point).AsVector2() - new Vector2(0.5f)) * canvas.Object.Rect!.Size;

    public static T? FindInParents<T>(SceneObject? start) where T : Component => start?.Get<T>() ?? start?.GetAbove<T>();

    /// <summary>Null for a level that is missing or broken.</summary>
    public SlideGrid? ReadHRDLevelData(int level)
    {
        string path = $"{filesPath}s{level}";
        Engine.Log.Info("关 name：" + path);
        if (SlideGrid.Read(World.Current.Content.ReadText(path) ?? "") is not { } grids || !grids.Start.IsPlayable())
            return null;

        (sj, win) = grids;
        Engine.Log.Debug(sj.Sketch());
        return sj;
    }
}
