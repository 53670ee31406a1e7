using Engine;

namespace KVX;

/// <summary>Keeps templates at hand under a key, mostly their path.</summary>
public static class PoolTool
{
    private static readonly PerWorld<Dictionary<string, SceneObject?>> Templates = new(() => []);

    public static void Add(string key, SceneObject? template) => Templates.Value[key] = template;

    public static SceneObject? Get(string key) => Templates.Value.GetValueOrDefault(key);
}
