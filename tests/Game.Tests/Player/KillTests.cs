/*
 * Checks that a purchase reaches the disk whole or not at all when the process dies in the middle
 * of it. The test starts its own assembly as a second process, whose Main receives the save folder
 * and the moment of death. There the Shopper buys once per tick until it kills the process. The
 * test then opens the same folder with a new stage and compares goods, diamonds and spending
 * statistics.
 */
using System.Diagnostics;
using Engine;
using Gloabal;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Player;

/// <summary>
/// The tests' program also plays a player who is killed while buying: after the payment, or when the goods are in the bag.
/// </summary>
public sealed class KillTests : IDisposable
{
    private const int Diamonds = 100;
    private const int Price = 7;
    private const int Purchases = 5;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    internal static void Main(string[] arguments)
    {
        using var stage = new PlayerStage(new DiskPlayerFiles(arguments[0]));
        Bag.UpdateMoney(MoneyType.Diamond, Diamonds);
        new SceneObject("shopper").Add<Shopper>().LivesUntil = arguments[1];
        stage.World.Advance(10);
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("payment")]
    [InlineData("goods")]
    public void A_killed_game_has_charged_for_what_it_sold(string moment)
    {
        using (var game = Process.Start("dotnet", [typeof(KillTests).Assembly.Location, folder, moment]))
        {
            game.WaitForExit();
            // A child that ends by itself returns 0, and then no purchase was interrupted.
            Assert.NotEqual(0, game.ExitCode);
        }

        using var stage = new PlayerStage(new DiskPlayerFiles(folder));

        Assert.Equal(Purchases, Bag.GetCount(GoodsBigType.Snacks, "1"));
        Assert.Equal(Diamonds - (Purchases * Price), Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(Purchases * Price, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_TotalConsume).count);
    }

    private sealed class Shopper : Component
    {
        private int purchases;

        [NotASetting]
        public string LivesUntil { get; set; } = "";

        protected override void Tick()
        {
            Bag.UpdateMoney(MoneyType.Diamond, -Price);
            DieAt("payment");
            Bag.AddCount(GoodsBigType.Snacks, "1");
            DieAt("goods");
            purchases++;
        }

        private void DieAt(string moment)
        {
            // The counter rises only at the end of a tick, so 5 means five whole purchases and a
            // sixth under way. The sixth must leave no trace: 100 - 5 * 7 = 65 diamonds.
            if (purchases == Purchases && LivesUntil == moment)
            {
                Process.GetCurrentProcess().Kill();
                // Kill can return before the process is gone, and the tick must not reach its next
                // step meanwhile.
                while (true)
                {
                }
            }
        }
    }
}
