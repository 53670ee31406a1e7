using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Base of the small tools that run a part of the hub's interface.</summary>
public abstract class BaseYardTool(MainView view) : Notifier
{
    protected MainView view { get; } = view;
}

/// <summary>The crates of the open shop, whose bell rings while something waits at the lorries.</summary>
public sealed class YardPurchaseTool
{
    public SceneObject? FrameTrans => MainView.sceneViewHolder.shopTrans?.Find("jinhuo");

    public SceneObject? reddotTrans => FrameTrans?.Find("redpoint");

    public void ShowAnimation(bool rings) => FrameTrans?.Get<Animator>()?.SetBool("ring", rings);
}

/// <summary>The takeout stand of the first shop.</summary>
public sealed class YardDeliveryTool
{
    public SceneObject? FrameTrans { get; } = MainView.sceneViewHolder.zodizi?.FindDeep("waimai");

    public SceneObject? reddotTrans => FrameTrans?.Find("redpoint");
}

public sealed class YardStarGrassTool(SceneObject ground)
{
    public SceneObject GrassTrans { get; } = ground.Need("Grass");
}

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
