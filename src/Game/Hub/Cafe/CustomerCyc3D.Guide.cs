using System.Collections;
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using LoadingScene;

/// <summary>
/// Runs the cafe. While a guide plays there, nobody else is in it, and all who take part stand below "Frame_Guide", where the steps find
/// them by their names.
/// </summary>
public sealed partial class CustomerCyc3D : Component
{
    private const int ForGuide = 1;
    private const float HouseX = -43;
    private const string People = "3d/Prefab/Char/Girl/new/";
    private const string BadgePanel = "Frame_ClerkBtn";

    /// <summary>The guide that plays in the cafe.</summary>
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>Whether people say what comes to their mind.</summary>
    [NotASetting]
    public bool messageOn { get; private set; } = true;

    private static ICatDirector? Cats => MainView.sceneViewHolder.ground?.Get<ICatDirector>();

    private SceneObject GuideRoot => Object.Need("Frame_Guide");

    /// <summary>Clears the cafe for a guide.</summary>
    public void StartGuide()
    {
        if (guiding == GuideType.None)
        {
            Cats?.UIOpen(ForGuide);
        }
        guiding = GuideCommand.GetCurrentGuide();
        MainView.sceneViewHolder.clerk?.ActiveSelf = false;
        messageOn = false;
    }

    /// <summary>Gives the cafe back to its guests.</summary>
    public void OverGuide(bool isDragCamera)
    {
        (guiding, messageOn) = (GuideType.None, true);
        MainView.sceneViewHolder.clerk?.ActiveSelf = true;
        Cats?.UIOpen(ForGuide);
        Cats?.UIClose(ForGuide);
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

    public BarCustomer3D? CreatGuideCust(int custID, Vector3 at)
    {
        var guest = Make<BarCustomer3D>(People + "cust" + custID, "cust_" + custID, at);
        guest?.customerID = custID;
        guest?.customerCyc = this;
        return guest;
    }

    public YardCat3D? CreatGuideCat(int catID, Vector3 at)
    {
        var cat = Make<YardCat3D>("3d/Prefab/Rig/cat" + catID, "guide_cat_" + catID, at);
        cat?.catID = catID;
        return cat;
    }

    /// <param name="personName">"boss" or "dessert".</param>
    public BarCustomer3D? CreatGuidePerson(Vector3 at, string personName)
    {
        var person = Make<BarCustomer3D>(People + (personName == "boss" ? "boss" : "clerk2"), personName, at);
        person?.customerCyc = this;
        return person;
    }

    /// <summary>Somebody who waits on guests.</summary>
    public BarClerk3D? CreatGuideClerk1(int clerkID, Vector3 at)
    {
        var clerk = Make<BarClerk3D>(People + "clerk" + clerkID, "clerk1", at);
        clerk?.customerCyc = this;
        return clerk;
    }

    /// <summary>The cook at the bar.</summary>
    /// <param name="withUI">With the badge that shows how far a dish is.</param>
    public BarClerk3D? CreatGuideClerk2(int clerkID, bool withUI)
    {
        var cook = Make<BarClerk3D>(People + "clerk" + clerkID, "clerk2", new Vector3(-39.7f, 0.55f, 14.7f));
        cook?.customerCyc = this;
        if (withUI && cook != null && Badge is { } badge)
        {
            badge.SetClerkiconBG(clerkID);
            (badge.clerk, cook.CookingRate, badge.speed_normal) = (cook, badge, 0);
        }
        return cook;
    }

    public void BeginGame_guidingCondition_onOrOff1() => Gate?.onOrOff1 = true;

    public void BeginGame_guidingCondition_onOrOff2() => Gate?.onOrOff2 = true;

    private GuidingCondition? Gate => Object.Find("Frame_Guide")?.Get<GuidingCondition>();

    private static void Camera(DragCameraScript.MsgKey key, float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(key, x);

    /// <summary>Looks at the counter from a low place. The guides know the places of the coffee shop only.</summary>
    private static void LookAtCounter(float x)
    {
        if (ProxyCollection.yardProxy.data!.shopType != ShopType.Zodizi)
        {
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Zodizi);
        }
        Camera(DragCameraScript.MsgKey.ToHouse);
        Camera(DragCameraScript.MsgKey.ToGuide1, x);
    }

    /// <summary>Makes the screen dark, so that nobody sees the stage being changed.</summary>
    private static void ShowDark(float hold = 0.8f, float delay = 0) => Facade.GetInstance().SendInstanceCommand<ShowLoadingDarkCommand>(
        LoadingScene.ProConst.Notify.Command_ShowLoadingDark, new LoadingDarkData(hold, 0.8f, 0.8f, delay));

    private static void Reward(string text)
    {
        if (text.Length > 0)
        {
            Facade.GetInstance().SendInstanceCommand<Gloabal.ShowRewardCommand>(null, text);
        }
    }

    private T? Make<T>(string template, string name, Vector3 at) where T : Component, new()
    {
        if (VantorFunction.InstantiatePrefab(template) is not { } made) return null;
        made.SetParent(GuideRoot, keepPlace: false);
        (made.Name, made.LocalPosition, made.LocalAngles) = (name, at, new Vector3(0, 180, 0));
        return made.Add<T>();
    }

    private T? Actor<T>(string name) where T : class => Object.Find("Frame_Guide/" + name)?.Get<T>();

    private void Dismiss(params ReadOnlySpan<string> actors)
    {
        foreach (string name in actors)
        {
            Object.Find("Frame_Guide/" + name)?.DestroyNow();
        }
    }
}
