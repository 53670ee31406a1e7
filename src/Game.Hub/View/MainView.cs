using System.Numerics;
using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>
/// The interface over the cafe and the yard. It finds its parts, gives them to the mediators that run it, and lets the camera follow
/// a touch that lands on the world. The parts stand in classes at the end, by the names that content gives them.
/// </summary>
public sealed class MainView : UIContext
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

    private void Register<T>(string name) where T : InheritViewMediator, new() =>
        Facade.GetInstance().RegisterMediator<T>(this, null, name);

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

    private bool IsToyTouched()
    {
        if (sceneViewHolder.camera3D is not { } camera)
            return false;

        World.Physics.Volumes.Cast(camera.RayAt(World.Input.Position), SightLength, touched, camera.Layers);
        return touched.Exists(hit => hit.Volume.Collider?.Object.Tag == TagGroundToy);
    }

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

    private static void ShowAll(bool show, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
            part.ActiveSelf = show;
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

    private static void MoveCamera(float height)
    {
        if (sceneViewHolder.camera3D?.Object is not { } camera)
            return;

        // The camera may still be on its way out of the wall. A new way would stop it there.
        camera.World.Tweens.Complete(camera);

        if (camera.LocalPosition.Y != height)
            camera.MoveYTo(height, CameraTime).Ease(Ease.Linear);
    }

    /// <summary>The buttons and panels.</summary>
    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject shopUI = form.Need("ShopUI");
        public readonly SceneObject bg = form.Need("ShopUI/bg");
        public readonly SceneObject dragBorder = form.Need("ShopUI/Border");
        public readonly SceneObject dotToYard = form.Need("ShopUI/Border/RightBorder/arrow/reddot");
        public readonly SceneObject dotToHouse = form.Need("ShopUI/Border/LeftBorder/arrow/reddot");
        public readonly WayPointer onward = form.Need<WayPointer>("ShopUI/Border/Onward");

        public readonly SceneObject top = form.Need("ShopUI/Frame_Top");
        public readonly Button btnShopInfo = Button(form, "Frame_Top/btn_shop");
        public readonly SceneObject fishMoney = form.Need("ShopUI/Frame_Top/FishMoney");
        public readonly Button btnMoney_smallDriedFish = Button(form, "Frame_Top/FishMoney/btn_smallDriedFish");
        public readonly Button btnMoney_silverDriedFish = Button(form, "Frame_Top/FishMoney/btn_silverDriedFish");
        public readonly Button btnMoney_goldenDriedFish = Button(form, "Frame_Top/FishMoney/btn_goldenDriedFish");
        public readonly SceneObject goldMoney = form.Need("ShopUI/Frame_Top/GoldMoney");
        public readonly Button btnMoney_stone = Button(form, "Frame_Top/GoldMoney/btn_stone");
        public readonly Button btnMoney_heart = Button(form, "Frame_Top/GoldMoney/btn_heart");
        public readonly Button btnMoney_redemptionticket = Button(form, "Frame_Top/GoldMoney/btn_redemptionticket");
        public readonly Button btnMoney_goldCoin = Button(form, "Frame_Top/GoldMoney/btn_goldCoin");

        public readonly SceneObject middle = form.Need("ShopUI/Frame_Middle");
        public readonly Button btnTask = Button(form, "Frame_Middle/Left/btn_task");
        public readonly Button btnDelivery = Button(form, "Frame_Middle/Left/btn_delivery", "外卖");
        public readonly Button btnMasterMatch = Button(form, "Frame_Middle/Left/Contests/Card/Panel/btn_masterMatch", "大师赛");
        public readonly Button btnMatch = Button(form, "Frame_Middle/Left/Contests/Card/Panel/btn_match", "赛事");
        public readonly Button btnStallMatch = Button(form, "Frame_Middle/Left/Contests/Card/Panel/btn_stallMatch", "摊位赛");
        public readonly Button btnCompetition = Button(form, "Frame_Middle/Left/Contests/Card/Panel/btn_competition", "竞技");
        public readonly Button btnChallenge = Button(form, "Frame_Middle/Left/Contests/Card/Panel/btn_s1", "挑战精英");
        public readonly Button btnRanking = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_ranking", "排名");
        public readonly Button btnUnion = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_union", "公会");
        public readonly Button btnTreasure = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_treasure", "宝藏");

        /// <summary>Leads back to the hall's house.</summary>
        public readonly Button btnHallHouse = Button(form, "Frame_Middle/Right/btn_hallHouse", "回小屋");
        public readonly Button btnGift = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_rmbGift", "特惠");
        public readonly Button btnRMB = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_RmbShop", "商城");
        public readonly Button btnVIP = Button(form, "Frame_Middle/Right/More/Card/Panel/btn_vip", "会员卡");

        /// <summary>Hold the entrances at the sides that matter less today.</summary>
        public readonly EntranceDrawer[] drawers =
            [form.Need<EntranceDrawer>("ShopUI/Frame_Middle/Left/Contests"), form.Need<EntranceDrawer>("ShopUI/Frame_Middle/Right/More")];

        /// <summary>The box with the rarer entrances, which the player pulls out from the edge of the screen.</summary>
        public readonly SceneObject middleBox = form.Need("ShopUI/Frame_Middle/Box");
        public readonly SceneObject middleBox_OpenPositionRect = form.Need("ShopUI/Frame_Middle/BoxOpenPosition");
        public readonly SceneObject middleBox_ClosePositionRect = form.Need("ShopUI/Frame_Middle/BoxClosePosition");
        public readonly Button btnArrow = Button(form, "Frame_Middle/Box/btn_arrow");
        public readonly SceneObject arrowIcon = form.Need("ShopUI/Frame_Middle/Box/btn_arrow/icon");
        public readonly Button btnMail = Button(form, "Frame_Middle/Box/Panel/btn_mail", "邮件");
        public readonly Button btnStore = Button(form, "Frame_Middle/Box/Panel/btn_store", "仓库");
        public readonly Button btnGoodsShop = Button(form, "Frame_Middle/Box/Panel/btn_goodsShop", "杂货铺");
        public readonly Button btnCustomer = Button(form, "Frame_Middle/Box/Panel/btn_customer", " 顾客");
        public readonly Button btnWaiter = Button(form, "Frame_Middle/Box/Panel/btn_waiter", "店员");
        public readonly Button btnShopSettings = Button(form, "Frame_Middle/Box/Panel/btn_shopSettings", "管理");
        public readonly Button btnSetting = Button(form, "Frame_Middle/Box/Panel/btn_setting", "设置");

        public readonly SceneObject bottom = form.Need("ShopUI/Frame_Bottom");
        public readonly Button btnLevelEntrance = Button(form, "Frame_Bottom/Panel/Left/btn_levelEntrance", "关卡入口");
        public readonly Button btnBackZodizi = Button(form, "Frame_Bottom/Panel/Left/btn_backZodizi", "返回店铺");
        public readonly Button btnCat = Button(form, "Frame_Bottom/Panel/btn_Cat", "猫咪");
        public readonly Button btnFood = Button(form, "Frame_Bottom/Panel/btn_Food", "餐品");
        public readonly Button btnToy = Button(form, "Frame_Bottom/Panel/Put/btn_toy", "布置");
        public readonly Button btnFurniture = Button(form, "Frame_Bottom/Panel/Put/btn_furniture", "布置");
        public readonly Button btnActivity = Button(form, "Frame_Bottom/Panel/btn_activity", "活动");
        public readonly Button btnLuckWheel = Button(form, "Frame_Bottom/Panel/btn_LuckWheel", "幸运转盘");

        public readonly Yard yard = new(form.Need("ShopUI/YardPanel"));
        public readonly House house = new(form.Need("ShopUI/ZodiziPanel"));
        public readonly Switch switchUI = new(form.Need("SwitchUI"));

        private static Button Button(SceneObject form, string path, string label = "") =>
            ThisFunction.FindButton(form.Need("ShopUI"), path, label)
                ?? throw new InvalidOperationException("The hub lacks the button " + path);
    }

    /// <summary>Where toys are chosen for the yard.</summary>
    public sealed class Yard(SceneObject root)
    {
        public readonly SceneObject root = root;
        public readonly SceneObject bottomPutting = root.Need("Frame_Bottom/Bottom_Set");
        public readonly SceneObject puttingBarInit = root.Need("Frame_Bottom/Bottom_Set/init_tip");
        public readonly SceneObject puttingBarContent = root.Need("Frame_Bottom/Bottom_Set/Set_Content");
        public readonly SceneObject puttingBarEmpty = root.Need("Frame_Bottom/Bottom_Set/empty_tip");
        public readonly SceneObject helpTrans = root.Need("Frame_Bottom/Bottom_Set/Help");
        public readonly SceneObject puttingScrollView = root.Need("Frame_Bottom/Bottom_Set/Set_Content/ScrollView");
        public readonly Button btnPuttingOk = root.Need<Button>("Frame_Bottom/Bottom_Set/Set_Content/btn_ok");
        public readonly Button btnPuttingQuit = root.Need<Button>("Frame_Bottom/Bottom_Set/init_tip/btn_quit");
    }

    /// <summary>Where furniture is chosen for the cafe, and the badges of its staff.</summary>
    public sealed class House(SceneObject root)
    {
        public readonly SceneObject root = root;
        public readonly SceneObject putting = root.Need("Frame_Putting");
        public readonly SceneObject putting_backPanel = root.Need("Frame_Putting/back");
        public readonly SceneObject putting_contentPanel = root.Need("Frame_Putting/Content");
        public readonly Button putting_backButton = root.Need<Button>("Frame_Putting/back/btn_back");
        public readonly Button putting_cancelButton = root.Need<Button>("Frame_Putting/Content/btn_cancel");
        public readonly Button putting_okButton = root.Need<Button>("Frame_Putting/Content/btn_ok");
        public readonly SceneObject putting_scrollView = root.Need("Frame_Putting/Content/ScrollView");
        public readonly SceneObject helpTrans = root.Need("Frame_Putting/Content/Help");
        public readonly SceneObject clerkBtn = root.Need("Frame_ClerkBtn");
        public readonly Button btnAdGift = root.Need<Button>("Frame_ClerkBtn/clerkRate_1/btn_adGift");
        public readonly Text txtAdGiftTime = root.Need<Text>("Frame_ClerkBtn/clerkRate_1/btn_adGift/time");
    }

    /// <summary>The street where the player changes to another shop.</summary>
    public sealed class Switch(SceneObject root)
    {
        public readonly SceneObject root = root;
        public readonly Text remainMoney = root.Need<Text>("Frame_Middle/Panel/money");
        public readonly ToggleGroup shopToggleGroup = root.Need<ToggleGroup>("Frame_Bottom/ShopToggle");
        public readonly SceneObject guideObj = root.Need("Frame_Middle/guideObj");
        public readonly SceneObject hint = root.Need("Frame_Bottom/hint");
    }

    /// <summary>The objects of the 3D scene. Each is looked for when it is first asked for, and again when it is gone.</summary>
    public sealed class SceneView
    {
        private SceneObject? knownGround, knownHouse, knownStore, knownZodizi, knownCold, knownOutdoor;
        private Camera? knownCamera, knownSwitchCamera;

        public Camera? camera3D => knownCamera.Alive() ?? (knownCamera = World.Current.Find("Main Camera 3D")?.Get<Camera>());

        public Camera? camera3D_switch =>
            knownSwitchCamera.Alive() ?? (knownSwitchCamera = outdoor?.Find("outdoor Camera 3D")?.Get<Camera>());

        public SceneObject? ground => knownGround.Alive() ?? (knownGround = World.Current.FindRoot("ground"));

        public SceneObject? house => knownHouse.Alive() ?? (knownHouse = World.Current.Find("House"));

        public SceneObject? store => knownStore.Alive() ?? (knownStore = house?.Find("store"));

        public SceneObject? zodizi => knownZodizi.Alive() ?? (knownZodizi = house?.Find("Zodizi"));

        public SceneObject? cold => knownCold.Alive() ?? (knownCold = house?.Find("Cold"));

        public CustomerCyc3D? cafe => store?.Get<CustomerCyc3D>();

        public SceneObject? outdoor => knownOutdoor.Alive() ?? (knownOutdoor = World.Current.Find("ShopOutdoor"));

        /// <summary>The rooms of the shop that is open.</summary>
        public SceneObject? shopTrans => ProxyCollection.yardProxy.data.shopType == ShopType.Zodizi ? zodizi : cold;

        /// <summary>The button of the player's bag, into which goods fly.</summary>
        public SceneObject? storeTrans { get; internal set; }

        public Button? smallDriedFishButton { get; internal set; }

        /// <summary>The badges of the staff.</summary>
        public SceneObject? clerk { get; internal set; }

        public SceneObject? dragBorder { get => field.Alive(); internal set; }
    }
}
