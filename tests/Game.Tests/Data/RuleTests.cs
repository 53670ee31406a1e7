/*
 * Checks rules of the game against tables of known answers: short texts for amounts, the
 * difficulty from days and wins, and draws at random. Two further tests pack a folder into a zip
 * on the real disk, unpack it, and see which archives are refused. xUnit makes a new instance of
 * the class for each case, so each has its own world, which Dispose ends. The archive tests put a
 * second world over a temporary folder and delete that folder at the end.
 */
using Dialog3D;
using Engine;
using KVX;

namespace Game.Tests.Data;

public sealed class RuleTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Digits are cut, not rounded: 1239 would round to 1.24K but must give 1.23K. Three digits are
    /// kept in all, so 345127 has none left for a fraction.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1239, "1.23K")]
    [InlineData(345127, "345K")]
    [InlineData(12399999, "12.3M")]
    public void What_the_player_gets_is_told_in_three_digits_and_never_rounded_up(long amount, string text) =>
        Assert.Equal(text, KVX.Rule.Calculate.TextOfGiven(amount));

    /// <summary>
    /// Thousands keep up to three decimals and larger units two, all cut: 1234567 gives 1.23M.
    /// Zeros at the end go, so 2100000 is 2.1M. Amounts below zero stay as they are.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(999, "999", "999")]
    [InlineData(1000, "1K", "1K")]
    [InlineData(1001, "1.001K", "1K")]
    [InlineData(1234, "1.234K", "1K")]
    [InlineData(999999, "999.999K", "999K")]
    [InlineData(1234567, "1.23M", "1M")]
    [InlineData(9999999, "9.99M", "9M")]
    [InlineData(1170000, "1.17M", "1M")]
    [InlineData(2100000, "2.1M", "2M")]
    [InlineData(999999999, "999.99M", "999M")]
    [InlineData(2147483648, "2.14G", "2G")]
    [InlineData(long.MaxValue, "9223.37P", "9223P")]
    [InlineData(-5000, "-5000", "-5000")]
    public void Money_is_told_in_short(long amount, string text, string whole)
    {
        Assert.Equal(text, MoneyCostOutput.ToText(amount));
        Assert.Equal(whole, MoneyCostOutput.ToTextNoDecimal(amount));
    }

    /// <summary>
    /// The third and fourth cases try the ends: 300 days without a win give 100, and minus nine
    /// wins on day 5 give 10, as on a fresh start.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(30, 5, 49)]
    [InlineData(300, 0, 100)]
    [InlineData(5, -9, 10)]
    [InlineData(50, 20, 75)]
    public void Days_and_wins_make_it_harder(int day, int wins, int difficulty) =>
        Assert.Equal(difficulty, ServerRule._GetDifficulty4(day, wins));

    [Fact]
    public void Draws_stay_in_their_range()
    {
        // A negative count gives an empty list, and a lower bound above the upper one gives the
        // lower bound each time; neither throws.
        Assert.Empty(ServerRule.GetRandomNum(-1, 1, 5));
        Assert.Equal([7, 7, 7], ServerRule.GetRandomNum(3, 7, 2));

        for (int i = 0; i < 200; i++)
        {
            // Three draws from 1 to 3 must end with 3 each time, as different numbers in rising
            // order do. Independent draws would do so only about once in three.
            Assert.Equal(3, ServerRule.GetRandomNum(3, 1, 3)[2]);
            Assert.InRange(ServerRule.CalculateWaitingRound("3", 1.5f), 22, 28);
            Assert.All(ServerRule.CalculateZodiziLevel4(40, 9, 2).Split(' '), level => Assert.InRange(int.Parse(level), 2, 6));
        }

        Assert.Equal("1.3,-0.15", ServerRule.CalculateCatAppearRate(50, 2, 3, 1));
        Assert.Equal("0,0.35", ServerRule.CalculateCatAppearRate(0, 1, 0, 0));
    }

    [Fact]
    public void A_folder_comes_back_from_its_archive()
    {
        using var log = Log.Capture();
        string folder = Directory.CreateTempSubdirectory().FullName;
        using var world = new World { Platform = new PlatformServices(new DiskPlayerFiles(folder), new Device(new MemoryPlayerFiles())) };
        string zip = Path.Combine(folder, "save.zip");
        // An empty folder has no file whose path implies it, so it comes back only if the archive
        // holds an entry for the folder itself.
        Directory.CreateDirectory(Path.Combine(folder, "from", "empty"));
        File.WriteAllText(Path.Combine(folder, "from", "猫.json"), "喵");

        Assert.True(SharpZipExtension.ZipDirWithPath(zip, Path.Combine(folder, "from")));
        Assert.True(SharpZipExtension.UnzipDirWithPath(zip, Path.Combine(folder, "to")));
        // The second run meets the files of the first and must replace them instead of failing.
        Assert.True(SharpZipExtension.UnzipDirWithPath(zip, Path.Combine(folder, "to")));
        Assert.True(Directory.Exists(Path.Combine(folder, "to", "empty")));
        Assert.Equal("喵", File.ReadAllText(Path.Combine(folder, "to", "猫.json")));
        Assert.Empty(log.Lines);

        Assert.False(SharpZipExtension.ZipDirWithPath(zip, Path.Combine(folder, "missing")));
        Assert.False(SharpZipExtension.UnzipDirWithPath(Path.Combine(folder, "to", "猫.json"), folder));
        // Cutting at the first "System" leaves only the title, so the wording of the error behind
        // it may change.
        Assert.Equal(["Zip Error", "UnZip Error"], log.Lines.Select(line => line.Message.Split("System")[0]));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void An_archive_cannot_write_outside_its_folder()
    {
        using var log = Log.Capture();
        string folder = Directory.CreateTempSubdirectory().FullName;
        using var world = new World { Platform = new PlatformServices(new DiskPlayerFiles(folder), new Device(new MemoryPlayerFiles())) };
        string zip = Path.Combine(folder, "bad.zip");
        using (var archive = System.IO.Compression.ZipFile.Open(zip, System.IO.Compression.ZipArchiveMode.Create))
        {
            archive.CreateEntry("good.txt");
            // The folder to2 begins with the same letters as the target, so comparing only the
            // start of the paths would let this entry pass.
            archive.CreateEntry("../to2/bad.txt");
        }

        Assert.False(SharpZipExtension.UnzipDirWithPath(zip, Path.Combine(folder, "to")));
        // Not even the target folder exists, although a good entry came first: the archive is
        // refused before anything is written.
        Assert.Empty(Directory.GetDirectories(folder));
        Directory.Delete(folder, true);
    }
}
