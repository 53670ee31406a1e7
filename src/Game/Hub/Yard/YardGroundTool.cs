using Engine;
using KVX;
using static Davo3VScene.YardMediator;

namespace Davo3VScene;

/// <summary>The things of the yard that can be tapped. Each tells the yard's mediator.</summary>
public sealed class YardGroundTool
{
    private readonly SceneObject ground;
    private readonly SceneObject?[] things;

    public YardGroundTool(SceneObject ground)
    {
        this.ground = ground;
        things =
        [
            Listen("Plant/Box/cropTouch", MsgKey.Show_Dialog_Discription_Plant),
            Listen("Fishing/fishTouch", MsgKey.Show_Dialog_Discription_Fishing),
            Listen("Pan/pan", MsgKey.OnClick_Pan),
            Listen("cat_food/food", MsgKey.OnClick_Basin),
            Listen("TV", MsgKey.OnClick_TV),
        ];
    }

    private static SceneObject? HouseTV => MainView.sceneViewHolder.shopTrans?.Find("s_TV");

    /// <param name="enable">Whether taps are taken.</param>
    /// <param name="uselock">As for <see cref="VantorFunction.Widget.EnableClick"/>.</param>
    public void EnablAllClick(bool enable, int uselock)
    {
        foreach (var thing in things)
        {
            VantorFunction.Widget.EnableClick(thing, enable, uselock);
        }
        HouseGameBoxTool.EnableAllClick(enable, uselock);
    }

    /// <inheritdoc cref="EnablAllClick"/>
    public void EnableHouseClick(bool enable, int uselock)
    {
        VantorFunction.Widget.EnableClick(HouseTV, enable, uselock);
        HouseGameBoxTool.EnableAllClick(enable, uselock);
    }

    /// <summary>Shows what the shop's level allows.</summary>
    public void Show(bool basin, bool tv)
    {
        ground.Find("cat_food")?.ActiveSelf = basin;
        ground.Find("TV")?.ActiveSelf = tv;
        HouseTV?.ActiveSelf = tv;
    }

    private SceneObject? Listen(string path, MsgKey key)
    {
        var thing = ground.Find(path);
        thing?.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => MessageCenter.SendMessage<YardMediator>(key);
        return thing;
    }
}
