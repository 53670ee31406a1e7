/*
 * Turns taps on objects of the yard into messages for YardMediator, and switches those objects on
 * and off. The constructor looks each one up by its path under the ground, gives it a click
 * handler and keeps it in things, so that EnablAllClick can reach them together. The TV and the
 * game box of the house lie outside the ground and are handled separately. Show only sets what is
 * visible and leaves the click handlers alone.
 */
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
        // It is only touched while toys are placed.
        ground.Get<BoxCollider>()?.IsOn = false;
        Basin = new YardFoodTool(ground);
        Cats = new YardCatTool(ground);
        things =
        [
            Listen("Plant/Box/cropTouch", OnPlantClick),
            Listen("Fishing/fishTouch", OnFishingClick),
            Listen("Pan/pan", () => Tell(MsgKey.OnClick_Pan)),
            Listen("cat_food/food", () => Tell(MsgKey.OnClick_Basin)),
            Listen("TV", () => Tell(MsgKey.OnClick_TV)),
        ];
    }

    public YardFoodTool Basin { get; }

    public YardCatTool Cats { get; }

    /// <summary>
    /// Looked up at each use, and null while there is no shopTrans.
    /// </summary>
    private static SceneObject? HouseTV => MainView.sceneViewHolder.shopTrans?.Find("s_TV");

    /// <summary>
    /// Sends the message that checks the entrance first; OnClick_Fishing would open the same dialog
    /// without asking. OnPlantClick does likewise.
    /// </summary>
    public static void OnFishingClick() => Tell(MsgKey.Show_Dialog_Discription_Fishing);

    public static void OnPlantClick() => Tell(MsgKey.Show_Dialog_Discription_Plant);

    /// <param name="enable">Whether taps are taken.</param>
    /// <param name="uselock">As for <see cref="VantorFunction.Widget.EnableClick"/>.</param>
    public void EnablAllClick(bool enable, int uselock)
    {
        // Holds null for a path that the ground lacks, so EnableClick is called with null for it.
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

    private static void Tell(MsgKey key) => MessageCenter.SendMessage<YardMediator>(key);

    /// <summary>
    /// The handler is assigned, not added: listening twice on one object keeps only the later
    /// action.
    /// </summary>
    private SceneObject? Listen(string path, Action click)
    {
        var thing = ground.Find(path);
        thing?.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = click;
        return thing;
    }
}
