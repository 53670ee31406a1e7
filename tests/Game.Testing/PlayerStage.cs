/*
 * Starts a world over the game's content with a clock and a device uptime that the test moves by
 * hand. A mediator registered with the facade copies chosen notifications into Told, in the order
 * they arrive. Bag and Archive read the game's global proxies, so they show the player of the
 * running world.
 */
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Testing;

/// <summary>A signed-in player over the game's own tables, and what the game tells the screens meanwhile.</summary>
public sealed class PlayerStage : IDisposable
{
    private static readonly ContentIndex content = GameContent.Index;

    private readonly ManualClock clock = new();

    public PlayerStage(PlayerFiles? files = null)
    {
        Files = files ?? new MemoryPlayerFiles();
        // The device asks for Uptime through a lambda, so later changes to it are seen at once.
        World = new World(content, clock)
        {
            Platform = new PlatformServices(Files, new Device(Files, () => Uptime)),
            Strict = true,
        };
        Logon.LoadPresetResource();
        Logon.LoadResource();
        // Registered after loading, so Told holds nothing that was sent while the resources
        // loaded.
        Facade.GetInstance().RegisterMediator(new Listener(this));
    }

    public World World { get; }

    public PlayerFiles Files { get; }

    public long Uptime { get; set; } = 5_000_000;

    public List<(string Name, object? Body, string? Type)> Told { get; } = [];

    public static BagProxy Bag => ProxyCollection.bagProxy;

    public static PlayerDataArchive Archive => ProxyCollection.playerProxy.Player_DataArchive!;

    /// <summary>
    /// Moves clock and uptime together: 1.5 seconds add 1500 to Uptime, and fractions of a
    /// millisecond are cut off.
    /// </summary>
    public void Pass(double seconds)
    {
        clock.Pass(seconds);
        Uptime += (long)(seconds * 1000);
    }

    /// <summary>
    /// Leaves Uptime as it was, as when somebody changes the date on a device.
    /// </summary>
    public void SetCalendar(DateTimeOffset date) => clock.Now = date;

    /// <summary>
    /// An unknown zone id throws.
    /// </summary>
    public void LiveIn(string zone) => clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);

    public void Dispose() => World.Dispose();

    private sealed class Listener(PlayerStage stage) : Mediator("listener")
    {
        /// <summary>
        /// The facade passes on only the names listed here, so a test that waits for another one
        /// must add it.
        /// </summary>
        public override IList<string> ListNotificationInterests() =>
            [
                "Modified_Bag_Money", "Update_Bag_Money", "Update_Bag_MoneyText", "Notify_CatAddExp", "Notify_CatUpgrade",
                "Update_Goods_Clover"
            ];

        public override void HandleNotification(INotification told) => stage.Told.Add((told.Name, told.Body, told.Type));
    }
}
