/*
 * Builds a map as a stack of 9 by 9 and 8 by 8 layers, whose cells are switched on and off by
 * clicks. CreatNewLayer adds a layer on top but does not select it, so ChangeActiveLayer has to
 * follow. Clicks go to the layer at currentLayerIdx, and printData turns the chosen cells into
 * text in the form that Board.readMapData reads.
 */
using System.Numerics;
using Engine;

namespace RedidAdidovOzara;

/// <summary>Draws a map by hand, layer by layer, and prints it as a line of the map table.</summary>
public sealed class CreatNewMap : Component
{
    public readonly List<KuaiLayer> biankuais = [];
    public int currentLayerIdx;

    /// <summary>The frame of one cell.</summary>
    public Template Kuang { get; set; } = null!;

    public int Level { get; set; } = 1;

    public int typeCount { get; set; } = 3;

    public int GetAllKuaiCount => biankuais.Sum(layer => layer.GetKuaiCount);

    /// <param name="size">9 or 8.</param>
    public void CreatNewLayer(int size)
    {
        int depth = biankuais.Count;
        var layer = new KuaiLayer(new SceneObject("Layer" + depth, Object), depth, size == 9);
        // The narrow layer starts 0.285 further right and lower, about half a cell, so each of its
        // tiles lies over the corners of four wide ones.
        var origin = layer.isOdd ? new Vector3(-2.3f, 4, 0) : new Vector3(-2.015f, 3.715f, 0);
        for (int index = 0; index < size * size; index++)
        {
            var (y, x) = Math.DivRem(index, size);
            var cell = Kuang.Make(layer.obj);
            cell.Name = $"{x},{y}";
            cell.Position = origin + new Vector3(0.57f * x, -0.6f * y, 0);
            // Within a layer x + 10y is at most 88, below the step of 100, so a higher layer is
            // drawn over all lower ones.
            cell.Get<Sprite>()!.Order = (depth * 100) + x + (10 * y);
            PointerListener.Of(cell).Clicked += _ => ChangeKuaiState(cell.Name);
            layer.kuais.Add(new BianKuai(cell, x, y));
        }

        biankuais.Add(layer);
    }

    /// <summary>
    /// An index outside the stack is ignored and the selection stays as it was.
    /// </summary>
    public void ChangeActiveLayer(int depth)
    {
        if (depth < 0 || depth >= biankuais.Count)
            return;

        currentLayerIdx = depth;
        biankuais.ForEach(layer => layer.UnActive());
        biankuais[depth].Active();
    }

    public void ChangeKuaiState(string cellName) => biankuais.ElementAtOrDefault(currentLayerIdx)?.ChangeState(cellName);

    /// <summary>
    /// Leaves currentLayerIdx alone, so the caller must select a layer again.
    /// </summary>
    public void delLayer(int depth)
    {
        if (biankuais.ElementAtOrDefault(depth) is not { } layer)
            return;

        layer.Destroy();
        biankuais.Remove(layer);
    }

    public void delAllLayer()
    {
        biankuais.ForEach(layer => layer.Destroy());
        biankuais.Clear();
    }

    /// <summary>Logs and returns the map's line, or what is wrong with it.</summary>
    public string printData()
    {
        // Tiles vanish in threes, so another count could never be cleared. Six tiles of three
        // faces at level 1 begin "1,6,3;", followed by the layers from the bottom up.
        string text = GetAllKuaiCount % Hand.Triple != 0
            ? "地图数据错误!!! 不是3的倍数"
            : $"{Level},{GetAllKuaiCount},{typeCount};{string.Concat(biankuais.Select(layer => Layer.Write(layer.isOdd, layer.Chosen)))}";
        Engine.Log.Warn(text);
        return text;
    }
}
