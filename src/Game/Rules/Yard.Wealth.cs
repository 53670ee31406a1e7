using System.Globalization;
using System.Text;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>What the server is told of a player's wealth, so that a damaged save stands out.</summary>
public static partial class Yard
{
    private static readonly string[] RareCats = ["6"];
    private static readonly string[] RareDishes = ["42"];
    private static readonly string[] RareWaiters = ["14", "4", "21", "13", "15", "22"];

    /// <summary>Kind, id and amount of each thing that is worth much, with a bar behind each.</summary>
    public static string GetGuardMoneyRecord()
    {
        var record = new StringBuilder();
        var bag = ProxyCollection.bagProxy;
        foreach (var money in ProxyCollection.moneySourceProxy.data!.datas)
        {
            Add(GoodsBigType.Money, money.id, bag.GetCount(GoodsBigType.Money, money.id));
        }
        foreach (var goods in ProxyCollection.goodsSourceProxy.data!.datas)
        {
            if (AmountOf((GoodsType)Cell.Number(goods.id)) is >= 0 and var amount)
            {
                Add(GoodsBigType.Goods, goods.id, amount);
            }
        }
        AddOwned(GoodsBigType.Cat, RareCats, id => bag.data!.ownedCat.GetData(id));
        AddOwned(GoodsBigType.FoodMenu, RareDishes, id => bag.data!.ownedFoodMenu.GetData(id));
        AddOwned(GoodsBigType.Waiter, RareWaiters, id => bag.data!.ownedWaiter.GetData(id));
        return record.ToString();

        void Add(GoodsBigType type, string id, long amount) =>
            record.Append(CultureInfo.InvariantCulture, $"{(int)type},{id},{amount}|");

        void AddOwned(GoodsBigType type, string[] ids, Func<string, object?> find) =>
            Array.ForEach(ids, id => Add(type, id, find(id) == null ? 0 : 1));
    }

    /// <summary>Null for goods that aren't told.</summary>
    private static int? AmountOf(GoodsType type)
    {
        var user = ProxyCollection.userProxy;
        bool? isOwned = type switch
        {
            GoodsType.Mouth_Card => user.data!.ownedVipCard_month && user.GetRemainVipDays(VipCardType.month) > 0,
            GoodsType.Vip_card => user.data!.ownedVipCard_life,
            GoodsType.Treasure_card => user.isTreasureVip,
            GoodsType.AD_card => user.isAdVip,
            GoodsType.SpecialCard_Play => user.HasSpecialCard(SpecialCardType.Play),
            GoodsType.CoinFund_card => user.isCoinFundVip,
            _ => null,
        };
        return isOwned is { } card ? (card ? 1 : 0)
            : type is GoodsType.AD_Tickect or GoodsType.Power_Tickect or GoodsType.PowerOne or GoodsType.Clover
                ? ProxyCollection.bagProxy.GetGoodsCount(type)
                : null;
    }
}
