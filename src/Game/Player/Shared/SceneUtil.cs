using Engine;

/// <summary>Which scenes of the hall are still being set up.</summary>
public static class SceneUtil
{
    private static readonly PerWorld<Dictionary<string, bool>> status = new(() => []);

    private static Dictionary<string, bool> _loadStatus => status.Value;

    public static bool IsSceneLoaded(Scene scene) => scene.Name.Length == 0 || _loadStatus.GetValueOrDefault(scene.Name, true);

    public static void SetLoadStatus(Scene scene, bool isLoaded) => _loadStatus[scene.Name] = isLoaded;

    public static void RemoveStatus(Scene scene) => _loadStatus.Remove(scene.Name);
}
