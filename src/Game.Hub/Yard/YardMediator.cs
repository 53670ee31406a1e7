using System.Numerics;
using Engine;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Davo3VScene;

/// <summary>Answers the messages of the yard's things, its cats, dialogs and guides, see <see cref="ListAnswers"/>.</summary>
public sealed partial class YardMediator : InheritViewMediator
{
    private const int SkippedSeconds = 1800;

    /// <summary>The buildings with a name plate, by their name in the scene.</summary>
    private static readonly (int Type, string Name, UnlockEntranceType Entrance)[] buildings =
    [
        (YardBuilding.PanType, "Pan", UnlockEntranceType.Cook),
        (YardBuilding.PondType, "Fishing", UnlockEntranceType.FishPool),
        (YardBuilding.FlowerBoxType, "Plant", UnlockEntranceType.Flower),
    ];

    private Dictionary<MsgKey, Action<object?>> answers = [];
    private ToyPlacingMode placing = null!;

    private static AudioManager Audio => AudioManager.Instance;
    private static IHall Hall => IHall.Instance;
    private static PopupManager Popups => PopupManager.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;

    public enum MsgKey
    {
        OnClick_Basin = 0, OnClick_PlantBox = 1, OnClick_Fishing = 2, OnClick_Pan = 3, OnClick_TV = 4, OnClick_PlantBox_Harvest = 5,
        OnClick_Fishing_Harvest = 6, OnClick_Cat = 7, Show_Log_New = 8, Show_Toast_Dark_BG = 9, Show_Toast_Light_BG = 10,
        Show_Dialog_Discription_Pan = 11, Show_Dialog_Discription_Fishing = 12, Show_Dialog_Discription_SandBox = 13,
        Show_Dialog_Empty_Fishing = 14, Show_Dialog_Empty_Pan = 15, Show_Dialog_Discription_Plant = 16, AddFood = 17, Update_TV = 18,
        TimeElapse = 19, Cancel_Toy = 20, Enable_Setting_Click_Other = 21, ShowUIPanel = 22, FeedCatEnd = 23, Clear_Cat_SpeakPop = 24,
        Clear_Cat_HeartPop = 25, Refresh_CatSpeak = 26, CatInteract_Clear_BasinEmpty = 27, CatInteract_Clear = 28, ToPositionX = 29,
        Guide_CatFood_ShowToySetting = 30, Guide_CatFood_ClickBoxToy = 31, Guide_CatFood_ClickToyOk = 32,
        Guide_CatFood_CloseToySetting = 33,
    }

    private YardGroundTool Ground => view!.groundTool!;

    public override void OnRegister()
    {
        base.OnRegister();
        Construct();
        Init();
        Help.Add(Ui.yard.helpTrans, HelpPlace.CatToyPutting);
    }

