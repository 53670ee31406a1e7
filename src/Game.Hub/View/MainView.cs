using System.Numerics;
using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>
/// The interface over the cafe and the yard. It finds its parts, gives them to the mediators that run it, and lets the camera follow
/// a touch that lands on the world.
/// </summary>
public sealed partial class MainView : UIContext
{
    public const string TAG_GROUND_BG = "GroundBg";

    private const string TagGroundToy = "GroundToy";
    private const float SightLength = 1000;

    /// <summary>How far the camera sinks while toys or furniture are placed. What it shows rises above the list at the bottom.</summary>
    private const float YardLowering = 1.7f, HouseLowering = 6;

    /// <summary>Degrees by which the camera looks down more, so that the front of the cafe stands clear of the list of furniture.</summary>
    private const float HouseTilt = 2.2f;
    private const float CameraTime = 0.1f;

    private static readonly PerWorld<SceneView> scene = new(() => new SceneView());

    private readonly List<VolumeHit> touched = [];

    /// <summary>
    /// How many graphics of the form catch the pointer everywhere. A touch that meets no others lands on the world behind them.
    /// </summary>
    private int mCanvasRootNumber;

    /// <summary>The objects of the hub's 3D scene.</summary>
    public static SceneView sceneViewHolder => scene.Value;

    public ViewHolder viewHolder { get; private set; } = null!;

    public YardGroundTool? groundTool { get; private set; }

    /// <summary>Whether furniture or toys are being placed.</summary>
    public bool IsPlacing => viewHolder.house.putting.Active || viewHolder.yard.bottomPutting.Active;

    /// <summary>
    /// Whether the player is in the cafe or the yard with all of their buttons: not in the street, in a small game or placing things.
    /// </summary>
    public bool IsAtHome => Object.Active && !IsPlacing && !viewHolder.switchUI.root.Active;

    public static SceneObject? FindReddot(Component? owner) => FindReddot(owner?.Object);

    public static SceneObject? FindReddot(SceneObject? owner) => owner?.Find("reddot");

    public static SceneObject? FindReddot_Icon_Activity(Component? owner) => owner?.Object.Find("reddot_icon_activity");

    /// <summary>Hides the buttons that are in the way while toys are placed in the yard, or shows them again.</summary>
    public void ShowToyPuttingUI(bool show)
    {
        viewHolder.yard.bottomPutting.ActiveSelf = show;
        ShowAll(!show, viewHolder.top, viewHolder.middle, viewHolder.bottom, viewHolder.dragBorder);
    }

    /// <summary>
    /// Hides the buttons that are in the way while furniture is placed in the cafe, or shows them again. The money stays visible.
    /// </summary>
    public void ShowHousePuttingUI(bool show)
    {
        var house = viewHolder.house;
        house.putting.ActiveSelf = show;
        ShowAll(!show, viewHolder.bg, viewHolder.btnShopInfo.Object, viewHolder.middle,
            viewHolder.bottom, house.clerkBtn, viewHolder.dragBorder);
    }

    /// <summary>Shows the buttons and the money that belong to the cafe, or those that belong to the yard.</summary>
    public void ShowBottomButton_House(bool show)
    {
        viewHolder.btnLevelEntrance.Object.ActiveSelf = true;
        viewHolder.btnBackZodizi.Object.ActiveSelf = false;
        viewHolder.btnToy.Object.ActiveSelf = !show;
        viewHolder.btnFurniture.Object.ActiveSelf = show;
        ShowMoney(ofCafe: show);
    }

    public void ShowMoney(bool ofCafe)
    {
        viewHolder.goldMoney.ActiveSelf = ofCafe;
        viewHolder.fishMoney.ActiveSelf = !ofCafe;
    }

    public void SwitchButtonState_FurnitureOk(bool enable)
    {
        var ok = viewHolder.house.putting_okButton;
        ok.Object.Find("Image")?.ActiveSelf = enable;
        ok.Object.Find("gray")?.ActiveSelf = !enable;
        ok.Interactive = enable;
    }

