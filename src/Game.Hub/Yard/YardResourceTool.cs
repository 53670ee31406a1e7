using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Caches the yard's templates by path, misses included.</summary>
public sealed class YardResourceTool : SingletonMonoScene<YardResourceTool>
{
    private readonly Dictionary<string, SceneObject?> mPrefabDic = [];

    public SceneObject? GetPrefab(string path)
    {
        if (!mPrefabDic.TryGetValue(path, out var template))
        {
            template = World.Templates.Get(path);
            mPrefabDic[path] = template;
        }

        return template;
    }

    public void DestroyResource() => mPrefabDic.Clear();
}
