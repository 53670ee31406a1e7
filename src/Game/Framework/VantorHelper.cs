using Engine;

namespace QVFW;

/// <summary>Finds and places objects of the scene.</summary>
public static partial class VantorHelper
{
    /// <summary>An object that is shown, by its name or path.</summary>
    public static SceneObject? FindGameObject(string name)
    {
        var found = World.Current.Find(name);
        if (found == null)
            Log.Warn($"场景中没有名为[{name}]的物件");

        return found;
    }
}
