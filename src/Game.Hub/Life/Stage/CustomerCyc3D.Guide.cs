using Davo3VScene;
using Engine;
using Gloabal;
using LoadingScene;

/// <summary>Clears the cafe for a guide, so that only those who take part are in it, and fills it again afterwards.</summary>
public sealed partial class CustomerCyc3D
{
    private const float HouseX = -43;

    /// <summary>The guide that plays in the cafe.</summary>
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>Clears the cafe for a guide.</summary>
    public void StartGuide()
    {
        cyc3D?.UIOpen(Afresh);
        guiding = GuideCommand.GetCurrentGuide();
        MainView.sceneViewHolder.clerk?.ActiveSelf = false;
        messageOn = false;
    }

    /// <summary>Ends the guide and lets the guests come back.</summary>
    public void OverGuide(bool isDragCamera)
    {
        guiding = GuideType.None;
        messageOn = true;
        MainView.sceneViewHolder.clerk?.ActiveSelf = true;
        cyc3D?.UIOpen(Afresh);
        SetClerkData();
        cyc3D?.UIClose(Afresh);
        clerk_list[0].obj?.Greeting.CallGuests();

        if (isDragCamera)
            Camera(DragCameraScript.MsgKey.ToHouse, HouseX);
    }

    /// <summary>Closes all dialogs over the cafe.</summary>
    public void BackToHouse()
    {
        Facade.GetInstance().SendDisposableCommand<Delete3DCatCommand>();
        QVFW.UIManager.GetInstance().DestroyAllDialog();
    }

    /// <summary>Tells the first guide that the cafe is ready for its next step.</summary>
    public void BeginGame_guidingCondition_onOrOff1() => Gate?.onOrOff1 = true;

    /// <summary>Tells it that the guide is ready too. The step begins after both.</summary>
    public void BeginGame_guidingCondition_onOrOff2() => Gate?.onOrOff2 = true;

    private GuidingCondition? Gate => Object.Find("Frame_Guide")?.Get<GuidingCondition>();

    private static void Camera(DragCameraScript.MsgKey key, float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(key, x);

    /// <summary>Points the camera at the counter, from a low position. It fits the coffee shop, in which all guides take place.</summary>
    private void LookAtCounter(float x)
    {
        if (OpenShop != ShopType.Zodizi)
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Zodizi);

        Camera(DragCameraScript.MsgKey.ToHouse);
        Camera(DragCameraScript.MsgKey.ToGuide1, x);
    }

    /// <summary>Makes the screen dark for a moment, to hide how the scene changes.</summary>
    private static void ShowDark(float hold = 0.8f, float delay = 0) => Facade.GetInstance().SendInstanceCommand<ShowLoadingDarkCommand>(
        LoadingScene.ProConst.Notify.Command_ShowLoadingDark, new LoadingDarkData(hold, 0.8f, 0.8f, delay));

    private static void Reward(string text)
    {
        if (text.Length > 0)
            Facade.GetInstance().SendInstanceCommand<Gloabal.ShowRewardCommand>(null, text);
    }
}
