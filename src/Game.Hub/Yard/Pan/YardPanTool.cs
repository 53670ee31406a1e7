using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The stove with its pan.</summary>
public sealed class YardPanTool
{
    private const int ShownPan = 2;

    private readonly SceneObject label;
    private readonly PanAC pan;

    public YardPanTool(SceneObject ground)
    {
        label = ground.Need("Pan/label");
        pan = ground.Need<PanAC>("Pan/pan");
        reddotTrans = ground.Need("Pan/redpoint");
        UpdatePanPicture();
        YardLabel.Bind(label, YardMediator.MsgKey.Show_Dialog_Discription_Pan);
    }

    public SceneObject reddotTrans { get; }

    public Vector3 transformPosition => pan.Object.Position;

    public void UpdatePanPicture()
    {
        pan.init(ShownPan);
        pan.Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => YardMediator.Send(YardMediator.MsgKey.OnClick_Pan);
    }

    public void EnableClick(bool enable)
    {
        pan.Get<BoxCollider>()!.IsOn = enable;
        QVFW.Log.ShowDebugLog($"Pan BoxCollider enabled:{enable}", DebugLevel.Info, GetType());
    }

    public void EnableAllClick(bool enable, int uselock)
    {
        EnableClick(enable);
        VantorFunction.Widget.EnableClick(label, enable, uselock);
    }
}
