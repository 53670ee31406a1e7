using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The television in the yard and the one in the open shop.</summary>
public sealed partial class YardTVTool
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

    public void UpdateView() => QVFW.Log.ShowDebugLog("--TV UpdateView--", DebugLevel.Info, GetType());
}
