using System.Globalization;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests;

/// <summary>Plays the journey for months and prints how it goes.</summary>
/// <remarks>The first argument is the level to reach. The second names a folder for a save of each level, the last of which it goes on from.</remarks>
internal static class Program
{
    private const string Bookmark = "journey.txt";

    private static readonly DateTimeOffset begin = new ManualClock().Now;

    private static void Main(string[] args)
    {
        int goal = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 50;
        string? saves = args.Length > 1 ? args[1] : null;
        using var player = saves == null ? new JourneyPlayer() : GoOn(saves);
        var files = (MemoryPlayerFiles)player.World.Platform.Files;
        player.PlayInSittings(Sittings.First - player.Played, Finder.All<Habit>());
        bool prices = args.Contains("--prices");
        var journey = new Journey(player, Finder.All<TaskStep>())
        {
            Report = line => Console.WriteLine($"{When(player)} {line}"),
            IsUpgradeDue = () => !prices ? CheckDot.IsShopCanUpgrade() == 1 : Pace.IsTimeToRise(player, begin),
        };
        Console.WriteLine(" day played  then the money: " + string.Join(", ", Enum.GetValues<MoneyType>().Skip(1)));
        for (int level = ShopUnlock.Level; level < goal;)
        {
            journey.PlayTo(++level);
            Console.WriteLine($"{When(player)} LEVEL {level}: {Calculate.GetHistoryMoney()} {string.Join(" ", Enum.GetValues<MoneyType>().Skip(1).Select(Amount))}");
            if (saves != null) Keep(player, files, Path.Combine(saves, $"{level:00}"));
        }
    }

    private static string When(JourneyPlayer player) => string.Create(CultureInfo.InvariantCulture,
        $"{(player.World.Time.Date - begin).TotalDays,4:0.0} {player.Played.TotalHours,5:0.00}h");

    private static string Amount(MoneyType money) => ProxyCollection.bagProxy.GetMoney(money).ToString(CultureInfo.InvariantCulture);

    private static JourneyPlayer GoOn(string saves)
    {
        var files = new MemoryPlayerFiles();
        if (!Directory.Exists(saves) || Directory.GetDirectories(saves).Max() is not { } last) return new JourneyPlayer();
        foreach (string path in Directory.GetFiles(last, "*", SearchOption.AllDirectories))
        {
            files.Write(Path.GetRelativePath(last, path), File.ReadAllBytes(path));
        }
        string[] bookmark = files.ReadText(Bookmark)!.Split(' ');
        return new JourneyPlayer(files, DateTimeOffset.Parse(bookmark[0], CultureInfo.InvariantCulture),
            TimeSpan.Parse(bookmark[1], CultureInfo.InvariantCulture));
    }

    private static void Keep(JourneyPlayer player, MemoryPlayerFiles files, string folder)
    {
        files.WriteText(Bookmark, $"{player.World.Time.Date:O} {player.Played}");
        foreach (string file in files.List())
        {
            string path = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, files.Read(file)!);
        }
    }
}
