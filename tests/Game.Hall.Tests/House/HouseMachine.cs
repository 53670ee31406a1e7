using Engine;
using Gallery;
using KVX;
using Modules;
using QVFW;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>The hall's house without a server, on a machine that keeps its files from start to start.</summary>
internal sealed class HouseMachine : IDisposable
{
    private const int Day = 60;

    /// <param name="isNew">Whether to make the player first: one with 20 power and some of all that levels and the pond take.</param>
    public HouseMachine(MemoryPlayerFiles files, bool isNew)
    {
        GameModule.LoadAll();
        var clock = new ManualClock();
        World = new World(GameContent.Index, clock)
        {
            Strict = true,
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000))),
        };
        Gallery.Samples.MakePlayer();
        SysConfig.GuideOn = false;
        SysConfig.NetOn = false;
        if (isNew)
            MakePlayer();
        else
            LoadPlayer();

        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(8);
    }

    public World World { get; }

    private static ResourceManager Records => ResourceManager.Instance;

    public void Dispose() => World.Dispose();

    private static void LoadPlayer()
    {
        var login = new LoginTool();
        login.LoadPresetResource();
        login.LoadResource();
    }

    private static void MakePlayer()
    {
        HouseSamples.House(Day);
        var player = Records.PlayerData!;
        player.power = 20;
        player.takeoutFreeTicketCount = 0;
        player.bag.ownedTakeoutTicket = 2;
        player.bag.ownedGoods = [new() { id = $"{(int)PropertyEnum.AddStep}", count = 3 }];
        player.bag.ownedFishFoods = [new() { id = "1", count = 3 }, new() { id = $"{FishingDeed.Net}", count = 3 }];
        Records.PlayerCatData4!.adMatchLastShowTimestamp = GameRule.Time.currentStamp;
        Records.PlayerCatData4.isFirstFishingSuccess = false;
        Records.SavePlayerData();
        Records.SaveUserData();
    }
}
