/*
 * Opens the result popups for a normal day, a drink challenge, a master challenge and a takeout
 * day, all with fixed data. Each public method first makes a new player, since the popup is shown
 * on top of that player's records, then shows the popup, hands it its data and returns it. Day and
 * Earlier share Fill, which gives the same customers and totals to whichever dialog it receives.
 */
using KVX;
using Review;
using static Definition.Store;

namespace Gallery;

/// <summary>Opens the pages that end a day.</summary>
public static class ResultSamples
{
    private static DialogManager Popups => HallPlayer.Popups;

    public static WinResultDialog5 Day(int day)
    {
        HallPlayer.Make().day_progress = day;
        return Fill(Popups.ShowWinResultDialog5());
    }

    public static DayResultDialog Earlier(int form)
    {
        HallPlayer.Make();
        // Forms 1 to 3 choose their own dialog, and any other number opens the fourth. The
        // explicit type argument gives the different dialogs a common type.
        return Fill<DayResultDialog>(form switch
        {
            1 => Popups.ShowWinResultDialog(),
            2 => Popups.ShowWinResultDialog2(),
            3 => Popups.ShowWinResultDialog3(),
            _ => Popups.ShowWinResultDialog4(),
        });
    }

    public static ChallengWinResultDialog Drink(string id, int cup, int tableware)
    {
        HallPlayer.Make();
        // The id must exist in the menu data, because the name is read from the row found without
        // a check.
        string name = Util.GetListDataById(id, ResourceManager.Instance.ZodiziMenuEditData!.datas)!.name;
        var popup = Popups.ShowChallengWinResultDialog();
        popup.SetData(
            new() { UnlockWinResults = [new() { zodiziId = id, zodiziName = name, cupId = $"{cup}", drinkToolId = $"{tableware}" }] });
        return popup;
    }

    public static masterGameDialog Master(bool isPassed)
    {
        HallPlayer.Make();
        // The scores add up to the final score written below: 120 + 95 + 72 = 287 passes the mark
        // of 240, and 40 + 70 + 72 = 182 doesn't. Change them together.
        List<MasterCustomerData> judges =
        [
            new() { customerId = "P01", score = isPassed ? "120" : "40", word = "三千杯里，它排进了前十。" },
            new() { customerId = "P02", score = isPassed ? "95" : "70", word = "好孩子，奶奶没什么可挑的。下回再夸你。" },
            new() { customerId = "P03", score = "72", word = "观众朋友们，这是一次勇敢的尝试。" },
        ];
        var popup = Popups.ShowMasterGameDialog();
        var result = new MasterWinResultData { passScore = "240", finalScore = isPassed ? "287" : "182", customerList = judges };
        // Only a passed challenge hands over a list here; a failed one passes null.
        popup.SetData(new() { masterWinResults = result }, isPassed ? ["1_800"] : null, isUpGrade: false);
        return popup;
    }

    public static TakeoutWinResultDialog Takeout(bool isDouble)
    {
        // The record is set before the popup opens. An income of 300 only equals it, while the
        // doubled case's 1340 beats it.
        HallPlayer.Make().maxCoinRecord = 300;
        // The orders cover a full rating, a chargeback without stars, a high price and a middling
        // case. Their heat, 40 - 3 + 0 + 20, makes the total of 57 given below.
        List<TakeoutCustomerData> orders =
        [
            new() { customerName = "三楼的小黎", foodName = "焦糖玛奇朵", star = 5, heat = 40, cupPrice = 15, word = "送到时还烫手，感动。" },
            new() { customerName = "钱经理", foodName = "冰美式", heat = -3, cupPrice = 30,
                chargeback = 1, word = "少送了一杯，室友一直看着我。我们俩只好轮流喝，谁也没喝够。" },
            new() { customerName = "爱吃糖的慕容晚同学", foodName = "牛奶冰淇淋杯", star = 3, cupPrice = 1280, word = "味道可以，路上晃了晃。" },
            new() { customerName = "老葛", foodName = "热红茶", star = 4, heat = 20, cupPrice = 24, word = "四星，留一星给下次进步。" },
        ];
        var popup = Popups.ShowTakeoutWinResultDialog();
        popup.SetData(
            new()
            {
                dayIncome = isDouble ? 1340 : 300,
                takeoutWinResultData = new() { income = 86, cost = 42, heat = 57, customerList = orders }
            },
            isDouble);
        return popup;
    }

    /// <summary>
    /// Returning T keeps the caller's own dialog type, so Day gets its WinResultDialog5 back
    /// without a cast.
    /// </summary>
    private static T Fill<T>(T popup) where T : DayResultDialog
    {
        // Each customer shows another case: a plain gain, a liking that has reached its maximum of
        // 100, a loss of liking with very large sums, and an order finished with one step left.
        // Fields left out keep their defaults.
        List<WinCustomerData> customers =
        [
            new()
            {
                roleId = "A01", zodiziId = "5001000", coin = 10, tip = 5, cost = "30.6",
                likable = 4, orignalLikable = 6, totalLikable = 34, maxLikable = 100, leftStep = 8, tipStep = 8,
            },
            new()
            {
                roleId = "A02", zodiziId = "1010000", coin = 36, tip = 36, cost = "30.6",
                orignalLikable = 9, totalLikable = 100, maxLikable = 100,
            },
            new()
            {
                roleId = "B02", zodiziId = "7101000", coin = 12_800, tip = 9000, cost = "30.6",
                likable = -2, totalLikable = 8, maxLikable = 60, leftStep = 5, tipStep = 8,
            },
            new() { roleId = "D26", zodiziId = "2100010", coin = 48, cost = "30.6", orignalLikable = 1,
                totalLikable = 45, maxLikable = 60, leftStep = 1, tipStep = 8 },
        ];
        // The totals are written by hand, not summed from the customers. Income less cost, 1460 -
        // 174, gives 1286, which must stay equal in dayIncome and totalIncome. Every drink in the
        // edit data counts as sold.
        popup.SetData(new()
        {
            star = 3,
            mood = 3,
            usedTime = 3725,
            dayIncome = 1286,
            drinkList = [.. ResourceManager.Instance.ZodiziEditData!.datas
                .Select(drink => new GameScene.SoldDrinkData { drink = drink.material, price = drink.sellPrice })],
            winResults = new() { income = "1460", cost = "174", totalIncome = "1286", customerList = customers },
        });
        return popup;
    }
}
