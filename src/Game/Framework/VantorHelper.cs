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
            Log.Warn($"景場中找不到GameObject[{name}]物件");

        return found;
    }
}
