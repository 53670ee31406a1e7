using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using static Definition.Store;

namespace Review;

/// <summary>What the hall's shops sell.</summary>
public static class ShopOffers
{
    public const string Path = "Config/shop_offers";

    private static readonly PerWorld<List<ShopGiftData>> table =
        new(() => ObjectJson.Read<EditorData<ShopGiftData>>(World.Current.Content.ReadText(Path)!)!.datas);

    private static ResourceManager Records => ResourceManager.Instance;

    public static IReadOnlyList<ShopGiftData> All => table.Value;

    /// <summary>The offers of certain kinds that the player can buy now.</summary>
    public static List<ShopGiftData> OnSale(params RMBShopType[] kinds) =>
        table.Value.FindAll(offer => kinds.Contains(offer.type) && GameRule.Order.ShopShowGoods(offer));

    /// <summary>
    /// The pack in the shop for stars that holds what the player lacks, and no more than it has to; if none holds enough, the fullest one.
    /// Null when none is left that holds any. Plain heaps of stars have no name there, so they are left out.
    /// </summary>
    internal static Pack? FindPack(Ware ware, int missing)
    {
        SetLimitCount();
        var packs = OnSale(RMBShopType.Gift, RMBShopType.Star)
            .Where(offer => offer.type == RMBShopType.Gift || offer.timetypes == ShopTimeType.DoubleStar)
            .Select(offer => new Pack(offer.name, CountIn(offer), CountIn(offer) >= missing))
            .Where(pack => pack.Count > 0)
            .OrderBy(pack => pack.Count).ToList();
        return packs.Find(pack => pack.IsEnough) ?? packs.LastOrDefault();

        int CountIn(ShopGiftData offer) => offer.Rewards().Where(reward => reward.Ware == ware).Sum(reward => reward.Count);
    }

    /// <summary>Resets the counts of purchases whose day, week or month is over.</summary>
    public static void SetLimitCount()
    {
        foreach (var record in Records.LimitGoodsData!.limitGoodsList)
        {
            int days = record.timeType switch { ShopTimeType.Day => 1, ShopTimeType.Week => 7, ShopTimeType.Month => 30, _ => 0 };
            if (days > 0 && GameRule.Time.HaveDaysBegun(record.timestamp, days))
                record.count = 0;
        }

        Records.SaveLimitGoodsData();
    }

    /// <summary>Resets the counts of purchases for all offers at once, when a day, week or month in the player's record is over.</summary>
    public static void SetLimitCountTogether()
    {
        var player = Records.PlayerData!;
        Renew(ShopTimeType.Day, GameRule.Time.IsNewDay(player.shopDayTimestamp), ref player.shopDayTimestamp);
        Renew(ShopTimeType.Week, GameRule.Time.IsNewWeek(player.shopWeekTimestamp), ref player.shopWeekTimestamp);
        Renew(ShopTimeType.Month, GameRule.Time.IsNewMonth(player.shopMonthTimestamp), ref player.shopMonthTimestamp);
        ClientDefineFunction.Save(player);
        Records.SaveLimitGoodsData();

        static void Renew(ShopTimeType period, bool isOver, ref string stamp)
        {
            if (!isOver)
                return;

            foreach (var record in Records.LimitGoodsData!.limitGoodsList.Where(record => record.timeType == period))
            {
                record.count = 0;
                stamp = GameRule.Time.currentStamp;
            }
        }
    }

    /// <param name="Count">How much it holds of what is missing.</param>
    internal sealed record Pack(string Name, int Count, bool IsEnough);
}
