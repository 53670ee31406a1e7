using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;
using KVX;

namespace Game.Tests.Hub.Cats;

/// <summary>A furnished hub with guests, 27 cats and 50 toys.</summary>
internal sealed class CatStage : IDisposable
{
    /// <param name="isStill">The cats get no orders but the test's, and the cafe no guests.</param>
    public CatStage(bool isStill = true, int series = 1, Action? before = null, PlayerFiles? files = null)
    {
        Hub = new HubStage(files: files, before: () =>
        {
            CafePlayer.Furnish(series);
            CafePlayer.Invite();
            HubCatSamples.Adopt();
            before?.Invoke();
        });
        if (!isStill)
            return;

        Director.catTimeRunR = float.MaxValue;
        Cafe.IsOn = false;
    }

    public HubStage Hub { get; }

    public World World => Hub.World;

    public CatCyc3D Director => World.FindAny<CatCyc3D>()!;

    public CustomerCyc3D Cafe => Director.customerCyc!;

    public static long Hearts => ProxyCollection.bagProxy.GetMoney(MoneyType.Heart);

    /// <summary>Fills as taps ask for the pages of cats.</summary>
    public static List<CatDetailInputData> WatchPages()
    {
        List<CatDetailInputData> asked = [];
        MessageCenter.AddMessageListener(typeof(YardMediator).FullName!, message =>
        {
            if (message.obj is CatDetailInputData page)
                asked.Add(page);
        });
        return asked;
    }

    public void Dispose() => Hub.Dispose();

    /// <summary>The only cat that is left, seated at a place in view and ready to be touched.</summary>
    public YardCat3D Alone(float x, float z)
    {
        var cats = Director.Cats.ToList();
        cats.Skip(1).ToList().ForEach(other => other.Dismiss());
        var cat = cats[0];
        cat.Legs.navAgentOff();
        cat.Object.Position = new Vector3(x, CatGround.FloorAt(new Vector3(x, 0, z)), z);
        cat.actionState = cat.StrollState;
        cat.canDrag = true;
        cat.SitAndStroll(1000);
        MessageCenter.SendMessage<DragCameraScript>(cat.IsInYard ? DragCameraScript.MsgKey.ToYard : DragCameraScript.MsgKey.ToHouse, x);
        World.Advance(1.5);
        return cat;
    }

    /// <summary>Returns the seconds that it took.</summary>
    public double Until(Func<bool> happened, double most = 30)
    {
        double start = World.Time.Now;
        while (!happened())
        {
            Assert.True(World.Time.Now - start < most, "It did not happen in time");
            World.Tick();
        }

        return World.Time.Now - start;
    }
}
