using System.Numerics;
using Engine;
using QVFW;

namespace BounceBallScene;

/// <summary>The first black hole of a board, which waits for its other end.</summary>
public sealed record HoleInfo(int type, Vector2 meshPos, Kuai obj);

/// <summary>The board: builds the blocks of a map, moves them down, and finds targets among them.</summary>
public sealed class MapMgr : Singleton<MapMgr>
{
    private readonly List<Kuai> mapKuais = [];
    private readonly List<CastHit> crossed = [];
    private Main main = null!;
    private SceneObject mapRoot = null!;
    private SceneObject effects = null!;
    private Particles crumbs = null!;
    private HoleInfo? firstHole;

    public IReadOnlyList<Kuai> MapKuais => mapKuais;

    /// <summary>The row of the block that will reach the bottom line first.</summary>
    public int LowestMovingRow
    {
        get
        {
            int lowest = int.MaxValue;
            foreach (var block in mapKuais)
            {
                if (block.CanDown)
                    lowest = Math.Min(lowest, block.Row);
            }

            return lowest;
        }
    }

    /// <summary>Whether the block that has reached the bottom line is a biscuit. Most props come down and lose the level, too.</summary>
    public bool IsLostByBiscuit { get; set; } = true;

    /// <summary>Whether a rocket is on its way.</summary>
    public bool HasRockets => effects.GetBelow<RocketEffect>() != null;

    /// <summary>What rockets, frost and lightning may strike: shown numbered blocks without a prop.</summary>
    public IEnumerable<FangKuai> Targets =>
        mapKuais.OfType<FangKuai>().Where(block => block.IsNumbered && block.Prop == null && block.Object.ActiveSelf);

    public void Init(Main driver)
    {
        main = driver;
        mapRoot = driver.Object.Need("Map");
        effects = driver.Object.Need("Effects");
        crumbs = driver.Object.Need<Particles>("Crumbs");
        mapKuais.Clear();
    }

    /// <summary>Builds a board in place of what stands. Returns false for a text that is no map.</summary>
    public bool InitMap(string text)
    {
        firstHole = null;
        GameOverMap();
        if (BlockMap.Parse(text) is not { } map)
            return false;

        main.CurLevel = map.Level;
        main.CurVerticalCount = map.Rows;
        foreach (var block in map.Blocks)
            CreatKuai(block);

        RefreshKuaiShow();
        return true;
    }

    public void CreatKuai(MapBlock entry)
    {
        var made = mapRoot.World.Templates.Make(ProConst.Prefabs + TemplateOf(entry), mapRoot);
        made.Name = $"{entry.Column}_{entry.Row}";
        var block = made.Get<Kuai>()!;
        mapKuais.Add(block);
        block.Init(entry.Kind, entry.Shape, entry.Number, entry.Column, entry.Row);
        if (entry.Kind == KuaiType.FANGKUAI)
            ((FangKuai)block).InitProp(entry.Prop);
        if (entry.Kind == KuaiType.BLACKHOLE)
            addHole(block, entry.Shape, block.meshPos);
    }

    public void RefreshKuaiShow()
    {
        foreach (var block in mapKuais)
        {
            block.Object.ActiveSelf = block.Row <= Field.TopRow;
            block.CanDown = canDown((int)block.meshPos.X, block.Row);
        }
    }

    public bool canDown(int column, int row) => mapKuais.Find(block => block.meshPos == new Vector2(column, row - 1))?.CanDown ?? true;

    public void KuaisMoveDown()
    {
        Log.Info("落块");
        RefreshKuaiShow();

        // The first block that reaches the bottom line ends the game.
        for (int i = 0; i < mapKuais.Count && main.GetCurGameState != GameState.None; i++)
        {
            if (mapKuais[i].CanDown)
                mapKuais[i].MoveDown();
        }
    }

    public bool CheckGameOver() => !mapKuais.Exists(block => block.IsNumbered);

    public void GameOverMap()
    {
        mapKuais.ForEach(block => block.DestroyKuai());
        mapKuais.Clear();
        foreach (var effect in effects.Children)
            effect.Destroy();
    }

    public void DestroyKuai(Kuai block) => mapKuais.Remove(block);

    public List<FangKuai> RandomFindRocketKuai(int count) => Draw(Targets, count);

    /// <summary>Up to so many different ones of the candidates, at random.</summary>
    public List<FangKuai> Draw(IEnumerable<FangKuai> candidates, int count)
    {
        var all = candidates.ToArray();
        mapRoot.World.Random.Shuffle(all);
        return [.. all.Take(count)];
    }

    /// <summary>Adds the shown numbered blocks in the row or the column of a place to a list.</summary>
    public void FindInLine(Vector3 through, bool row, List<FangKuai> found)
    {
        var from = row ? new Vector2(Main.ScreenLeft, through.Y) : new Vector2(through.X, Main.ScreenTop);
        var to = row ? new Vector2(Main.ScreenRight, through.Y) : new Vector2(through.X, Main.ScreenBottom);
        main.Physics.AllOnSegment(from, to, crossed);

        foreach (var hit in crossed)
        {
            if (hit.Shape.Collider?.Get<FangKuai>() is { } block)
                found.Add(block);
        }
    }

    /// <summary>Makes an effect that lasts no longer than the level.</summary>
    public SceneObject MakeEffect(string template, Vector3 at)
    {
        var effect = effects.World.Templates.Make(ProConst.Prefabs + template, effects);
        effect.Position = at;
        return effect;
    }

    public void Crumble(Vector3 at)
    {
        crumbs.Object.Position = at;
        crumbs.Emit(7);
    }

    private static string TemplateOf(MapBlock entry)
    {
        if (entry.Kind is < KuaiType.FANGKUAI or > KuaiType.FENSAN)
            Log.Error($"类型错误:{(int)entry.Kind}");

        return entry.Kind switch
        {
            KuaiType.SANJIAO => "JiaoKuai",
            KuaiType.YUAN => "YuanKuai",
            KuaiType.BLACKHOLE => entry.Shape % 2 == 1 ? "HoleOutKuai" : "HoleInKuai",
            KuaiType.LIGHT => "LightKuai",
            KuaiType.TIEKUAI => "TieKuai",
            KuaiType.PAO => "PaoKuai",
            KuaiType.MUBAN => "MuBanKuai",
            KuaiType.FENSAN => "FenSanKuai",
            _ => "FangKuai",
        };
    }

    /// <summary>A board has two black holes or none. When the second one comes, the entrance learns where its exit is.</summary>
    private void addHole(Kuai hole, int shape, Vector2 cell)
    {
        const int Entrance = 0;
        if (firstHole == null)
        {
            firstHole = new HoleInfo(shape, cell, hole);
            return;
        }

        var (entrance, exit) = shape == Entrance ? (hole, firstHole.obj) : (firstHole.obj, hole);
        (entrance as BlackHoleKuai)?.holeOutObj = exit;
    }
}
