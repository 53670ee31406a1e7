using Gloabal;

namespace Game.Tests;

/// <summary>What came and went of each money since the last page.</summary>
internal sealed class MoneyDiary
{
    private static readonly MoneyType[] moneys =
    [
        MoneyType.Gold, MoneyType.SmallDriedFish, MoneyType.GoldenDriedFish, MoneyType.Diamond, MoneyType.Heart, MoneyType.LotteryTicket,
        MoneyType.Redemptionticket, MoneyType.CommemorativeCoin, MoneyType.CatClawCoin,
    ];

    private readonly Dictionary<MoneyType, long> purse = [], earned = [], spent = [];

    /// <summary>Listens to a game that has just been started. Each sitting is a new one.</summary>
    public void Follow(Engine.World world)
    {
        foreach (var money in moneys)
            purse[money] = ProxyCollection.bagProxy.GetMoney(money);

        world.Ticked += Compare;
    }

    /// <summary>A line for each money: what came, what was spent, what is left in the purse, and what could still be bought once.</summary>
    public string Close()
    {
        var wishes = Wishes.Once();
        string page = string.Join(Environment.NewLine, moneys.Select(money =>
            $"    {money,-18} came {Of(earned, money),15:#,0}   went {Of(spent, money),15:#,0}   purse {purse[money],15:#,0}"
            + $"   single things left {wishes.GetValueOrDefault(money),13:#,0}"));
        earned.Clear();
        spent.Clear();
        return $"{page}{Environment.NewLine}    {Wishes.Growth()}";
    }

    private static long Of(Dictionary<MoneyType, long> sums, MoneyType money) => sums.GetValueOrDefault(money);

    private void Compare()
    {
        foreach (var money in moneys)
        {
            long change = ProxyCollection.bagProxy.GetMoney(money) - purse[money];
            if (change == 0)
                continue;

            var sums = change > 0 ? earned : spent;
            sums[money] = Of(sums, money) + Math.Abs(change);
            purse[money] += change;
        }
    }
}
