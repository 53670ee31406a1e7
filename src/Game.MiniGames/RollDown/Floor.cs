using System.Numerics;
using Engine;
using MiniGames;

namespace RollDownScene;

/// <summary>The tower: slabs from the top down, a counter line every ten rows, and the base. Slabs are added as others go.</summary>
public sealed class Floor : FieldPart
{
    private const float CellSize = BuidingBlockMgr.basecellSize, FirstLineY = 2.3f;
    private const int RowsBetweenLines = 10, MostSlabs = 20;
    private const string Parts = BuidingBlockMgr.resPathRoot + "base/";

    private int slabsMade;
    private int rowsMade;

    /// <summary>The row at which the next counter line lies, from the top down.</summary>
    private int nextLine;
    private float partOfSecond;

    private SceneObject Lines => Object.Parent!.Need("floorLine");

    /// <summary>Where the next slab begins.</summary>
    private float Bottom => -CellSize * rowsMade;

    public void Init()
    {
        rowsMade = slabsMade = nextLine = 0;
        foreach (var child in Object.Children.Concat(Lines.Children))
            child.Destroy();
    }

    public void CreateFloor()
    {
        for (int piece = 0; piece < MostSlabs; piece++)
            Create();
    }

    /// <summary>Takes a tapped block away. The first tap of a level starts its physics.</summary>
    public void Click(SceneObject block)
    {
        if (World.Time.Scale == 0)
            return;

        if (!State.isGameOver)
            main.Physics.Automatic = true;

        DestroyChild();
        ShowEffect(block);
        block.ActiveSelf = false;

        // What has come to rest on the block doesn't notice by itself that it is gone.
        foreach (var body in main.Physics.Bodies)
            body.IsAwake = true;
    }

    /// <summary>Removes the slabs that have no block left.</summary>
    public void DestroyChild()
    {
        for (int slab = 0; slab < Object.Children.Count; slab++)
        {
            if (!IsEmpty(Object.Children[slab]))
                continue;

            Log.Info("所有子节为空 可删除");
            Object.Children[slab].Destroy();
        }
    }

    public void ShowEffect(SceneObject block)
    {
        int shape = block.Get<Kuai>()!.id;
        var holder = new SceneObject($"{shape}", block.Parent) { LocalPosition = block.LocalPosition, LocalRotation = block.LocalRotation };
        foreach (var cell in SlabPacking.GetBlockLocalPosion(shape))
        {
            var effect = World.Templates.Make(Parts + "ClickEffect", holder);
            effect.LocalPosition = BuidingBlockMgr.MiddleOf(cell);
            effect.Get<Particles>()!.Colors = [block.Children[0].Get<Sprite>()!.Tint];
            effect.ActiveSelf = true;
        }

        holder.Destroy(afterSeconds: 1);
    }

    protected override void Tick()
    {
        if (!PlayClock.Count(ref partOfSecond, World.Time.Delta))
            return;

        DestroyChild();
        if (Object.Children.Count is >= 2 and < MostSlabs && !State.isGameOver)
            Create();
    }

    private static bool IsEmpty(SceneObject slab)
    {
        for (int block = 0; block < slab.Children.Count; block++)
        {
            if (slab.Children[block].ActiveSelf)
                return false;
        }

        return true;
    }

    /// <summary>Adds a slab of a height that the level allows, and the base below the last one.</summary>
    private void Create()
    {
        int total = State.CurrentTotlaFloor;
        if (rowsMade < total)
        {
            Log.Info($"totalRowLines:{rowsMade},totalInlevel:{total}");
            string[] heights = State.CurrentLevelRules.Split(',');
            int rows = Math.Min(int.Parse(heights[main.Dice.Next(heights.Length)]), total - rowsMade);
            if (rowsMade + rows == total)
                Log.Info($"超出总行数了:{rows}totalRowLines:{rowsMade}");

            var corner = new Vector3(-CellSize * SlabPacking.Columns / 2, Bottom, 0);
            BuidingBlockMgr.Instance.CreateSite(rows, main.Dice, Object, corner).Name = $"cell{slabsMade++}";
            rowsMade += rows;
            if (nextLine < total)
                AddLine(total - nextLine);
        }
        else if (Object.Children[^1].Tag != Main.BaseTag)
        {
            World.Templates.Make(Parts + "dizuo", Object).LocalPosition = new Vector3(0, Bottom, 0);
        }
    }

    private void AddLine(int rowsBelow)
    {
        var line = World.Templates.Make(Parts + "line1", Lines);
        line.Name = $"floor{rowsBelow}";
        line.Position = new Vector3(0, FirstLineY - (nextLine * CellSize), 0);
        line.Get<FloorLine>()!.SetText(rowsBelow);
        nextLine += RowsBetweenLines;
    }
}

/// <summary>Shows how many rows lie below it, and plays a sound for the first ball that passes.</summary>
public sealed class FloorLine : Component, ITriggerHandler
{
    public void SetText(int rows) => Object.Need<WorldText>("Text").Text = $"{rows}层";

    public void TriggerEntered(in Contact contact)
    {
        if (FieldPart.BallOf(contact) == null)
            return;

        RollDownAudio.Instance.PlayMusic(MusicType.GetScore);
        Object.ActiveSelf = false;
        Object.Destroy();
    }
}
