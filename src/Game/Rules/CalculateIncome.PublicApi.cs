using Gloabal;

namespace KVX.Rule;

public static partial class CalculateIncome
{
    /// <summary>
    /// The kinds of income, as callers name them. Extra gold is what lies on the tables beside the price of a meal. It comes out of the
    /// same part of the box, but in other helpings.
    /// </summary>
    private const string Gold = "Gold", ExtraGold = "GoldExtra", Hearts = "Heart", Fish = "GoldenDriedFish";

    /// <summary>
    /// Takes an amount from the income box and returns it. The fuller the box, the more comes at a time. The box may fall below zero.
    /// </summary>
    /// <param name="count">
    /// The amount of plain "Gold" and of fish. For the others, below 1 asks for the least and else for a helping.
    /// </param>
    /// <param name="isAll">Takes all but what the box keeps back.</param>
    /// <param name="updateBox">Pays the amount into the bag.</param>
    [PublicAPI]
    public static long UpdateIncomeBox(string? pId, long count, bool isAll, bool updateBox)
    {
        if (Income.data is not { } box)
            return count;

        long taken = pId switch
        {
            Gold => IncomeBox.TakeGold(ref box.CoinIncome, Calculate.GetHungupCoinIncome(), count, isAll),
            ExtraGold => IncomeBox.TakeExtraGold(ref box.CoinIncome, Calculate.GetHungupCoinIncome(), count, isAll),
            Hearts => IncomeBox.TakeHearts(ref box.HeartIncome, Calculate.GetHungupHeartIncome(), count, isAll),
            Fish => IncomeBox.TakeFish(ref box.FishIncome, Calculate.GetHungupFishIncome(), count, isAll),
            _ => count,
        };
        if (updateBox)
            UpdateIncomeBag(pId, taken);

        Income.Save();
        return taken;
    }

    /// <summary>Pays into the bag without touching the box, and returns the amount.</summary>
    /// <param name="count">A negative one stands for a fifth of a minute's earnings; of plain "Gold", for nothing.</param>
    /// <param name="notifyText">False where the money flies to its counter.</param>
    [PublicAPI]
    public static long UpdateIncomeExtra(string pId, long count, bool notifyText = true)
    {
        long amount = count >= 0 ? count : pId switch
        {
            Gold => 0,
            ExtraGold => Calculate.GetHungupCoinIncome() / 5,
            Hearts => Calculate.GetHungupHeartIncome() / 5,
            Fish => Calculate.GetHungupFishIncome() / 5,
            _ => count,
        };
        UpdateIncomeBag(pId, amount, notifyText);
        return amount;
    }

    [PublicAPI]
    public static void UpdateIncomeBag(string? pId, long count, bool notifyText = false)
    {
        MoneyType? money = pId switch
        {
            Gold or ExtraGold => MoneyType.Gold,
            Hearts => MoneyType.Heart,
            Fish => MoneyType.SmallDriedFish,
            _ => null,
        };
        if (money is { } kind)
            Bag.UpdateMoney(kind, count, notifyText);
    }
}
