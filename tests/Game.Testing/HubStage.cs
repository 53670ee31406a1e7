using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Game.Testing;

/// <summary>The hub as a player sees it who comes back to a shop of some level; without a server unless asked for.</summary>
public sealed class HubStage : IDisposable
{
    private static readonly ContentIndex content = GameContent.Index;

    /// <param name="before">Changes the player's records before the hub opens.</param>
    /// <param name="server">Answers in place of the local server, when the hub is online.</param>
    /// <param name="clock">For a player who comes back later.</param>
    public HubStage(int shopLevel = 30, Action? before = null, int hour = 10, PlayerFiles? files = null, bool guides = false,
        bool online = false, HttpMessageHandler? server = null, ManualClock? clock = null)
    {
        GameModule.LoadAll();
        files ??= new MemoryPlayerFiles();
        Clock = clock ??= new ManualClock { Now = new DateTimeOffset(2026, 3, 1, hour, 0, 0, TimeSpan.FromHours(8)) };
        var device = new Device(files, () => (long)(clock.Elapsed * 1000));
        var platform = online
            ? new PlatformServices(files, device)
            {
                Workers = new WorkerPool(run => run()), Network = server ?? new LocalServer.GameServer(content, files, clock),
            }
            : new PlatformServices(files, device);
        World = new World(content, clock) { Strict = true, Platform = platform };
        World.Seed(1);
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        SysConfig.NetOn = online;
        SysConfig.GuideOn = guides;
        Logon.LoadResource();
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = shopLevel;
        PlayerProgress.FinishTasksBelow(shopLevel);
        ProxyCollection.userProxy.data.changeNameTimestamp = "1";
        Facade.GetInstance().InstanceProxy<OwnedSignInDataProxy>().data.statusList[29] = 1;
        if (online)
            ProxyCollection.userProxy.data.userId = "7";

        ShopUnlock.CheckUnlock(false);
        before?.Invoke();
        World.Scenes.LoadNow("Davo3V");
        World.Advance(1);
    }

    public World World { get; }

    public ManualClock Clock { get; }

    public SceneObject Camera => MainView.sceneViewHolder.camera3D!.Object;

    /// <summary>All that can be read on the screen, but for the guests' gossip.</summary>
    public string Words => string.Join("\n",
        World.FindAll<Text>().Where(text => text.Object.Active && text.Object.Root.Name != "blockCanvas").Select(text => text.Text));

    public float X => Camera.LocalPosition.X;

    /// <summary>The forms above the hub's own, one of which is its chat line.</summary>
    public string[] Dialogs =>
        [.. UIManager.GetInstance().GetAllForms().Where(form => form is not (Define.UI.YardUI or ProConst.UIForm.ChatUIForm))];

    public void Dispose() => World.Dispose();

    public SceneObject Find(string name) =>
        World.Find("QVFWCanvas")!.FindDeep(name) ?? throw new InvalidOperationException("There is no " + name);

    /// <summary>The topmost thing in sight whose path ends like this.</summary>
    public SceneObject Seen(string path) => World.Find("QVFWCanvas")!.GetAllBelow<Visual>().Select(visual => visual.Object)
        .LastOrDefault(thing => thing.Active && thing.FullPath.EndsWith("/" + path, StringComparison.Ordinal))
        ?? throw new InvalidOperationException($"No {path} is in sight");

    public void TapSeen(string path, double wait = 0.7) => TapAt(Seen(path), wait);

    public void PressBack()
    {
        World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        World.Input.Add(new InputEvent.KeyUp(Key.Escape));
        World.Advance(0.7);
    }

    /// <summary>Closes the channel's advert after some seconds; five are enough.</summary>
    public void WatchAdvert(double seconds)
    {
        World.Advance(seconds);
        TapWorld("Card/btn_close", 2);
    }

    public void Open(string dialog, object? body = null)
    {
        Facade.GetInstance().SendInstanceCommand<Dialog3D.ShowDialogCommand>(dialog, body);
        World.Advance(0.7);
    }

    public string Read(string name) => Find(name).Find("Text")!.Get<Text>()!.Text;

    public void Tap(string name, double wait = 0.5) => TapAt(Find(name), wait);

    public void TapAt(SceneObject target, double wait = 0.7)
    {
        World.OpenDrawerOf(target);
        World.LetCatsPass(target);
        World.Tap(World.DrawOrder.CenterOnScreen(target)!.Value, wait);
    }

    /// <summary>Taps a thing of the cafe, the yard or the street.</summary>
    public void TapWorld(string path, double wait = 0.5) =>
        TapAt(World.Find(path) ?? throw new InvalidOperationException("There is no " + path), wait);

    /// <summary>Drags to the side.</summary>
    public void Drag(Vector2 from, float way, int ticks = 30) => World.Drag(from, new Vector2(way, 0), ticks);
}