    public void ShowSwitchShopUI(bool show)
    {
        viewHolder.switchUI.root.ActiveSelf = show;
        viewHolder.shopUI.ActiveSelf = !show;
    }

    /// <summary>Shows the street with all shops, or the open shop again.</summary>
    public void ShowSwitchCamera(bool show)
    {
        sceneViewHolder.camera3D?.Object.ActiveSelf = !show;
        sceneViewHolder.camera3D_switch?.Object.ActiveSelf = show;
        sceneViewHolder.cafe?.OutDoorShow(!show);
    }

    public void MoveDownCamera(bool down) => MoveCamera(DragCameraScript.CameraPosition_Yard.Y - (down ? YardLowering : 0));

    /// <summary>Moves the cafe up in the picture, or back.</summary>
    public void MoveUpHouse(bool up)
    {
        MoveCamera(DragCameraScript.CameraPosition_House.Y - (up ? HouseLowering : 0));
        if (sceneViewHolder.camera3D?.Object is { } camera && camera.Get<DragCameraScript>() is { } drag)
            camera.TurnTo(new Vector3(drag.zodiziParam.angleX + (up ? HouseTilt : 0), 0, 0), CameraTime).Ease(Ease.Linear);
    }

    protected override void InitForm()
    {
        VantorFunction.Behaviour.Add(this);
        viewHolder = new ViewHolder(Object);
        ResolutionManager.OffsetUINotch(viewHolder.top);
        ResolutionManager.OffsetUINotch(viewHolder.middle);

        var scene = sceneViewHolder;
        scene.storeTrans = viewHolder.btnStore.Object;
        scene.smallDriedFishButton = viewHolder.btnMoney_smallDriedFish;
        scene.clerk = viewHolder.house.clerkBtn;
        scene.dragBorder = viewHolder.dragBorder;
        groundTool = scene.ground is { } ground ? new YardGroundTool(ground) : null;
        mCanvasRootNumber = Object.Children.Count(child => child.Get<Image>() is { IsOn: true, CatchesPointer: true });
    }

    protected override void RegisterMediator()
    {
        Register<HouseMediator>(Define.UI.Yard_House);
        Register<YardMediator>(Define.UI.Yard_Main);
        Register<MainViewMediator>(Define.UI.Yard_Other);
        Register<SwitchShopMediator>(Define.UI.Yard_Switch);
    }

    protected override void UnRegisterMediator()
    {
        var facade = Facade.GetInstance();
        facade.RemoveMediator<SwitchShopMediator>();
        facade.RemoveMediator<MainViewMediator>();
        facade.RemoveMediator<YardMediator>();
        facade.RemoveMediator<HouseMediator>();
        groundTool?.OnRemove();
        VantorFunction.Behaviour.Remove(this);
    }

    protected override void Tick()
    {
        if (World.Input.IsPressed && !VantorFunction.IsUIRaycast(mCanvasRootNumber) && !(IsPlacing && IsToyTouched()))
            BaseDragCamera.Enable_GroundDrag = true;
    }

    private static void ShowAll(bool show, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
            part.ActiveSelf = show;
    }

    private static void MoveCamera(float height)
    {
        if (sceneViewHolder.camera3D?.Object is not { } camera)
            return;

        // The camera may still be on its way out of the wall. A new way would stop it there.
        camera.World.Tweens.Complete(camera);

        if (camera.LocalPosition.Y != height)
            camera.MoveYTo(height, CameraTime).Ease(Ease.Linear);
    }

    private void Register<T>(string name) where T : InheritViewMediator, new() =>
        Facade.GetInstance().RegisterMediator<T>(this, null, name);

    private bool IsToyTouched()
    {
        if (sceneViewHolder.camera3D is not { } camera)
            return false;

        World.Physics.Volumes.Cast(camera.RayAt(World.Input.Position), SightLength, touched, camera.Layers);
        return touched.Exists(hit => hit.Volume.Collider?.Object.Tag == TagGroundToy);
    }
}
