using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>Base of the small tools that run a part of the hub's interface.</summary>
public abstract class BaseYardTool(MainView view) : Notifier
{
    protected MainView view { get; } = view;
}

/// <summary>The name plate over a building, which leads to its upgrade.</summary>
public static class YardLabel
{
    private const float BesideSign = -.3f;

    public static void Bind(SceneObject label, YardMediator.MsgKey message) => label.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_Label);
        YardMediator.Send(message);
    };

    /// <summary>
    /// Shows the plate that promises an upgrade on an open building, one with a padlock on a locked one, and a plain one at the top level.
    /// </summary>
    public static void Show(SceneObject label, bool isOpen, bool isAtTop)
    {
        bool isPlain = isOpen && isAtTop;
        label.Need<Sprite>("plate").Source = isPlain ? "Yard/FullLabel" : isOpen ? "Yard/label" : "Yard/LockedLabel";
        var name = label.Need("Text");
        name.LocalPosition = name.LocalPosition with { X = isPlain ? 0 : BesideSign };
    }
}

/// <summary>The television in the yard and the one in the open shop.</summary>
public sealed class YardTVTool
{
    public YardTVTool(SceneObject ground)
    {
        TVFrameTrans = ground.Need("TV");
        TVFrameTrans.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => YardMediator.Send(YardMediator.MsgKey.OnClick_TV);
    }

    public static SceneObject? HouseTVTrans => MainView.sceneViewHolder.shopTrans?.Find("s_TV");

    public static SceneObject? Reddot_house => HouseTVTrans?.Find("redpoint");

    public SceneObject TVFrameTrans { get; }

    public SceneObject Reddot_yard => TVFrameTrans.Need("redpoint");

    public Vector3 transformPosition => TVFrameTrans.Need("tv/dianshi").Position;

    public static void EnableHouseClick(bool enable, int uselock) => VantorFunction.Widget.EnableClick(HouseTVTrans, enable, uselock);

    public void Show(bool show)
    {
        TVFrameTrans.ActiveSelf = show;
        HouseTVTrans?.ActiveSelf = show;
    }

    public void EnableYardAllClick(bool enable, int uselock) => VantorFunction.Widget.EnableClick(TVFrameTrans, enable, uselock);

    /// <summary>Does nothing, as everything ends with the scene.</summary>
    public void OnRemove() { }

    public void UpdateView() => QVFW.Log.ShowDebugLog("--TV UpdateView--", DebugLevel.Info, GetType());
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
            mPrefabDic[path] = template = World.Templates.Get(path);
        }
        return template;
    }

    public void DestroyResource() => mPrefabDic.Clear();
}
