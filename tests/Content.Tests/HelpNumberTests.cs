/*
 * Works out numbers from the game's rules, puts them into the Chinese phrases that players read,
 * and looks for these phrases in the help and guide tables. Word writes a number in Chinese
 * numerals and Hours turns a time into whole hours, so a rule that changes without its text makes
 * a phrase go missing. The first two tests gather their faults in tables, and Report has to come
 * last to bring them out.
 */
using Davo3VScene;
using Dialog3D;
using KVX.Rule;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>The numbers that help pages and guides name are those of the rules.</summary>
public sealed class HelpNumberTests
{
    private const string Treasure = "1", Takeouts = "8", Staff = "10", Wheel = "14", Guild = "19";

    private readonly TableSet tables = new();

    [Fact]
    public void Help_pages_name_the_numbers_that_hold()
    {
        using var stage = new PlayerStage();
        int treasures = CatTreasureRule.CheckCatTreasureData().goodsList.Count;
        int orders = Takeout.CheckTakeOutData(true).Count;
        // Rounded up because part of the current day may be gone: 2.4 days left count as 3.
        int days = (int)Math.Ceiling((CatTreasureRule.GetRefreshTime() - Time.current) / (double)Time.TIME_ONE_DAY_HOURS);
        // A chest whose useTime is now still has its whole wait ahead, so the remaining time
        // equals the full one.
        long chest = Design.GetWaiterTBoxRemainTime(new() { useTime = Time.current });
        // One call needn't contain the longest gap, so the largest value of 20 calls is taken.
        int gap = Enumerable.Range(0, 20).Max(_ => FruitMachineRule.getS(300).Max());
        (string Page, string Words)[] promises =
        [
            (Treasure, $"藏着{Word(treasures)}份宝贝"),
            (Treasure, $"每过{Word(days)}天"),
            (Treasure, $"免费挖{Word(CatTreasureRule.adCount)}次"),
            (Takeouts, $"每{Word(Hours(Takeout.GetRefreshTime() - Time.current))}个小时有{Word(orders)}张新订单"),
            (Staff, $"每{Word(Hours(chest))}小时送你一只宝箱"),
            (Wheel, $"每{Hours(FruitMachineRule.GetRefreshTimeSpan())}小时免费转一次"),
            (Wheel, $"看广告还能再转{Word(FruitMachineRule.adCount)}次"),
            (Wheel, $"最多{Word(gap)}次"),
            (Guild, $"帮{Word(GuildProxy.maxTili / GuildProxy.perMaxHelpTili)}次就集满{GuildProxy.maxTili}点"),
            (Guild, $"创建需要{GuildProxy.CreationFee}喵星石"),
        ];
        foreach (var (page, words) in promises)
        {
            var row = tables.Find("Config/help", page)!;
            // The page's text is in the column reward, whatever its name suggests.
            tables.Expect(row.Text("reward").Contains(words, StringComparison.Ordinal), row, "reward", $"it should say {words}");
        }

        tables.Report();
    }

    [Fact]
    public void The_help_of_small_games_names_the_numbers_that_hold()
    {
        (string Game, string Words)[] promises =
        [
            ("1", $"待满{CatGameScene.Cat.CatchSeconds}秒"),
            ("4", $"放满{Word(RedidAdidovOzara.Hand.Capacity)}张"),
            ("7", $"{Word(HrdCatScene.ProConst.ConstValue.cdTime / 60)}分钟内"),
        ];
        foreach (var (game, words) in promises)
        {
            var row = tables.Find(D + "GameSource", game)!;
            tables.Expect(row.Text("description").Contains(words, StringComparison.Ordinal), row, "description", $"it should say {words}");
        }

        tables.Report();
    }

    [Fact]
    public void The_first_big_prize_comes_as_early_as_the_wheels_guide_says()
    {
        using var stage = new PlayerStage();
        // The first value is drawn 1000 times to reach its upper bound, since the guide has to
        // name exactly that number.
        int latest = Enumerable.Range(0, 1000).Max(_ => FruitMachineRule.getS(1)[0]);
        Assert.Contains($"头{Word(latest)}次里", tables.Find(D + "FruitMachineGuideSource", "1")!.Text("text"));
    }

    /// <summary>
    /// Rounding makes up for moments that pass between two readings of the clock: 3.98 hours count
    /// as 4.
    /// </summary>
    private static int Hours(long seconds) => (int)Math.Round(seconds / (double)Time.TIME_ONE_HOUR);

    /// <summary>A number below 100 as texts write it.</summary>
    private static string Word(int number)
    {
        const string Digits = "零一二三四五六七八九";
        // Between 10 and 19 no digit goes before 十, and after full tens none follows: 12 gives 十二,
        // 20 gives 二十, 35 gives 三十五. Two is written 二, so a text with 两 doesn't match.
        return number < 10 ? $"{Digits[number]}"
            : (number < 20 ? "" : $"{Digits[number / 10]}") + "十" + (number % 10 == 0 ? "" : $"{Digits[number % 10]}");
    }
}