    private void Construct()
    {
        placing = new ToyPlacingMode(view!, Ground, actionScript);
        answers = ListAnswers();
        AddClickListener(Ui.btnBackZodizi, () => KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse));
        AddClickListener(Ui.btnToy, placing.OnClick_Set);
        AddClickListener(Ui.yard.btnPuttingOk, placing.OnClick_SetOk);
        AddClickListener(Ui.yard.btnPuttingQuit, placing.OnClick_SetOk);
    }

    public void Init() => placing.Init();

    public override void CheckOpenFunction()
    {
        Ground.Basin.Show(ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatBasin));
        Ground.TV.Show(ShopUnlock.IsEntrancenOpened(UnlockEntranceType.TV));
        ShowLabels();
    }

    /// <summary>Brings the name plates up to date with what is open, and with what can still be upgraded.</summary>
    public static void ShowLabels()
    {
        foreach (var (type, name, entrance) in buildings)
        {
            var building = YardBuilding.Of(type);
            bool isAtTop = building.RowOf(building.Level + 1) == null;
            YardLabel.Show(MainView.sceneViewHolder.ground!.Need(name + "/label"), ShopUnlock.IsEntrancenOpened(entrance), isAtTop);
        }
    }

    private Dictionary<MsgKey, Action<object?>> ListAnswers() => new()
    {
        [MsgKey.OnClick_Basin] = _ => OnClick_Food(),
        [MsgKey.OnClick_PlantBox] = _ => OnClick_Plantbox(),
        [MsgKey.OnClick_Fishing] = _ => OnClick_Fishing(),
        [MsgKey.OnClick_Pan] = _ => IfOpen(UnlockEntranceType.Cook, "烹饪", OnClick_Pan),
        [MsgKey.OnClick_TV] = _ => OpenTV(),
        [MsgKey.OnClick_PlantBox_Harvest] = ids => Fly(Ground.Plant.transformPosition, GuideType.Plant, SoundAudio3DEnum.Pickup_Plant, ids),
        [MsgKey.OnClick_Fishing_Harvest] = ids => Fly(Ground.Fishing.transformPosition, GuideType.Fish, SoundAudio3DEnum.Pickup_Fish, ids),
        [MsgKey.OnClick_Cat] = cat => Open(Define.UI.CatDetailDialog, cat),
        [MsgKey.Show_Toast_Dark_BG] = ShowToast,
        [MsgKey.Show_Toast_Light_BG] = ShowToast,
        [MsgKey.Show_Dialog_Discription_Pan] = _ => IfOpen(UnlockEntranceType.Cook, "灶台", () => OpenUpgrade(YardBuilding.PanType)),
        [MsgKey.Show_Dialog_Discription_Fishing] = _ => IfOpen(UnlockEntranceType.FishPool, "鱼塘", OnClick_Fishing),
        [MsgKey.Show_Dialog_Discription_Plant] = _ => IfOpen(UnlockEntranceType.Flower, "花箱", OnClick_Plantbox),
        [MsgKey.Show_Dialog_Discription_SandBox] = _ => Hall.ShowExplainShitDialog(),
        [MsgKey.Show_Dialog_Empty_Fishing] = _ => Popups.ShowPromptDialog("你需要一只鱼竿"),
        [MsgKey.Show_Dialog_Empty_Pan] = _ => Popups.ShowPromptDialog("你需要一口锅"),
        [MsgKey.Update_TV] = _ => Ground.TV.UpdateView(),
        [MsgKey.TimeElapse] = _ => ElapseTime(),
        [MsgKey.Cancel_Toy] = toy => placing.Bar.AddScrollData((string)toy!),
        [MsgKey.Enable_Setting_Click_Other] = toy => placing.Bar.EnableOtherSettingClick(string.IsNullOrEmpty(toy as string)),
        [MsgKey.ShowUIPanel] = show => ShowUIPanel(show is true),
        [MsgKey.FeedCatEnd] = units => OnFed(units is > 0),
        [MsgKey.Clear_Cat_SpeakPop] = cat => Ground.Cat.ClearSpeakPop($"{cat}"),
        [MsgKey.Clear_Cat_HeartPop] = cat => Ground.Cat.ClearCatHeart($"{cat}"),
        [MsgKey.Refresh_CatSpeak] = _ => RefreshWords(),
        [MsgKey.CatInteract_Clear_BasinEmpty] = _ => Ground.Cat.ClearInteract(CatInteractType.Basin_Empty),
        [MsgKey.CatInteract_Clear] = _ => RenewWords(),
        [MsgKey.Guide_CatFood_ShowToySetting] = _ => placing.OnClick_Set(),
        [MsgKey.Guide_CatFood_ClickBoxToy] = toy => PutForGuide((string)toy!),
        [MsgKey.Guide_CatFood_ClickToyOk] = toy => Ground.Toy.ClickToyOkButton((string)toy!),
        [MsgKey.Guide_CatFood_CloseToySetting] = _ => placing.OnClick_SetOk(),
    };

    public override void OnMessage(int what, object? obj) => answers.GetValueOrDefault((MsgKey)what)?.Invoke(obj);

    public void OnClick_Food() => Open(Define.UI.CatFeedDialog);

    public void OnClick_Plantbox() => OpenUpgrade(YardBuilding.FlowerBoxType);

    public void OnClick_Fishing() => OpenUpgrade(YardBuilding.PondType);

    public void OnClick_Pan() => Open(Define.UI.CookingDialog);

    private void OpenTV()
    {
        RedDot.Read(RedDot.DesktopPlace.TV);
        ShowReddot(RedDot.DesktopPlace.TV, false);
        Open("TvAdDialog");
    }

    /// <summary>Lets a harvest fly from a place in the yard into the bag.</summary>
    private void Fly(Vector3 from, GuideType guide, string sound, object? ids)
    {
        AudioComponent.PlayClipAtPoint(sound);
        var onScreen = MainView.sceneViewHolder.camera3D!.WorldToScreen(from);
        var camera = view!.Object.GetAbove<Canvas>()?.Camera ?? view.World.DrawOrder.Overlay;
        var start = camera.PointOn(view.Object, new Vector2(onScreen.X, onScreen.Y));
        Yard.GetPlayHarvest(guide).playHarvest(view.Object.ToWorld(new Vector3(start.X, start.Y, 0)), $"{ids}");
    }

    private static void IfOpen(UnlockEntranceType entrance, string thing, Action open)
    {
        if (CheckOpen(entrance, thing))
            open();
    }

    /// <summary>Whether a thing is unlocked. If not, a message names the shop level that it needs.</summary>
    public static bool CheckOpen(UnlockEntranceType entrance, string thing)
    {
        if (ShopUnlock.IsEntrancenOpened(entrance))
            return true;

        Toast($"{thing}将在店铺{ShopUnlock.GetEntranceLevel(entrance)}级时开放");
        return false;
    }

    private void Open(string dialog, object? body = null)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
        OpenDialog(dialog, body);
    }

    private void OpenUpgrade(int building) => Open(Define.UI.BuildingUpgradeDialog, building);

    public static void Send(MsgKey key, object? body = null) => KVX.MessageCenter.SendMessage<YardMediator>(key, body);

    public static void Toast(string text) => Send(MsgKey.Show_Toast_Light_BG, text);

    private void ShowToast(object? text) => ToastAnimTool2.ShowTip(view!.Object, $"{text}");

    private void ElapseTime()
    {
        actionScript?.HangUp_2(SkippedSeconds);
        Ground.Plant.ElapseTime(SkippedSeconds);
    }

    private void ShowUIPanel(bool show)
    {
        Ui.yard.root.ActiveSelf = show;
        view!.ShowBottomButton_House(!show);
        Server.RequestOpenPage(ViewDefineName!, show);
    }

    /// <param name="isFoodAdded">False when the player confirmed the feeding without choosing any food.</param>
    private void OnFed(bool isFoodAdded)
    {
        Ground.Basin.basinTimer.RecheckFoodTime();
        actionScript?.TellWhoWorks();
        if (!Ground.Basin.basinTimer.isStarted)
            Ground.Basin.StartConsumeTimer();
        if (!isFoodAdded)
            return;

        (actionScript as CatCyc3D)?.Planner.CallToEat();
        Ground.Basin.Pour();
    }

    private void RefreshWords()
    {
        QVFW.Log.ShowDebugLog("--MsgKey.Refresh_CatSpeak--", DebugLevel.Info, GetType());
        Ground.Cat.CheckCatInteractWord(pMust: true);
    }

    private void RenewWords()
    {
        Ground.Cat.ClearInteract();
        Ground.Cat.CheckCatInteractWord(pMust: true);
    }

    private void PutForGuide(string toyId)
    {
        placing.Bar.OnToyBarItemClick(toyId);
        Ground.Toy.EnableToyClick(false);
    }

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UpdateFunctionState] = _ => CheckOpenFunction(),
    };

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == ShopUnlock.ShopChanged)
            CheckOpenFunction();
    }

    /// <summary>
    /// Leads back to where the player came from. In the hub, mediators that were registered later handle the back key before this one.
    /// </summary>
    public override bool OnSystemAction(int action, object? obj)
    {
        if (action != (int)KVX.Broadcast.Action.Input_Escape)
            return false;

        OnClick_Back();
        return true;
    }

    public static void OnClick_Back()
    {
        Audio.PlaySoundAsync(SoundAudioEnum.ReturnSound);
        Hall.ReturnToHouse();
    }

    /// <summary>Ends the placing of toys like its button does, for the back key. A toy that is being dragged is let go first.</summary>
    /// <returns>False when no toys are being placed.</returns>
    internal bool LeavePlacing()
    {
        if (!Ui.yard.bottomPutting.ActiveSelf)
            return false;

        if (!view!.World.Input.IsDown)
            placing.OnClick_SetOk();

        return true;
    }

    public override void OnRemove()
    {
        base.OnRemove();
        view!.World.FindAny<YardResourceTool>()?.DestroyResource();
    }
}
