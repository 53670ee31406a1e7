using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using LoadingScene;

/// <summary>Runs the cafe. While a guide plays there, nobody is in it but those who take part.</summary>
public sealed partial class CustomerCyc3D : Component
{
    private const int ForGuide = 1;
    private const float HouseX = -43;

    /// <summary>The guide that plays in the cafe.</summary>
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>Whether people say what comes to their mind.</summary>
    [NotASetting]
    public bool messageOn { get; private set; } = true;

    private static CatCyc3D? cyc3D => MainView.sceneViewHolder.ground?.Get<CatCyc3D>();

    /// <summary>Clears the cafe for a guide.</summary>
    public void StartGuide()
    {
        cyc3D?.UIOpen(ForGuide);
        BlockTables();
        guiding = GuideCommand.GetCurrentGuide();
        MainView.sceneViewHolder.clerk?.ActiveSelf = false;
        messageOn = false;
    }

    /// <summary>Gives the cafe back to its guests.</summary>
    public void OverGuide(bool isDragCamera)
    {
        (guiding, messageOn) = (GuideType.None, true);
        MainView.sceneViewHolder.clerk?.ActiveSelf = true;
        cyc3D?.UIOpen(ForGuide);
        SetClerkData();
        cyc3D?.UIClose(ForGuide);
        if (isDragCamera)
        {
            Camera(DragCameraScript.MsgKey.ToHouse, HouseX);
        }
    }

    /// <summary>Closes everything that lies over the cafe.</summary>
    public void BackToHouse()
    {
        Facade.GetInstance().SendDisposableCommand<Delete3DCatCommand>();
        QVFW.UIManager.GetInstance().DestroyAllDialog();
    }

    public void BeginGame_guidingCondition_onOrOff1() => Gate?.onOrOff1 = true;

    public void BeginGame_guidingCondition_onOrOff2() => Gate?.onOrOff2 = true;

    private GuidingCondition? Gate => Object.Find("Frame_Guide")?.Get<GuidingCondition>();

    private static void Camera(DragCameraScript.MsgKey key, float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(key, x);

    /// <summary>Looks at the counter from a low place. The guides know the places of the coffee shop only.</summary>
    private static void LookAtCounter(float x)
    {
        if (OpenShop != ShopType.Zodizi)
        {
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Zodizi);
        }
        Camera(DragCameraScript.MsgKey.ToHouse);
        Camera(DragCameraScript.MsgKey.ToGuide1, x);
    }

    /// <summary>Makes the screen dark, so that nobody sees the stage being changed.</summary>
    private static void ShowDark(float hold = 0.8f, float delay = 0) => Facade.GetInstance().SendInstanceCommand<ShowLoadingDarkCommand>(
        LoadingDarkDataProxy.ShowLoadingDark, new LoadingDarkData(hold, 0.8f, 0.8f, delay));

    private static void Reward(string text)
    {
        if (text.Length > 0)
        {
            Facade.GetInstance().SendInstanceCommand<Gloabal.ShowRewardCommand>(null, text);
        }
    }
}
