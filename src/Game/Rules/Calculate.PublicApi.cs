namespace KVX.Rule;

public static partial class Calculate
{
    [PublicAPI]
    public static int GetCustomerLikableIncome() => (int)Math.Round(Bag.ownedCustomer.datas.Sum(customer => customer.eatHeart) / 3.0);
}
