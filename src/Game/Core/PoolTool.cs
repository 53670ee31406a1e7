using Engine;

namespace KVX;

/// <summary>Keeps templates at hand under a key, mostly their path.</summary>
public static class PoolTool
{
    private static readonly PerWorld<Dictionary<string, SceneObject?>> templates = new(() => []);

    public static void Add(string key, SceneObject? template) => templates.Value[key] = template;

    public static SceneObject? Get(string key) => templates.Value.GetValueOrDefault(key);
}
