using System.Numerics;
using Engine;
using QVFW;

namespace RollDownScene;

/// <summary>Holds the level table and the templates of the blocks, and builds slabs of them.</summary>
public sealed class BuidingBlockMgr : Singleton<BuidingBlockMgr>
{
    public const float basecellSize = 1.27f;
    public const string resPathRoot = "RollDownScene/Prefabs/";

    public static readonly string[] cubePath = ["cubeA/", "cubeB/", "cubeC/", "cubeD/", "cubeE/", "cubeF/", "cubeG/"];

    /// <summary>The levels by their numbers; null for a broken one.</summary>
    public readonly Dictionary<int, LevelConfig?> levelDict = [];

    /// <summary>The number of the level at each position of the order.</summary>
    public readonly Dictionary<int, int> levelIndexDict = [];

    private Template[][] blockTemplates = [];

    /// <summary>The templates of one colour set, by shape. Each is read when it is first used.</summary>
    public static Template[] GetCubeDict(string set) =>
        [.. SlabPacking.Klist.Select((_, shape) => new Template(World.Current, $"{resPathRoot}{set}cube{shape}"))];

    /// <summary>The middle of a block's cell, seen from the block's origin: the top left corner of its anchor.</summary>
    public static Vector3 MiddleOf((int X, int Y) cell) => new Vector3(cell.X + 0.5f, -cell.Y - 0.5f, 0) * basecellSize;

    public void Init()
    {
        blockTemplates = [.. cubePath.Select(GetCubeDict)];
        if (levelIndexDict.Count > 0)
            return;

        var content = World.Current.Content;
        foreach (var (position, path) in content.List(LevelConfig.Folder, ContentKind.Text).Index())
        {
            string name = Path.GetFileName(path).ToLowerInvariant();
            levelIndexDict[position] = LevelConfig.NumberOf(name);
            levelDict.TryAdd(levelIndexDict[position], LevelConfig.Read(name, content.ReadText(path)!));
        }
    }

    /// <summary>Builds a slab with its top left corner at a place below the parent.</summary>
    public SceneObject CreateSite(int rows, Random random, SceneObject parent, Vector3 corner)
    {
        var slab = new SceneObject("cell", parent) { ActiveSelf = false, LocalPosition = corner };
        foreach (var (shape, column, row) in SlabPacking.GetCell(rows, random))
        {
            var block = blockTemplates[random.Next(cubePath.Length)][shape].Make(slab);
            block.Get<Kuai>()!.id = shape;
            block.LocalPosition = new Vector3(column, -row, 0) * basecellSize;
            block.ActiveSelf = true;
        }

        // Shown last, so that the bodies are made in their places.
        slab.ActiveSelf = true;
        return slab;
    }
}
