using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using LoadingScene;

namespace Davo3VScene;

/// <summary>
/// Plays the small scenes that introduce features. While the screen is dark, <see cref="Prepare"/> clears the cafe, so that only those who
/// take part are in it. <see cref="End"/> sends them away again and lets the guests come back.
/// </summary>
internal sealed class GuideStage(CustomerCyc3D cafe)
{
    /// <summary>Where the camera looks: at the cook, or at the whole counter.</summary>
    public const float CounterX = -41.4f, HouseX = -43;

    /// <summary>Names of actors, by which the steps of a guide find them below <see cref="Root"/>.</summary>
    public const string Cook = "clerk2", Waiter = "clerk1", Dessert = "dessert", Boss = "boss";

    /// <summary>The way into a scene that is being prepared.</summary>
    private Routine? preparing;

    public SceneObject Root => cafe.Object.Need("Frame_Guide");

    public bool IsPreparing => preparing is { IsDone: false };

    public static string NameOfCat(int catID) => "guide_cat_" + catID;

    public static string NameOfGuest(int custID) => "cust_" + custID;

    /// <param name="wait">Seconds until the screen is dark.</param>
    /// <param name="look">Points the camera.</param>
    /// <param name="enter">Makes the people and cats of the scene.</param>
    public void Prepare(float wait, Action look, Action enter)
    {
        preparing?.Stop();
        preparing = cafe.After(wait, () =>
        {
            look();
            Clear();
            enter();
        });
    }

    /// <summary>Clears the cafe for the guide that has begun.</summary>
    public void Clear()
    {
        CustomerCyc3D.cyc3D?.Clear(guestsReturn: false);
        cafe.guiding = GuideCommand.GetCurrentGuide();
        MainView.sceneViewHolder.clerk?.ActiveSelf = false;
        cafe.messageOn = false;
    }

    public BarCustomer3D AddGuest(int id, Vector3 at) => Add(BarCustomer3D.Make(id, BarCustomer3D.Regular, Root), NameOfGuest(id), at);

    /// <summary>
    /// If the player owns the guest whom a guide has made, lets the new figure stand for them, so that they don't come in twice.
    /// </summary>
    public BarCustomer3D OnRoster(BarCustomer3D guest)
    {
        if (cafe.Guests.All.Find(known => known.id == guest.customerID) is { } own)
        {
            own.obj = guest;
            own.InShop = true;
        }

        return guest;
    }

    /// <summary>Puts the cook behind the bar.</summary>
    public BarClerk3D AddCook(int id = 1) =>
        Add(BarClerk3D.Make(id, BarClerk3D.Cook, cafe, Root), Cook, cafe.Layout.Clerks[StoreLayout.Waiting].Place);

    public YardCat3D? AddCat(int id, Vector3 at)
    {
        if (!cafe.World.Templates.Exists(CatCyc3D.Template + id))
            return null;

        Dismiss(NameOfCat(id));
        var cat = YardCat3D.Make(id, Root, at, CustomerCyc3D.cyc3D);
        cat.Object.Name = NameOfCat(id);

        // The cat may come in from the back of the room, where only people walk.
        cat.Get<NavigationAgent>()!.Areas += ",people";
        return cat;
    }

    /// <summary>Puts an actor into the scene. One with the same name is removed, as a step may be played twice.</summary>
    public T Add<T>(T actor, string name, Vector3 at) where T : Person
    {
        Dismiss(name);
        actor.Object.Name = name;
        actor.StandAt(new Spot(at));
        actor.customerCyc = cafe;
        return actor;
    }

    public T? Actor<T>(string name) where T : class => Root.Find(name)?.Get<T>();

    public void Dismiss(params ReadOnlySpan<string> actors)
    {
        foreach (string name in actors)
            Root.Find(name)?.DestroyNow();
    }

    /// <summary>Ends the scene behind a dark screen. The player's cats go on from where the scene has shown them.</summary>
    public void End(string[] actors, string rewardData = "", bool closesDialogs = false, bool movesCamera = true, float hold = 0.8f)
    {
        preparing?.Stop();
        ShowDark(hold);
        cafe.After(1, () =>
        {
            var cats = actors.Select(Actor<YardCat3D>).OfType<YardCat3D>().Select(cat => (cat.catID, cat.Object.Position)).ToList();
            Dismiss(actors);

            if (closesDialogs)
                CloseDialogs();

            LetGuestsBack(movesCamera);
            cats.ForEach(cat => CustomerCyc3D.cyc3D?.GoOnFrom(cat.catID, cat.Position));
            Reward(rewardData);
        });
    }

    /// <summary>Ends the scene at once, as another one follows.</summary>
    public void EndAtOnce(params ReadOnlySpan<string> actors)
    {
        preparing?.Stop();
        Dismiss(actors);
        LetGuestsBack(movesCamera: true);
    }

    /// <summary>Ends the guide and fills the cafe.</summary>
    public void LetGuestsBack(bool movesCamera)
    {
        cafe.guiding = GuideType.None;
        cafe.messageOn = true;
        MainView.sceneViewHolder.clerk?.ActiveSelf = true;
        CustomerCyc3D.cyc3D?.Clear(guestsReturn: false);
        cafe.Staff.ReadJobs();
        CustomerCyc3D.cyc3D?.Fill(guestsReturn: false);
        cafe.Staff.Greeter?.Greeting.CallGuests();

        if (movesCamera)
            Camera(DragCameraScript.MsgKey.ToHouse, HouseX);
    }

    /// <summary>Closes all dialogs over the cafe.</summary>
    public static void CloseDialogs()
    {
        Facade.GetInstance().SendDisposableCommand<Delete3DCatCommand>();
        QVFW.UIManager.GetInstance().DestroyAllDialog();
    }

    public static void Camera(DragCameraScript.MsgKey key, float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(key, x);

    public static void Redirect(RedirectionType place) => KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(place));

    public void LookAtCounter() => LookAtCounter(CounterX);

    /// <summary>Points the camera at the counter, from a low position. It fits the coffee shop, in which all guides take place.</summary>
    public void LookAtCounter(float x)
    {
        if (cafe.Shop != ShopType.Zodizi)
            KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Zodizi);

        Camera(DragCameraScript.MsgKey.ToHouse);
        Camera(DragCameraScript.MsgKey.ToGuide1, x);
    }

    /// <summary>Makes the screen dark for a moment, to hide how the scene changes.</summary>
    public static void ShowDark(float hold = 0.8f, float delay = 0) => Facade.GetInstance().SendInstanceCommand<ShowLoadingDarkCommand>(
        LoadingScene.ProConst.Notify.Command_ShowLoadingDark, new LoadingDarkData(hold, 0.8f, 0.8f, delay));

    public static void Reward(string text)
    {
        if (text.Length > 0)
            Facade.GetInstance().SendInstanceCommand<Gloabal.ShowRewardCommand>(null, text);
    }
}
