namespace KVX.Rule;

public static partial class Calculate
{
    [PublicAPI]
    public static int GetCustomerLikableIncome() => (int)Math.Round(Bag.ownedCustomer.datas.Sum(customer => customer.eatHeart) / 3.0);

    /// <summary>The staff score of rankings, which is the dish score.</summary>
    [PublicAPI]
    public static long GetWaiterScore() => GetFoodScore();
}
