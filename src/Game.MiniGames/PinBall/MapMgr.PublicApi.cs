using Engine;

namespace PinBallScene;

public sealed partial class MapMgr
{
    /// <summary>Builds a map as an object of its own, to look at or to edit.</summary>
    [PublicAPI]
    public static SceneObject? CreateMapWithData(List<MapPoision> entries, string name)
    {
        if (entries.Count == 0)
        {
            Log.Error("未找到相关 Map文件");
            return null;
        }

        var map = new SceneObject(name);
        var nodes = new[] { TableNode, RivalNode, PlayerNode }.ToDictionary(node => node, node => new SceneObject(node, map));
        entries.ForEach(entry => InstantiatePrefebs(nodes[entry.Node], entry));
        return map;
    }
}
