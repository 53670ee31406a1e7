/*
 * Prints, for each colour of each level's wishes, how many pieces the level was settled for beside
 * how many the best item of a kept save would ask for. Print groups the levels by the shop level
 * that a player has there, and Open starts a game world from that shop's folder. The inner Print
 * then asks the game's static rules and proxies, not the world object, so it must run while that
 * world is open.
 */
using Economy;
using Engine;
using Modules;
using Gloabal;
using QVFW;

namespace Levels;

/// <summary>
/// Compares how many pieces each guest wishes for with how many the level was settled for, for players whose saves were kept: one folder
/// for each level of the shop, as the journey of the tests writes them.
/// </summary>
internal sealed class SavedWishes(Content content)
{
    private readonly LevelTables tables = new(content);

    public void Print(string saves)
    {
        var levels = Enumerable.Range(1, tables.Rows.Count).ToList();
        var demands = levels.ToDictionary(level => level, level => Demand.For(tables, level));
        Console.WriteLine("level | shop | wish | settled | with the save's best item | share | item");
        // The higher of the two shop levels picks the folder, written with two digits: 7 opens
        // "07".
        var byShop = levels.GroupBy(level => Math.Max(tables.PlayersLevelAt(level), tables.ShopLevelOf(level)));
        foreach (var players in byShop.OrderBy(group => group.Key))
        {
            using var world = Open(Path.Combine(saves, $"{players.Key:00}"));
            foreach (int level in players)
                Print(level, players.Key, demands[level]);
        }
    }

    private void Print(int level, int shopLevel, Demand demand)
    {
        for (int slot = 0; slot < 3; slot++)
        {
            string wish = tables.Rows[level - 1].Text($"Label{slot + 1}");
            var labels = LevelSourceDataProxy.GetRequireLabels(wish);
            // The best item is the one with the most experience in total, not in the label at
            // hand; it is null if the save has none that fits.
            var best = LevelScene.Rule.GetRequireList(slot + 1, LevelSourceDataProxy.GetRequireType(wish), labels, null)
                .MaxBy(item => item.totalExperience);
            foreach (var (place, label) in labels.Index())
            {
                // Each wish owns two colours: the second label of the third wish is 2 * 2 + 1 = 5.
                int colour = (slot * 2) + place;
                long worth = best?.ownedRequireInfoList.Find(trait => trait.label == label)?.experience ?? 0;
                // Weaker items need more pieces: 20 pieces worth 30 each come to 600, which an
                // item worth 40 meets with 15. A missing trait counts as 1, which avoids a
                // division by zero.
                long pieces = Math.Max(1, demand.Pieces[colour] * demand.Worth[colour] / Math.Max(1, worth));
                Console.WriteLine($"{level} | {shopLevel} | {wish} | {demand.Pieces[colour]} | {pieces} "
                    + $"| {pieces / (double)demand.Pieces[colour]:F2} | {best?.name} {best?.level} {worth}/{demand.Worth[colour]}");
            }
        }
    }

    private static World Open(string save)
    {
        // The save is copied into memory, and the platform, device and server share that copy.
        var files = new MemoryPlayerFiles();
        foreach (string path in Directory.GetFiles(save, "*", SearchOption.AllDirectories))
            files.Write(Path.GetRelativePath(save, path), File.ReadAllBytes(path));

        GameModule.LoadAll();
        var index = ContentIndex.Locate();
        var clock = new ManualClock();
        var world = new World(index, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = new LocalServer.GameServer(index, files, clock),
            },
        };
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        KVX.Rule.Logon.LoadResource();
        // Can be checked only after startup and logon, which come before the archive is read here.
        if (ProxyCollection.playerProxy.Player_DataArchive!.shopLevel < 2)
            throw new InvalidDataException($"{save} holds no shop");

        return world;
    }
}
