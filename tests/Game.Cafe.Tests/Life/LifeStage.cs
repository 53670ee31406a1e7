using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>A furnished shop with its staff, in which a test brings in the guests and cats that it needs.</summary>
internal sealed class LifeStage : IDisposable
{
    public LifeStage(ShopType shop = ShopType.Zodizi)
    {
        Hub = new HubStage(before: () =>
        {
            Samples.OpenShop((int)shop);
            CafePlayer.Furnish(1);
            CafePlayer.Invite();
        });
        Cafe = MainView.sceneViewHolder.cafe!;
        Cats = World.FindAny<CatCyc3D>()!;
    }

    public static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    public HubStage Hub { get; }

    public World World => Hub.World;

    public CustomerCyc3D Cafe { get; }

    public CatCyc3D Cats { get; }

    /// <summary>Opens another shop, and waits for its people and cats.</summary>
    public static void OpenShop(ShopType shop)
    {
        MainView.sceneViewHolder.cafe!.ChangeStore((int)shop);
        LetAllIn();
    }

    public static void LetAllIn()
    {
        for (int tick = 0; tick < 3; tick++)
            World.Current.Tick();
    }

    /// <summary>Sends everybody else away.</summary>
    public BarCustomer3D Alone(int id = 14)
    {
        Cats.Clear(guestsReturn: false);
        return Cafe.CreatGuideCust(id, new Vector3(-60, Spot.Floor, 5));
    }

    public void Until(Func<bool> isSo, double most = 40)
    {
        for (int tick = 0; !isSo(); tick++)
        {
            Assert.True(tick < most * 60, $"not so after {most} seconds");
            World.Tick();
        }
    }

    public void Dispose() => Hub.Dispose();
}
