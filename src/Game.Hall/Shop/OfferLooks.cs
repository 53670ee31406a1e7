/*
 * Gives the shop dialogs one way to draw an offer: its picture, its rewards, and a panel with
 * price, discount, limit and buy button. The dialogs call ShowTerms for a row and pass in what a
 * tap on the button does, so no payment is made here and no state is kept.
 */
using ClientDefine;
using Engine;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Shows offers in the same way in all shops.</summary>
internal static class OfferLooks
{
    /// <summary>
    /// Pairs ids and counts by position, so id 7 with count 3 becomes the mail reward "7_3". Zip
    /// stops at the shorter of the two, and the rewards are made anew each time the result is
    /// looped over.
    /// </summary>
    public static IEnumerable<Reward> Rewards(this ShopGiftData offer) =>
        offer.rewardIds.Zip(offer.rewardNums, (id, count) => Reward.OfMail($"{id}_{count}"));

    public static Picture? Picture(this ShopGiftData offer) => offer.type switch
    {
        RMBShopType.Gift => GameStore.LoadGameShopGiftBgPicture(offer.imgUrl),
        RMBShopType.First or RMBShopType.Daily => World.Current.Pictures.Load("Gift/chest"),
        RMBShopType.MonthVip or RMBShopType.Vip or RMBShopType.DiffPrice => World.Current.Pictures.Load("Icon/vip"),
        _ => offer.Rewards().Select(reward => reward.Picture).FirstOrDefault(),
    };

    /// <summary>Fills a "buttonPanel" with price, discount and limit. Offers that cost no money have a price in stars.</summary>
    public static void ShowTerms(SceneObject panel, ShopGiftData offer, Action buy)
    {
        bool isReduced = offer.IsReduced(), isForStars = offer.starsnum > 0;
        panel.Write("detailBtn/price", isForStars ? $"{offer.starsnum}" : PriceTexts.Of(offer.newPrice));
        panel.Need("detailBtn/star").ActiveSelf = isForStars;
        // The old price is written as money, so it stays hidden beside a price in stars. The
        // discount can show with both kinds of price.
        panel.Need("oldPrice").ActiveSelf = isReduced && !isForStars;
        panel.Write("oldPrice", PriceTexts.Of(offer.oldPrice));
        panel.Need("discount").ActiveSelf = isReduced;

        // "8.5" is shown as "8" and ".5折", and "8" as "8" and "折". Split returns at least one
        // part, so the first one can be read without a test.
        string[] tenths = offer.discount.Trim().Split('.');
        panel.Write("discount/Text", tenths[0]);
        panel.Write("discount/TextLittle", tenths is [_, var part] ? $".{part}折" : "折");
        // A limit below 1 shows no text. A limit of 3 for a day gives "每日限购3次", and a period that
        // PeriodOf doesn't list leaves only "限购3次".
        panel.Write("times", offer.limit_times < 1 ? "" : $"{PeriodOf(offer)}限购{offer.limit_times}次");
        SelfFunction.AddClickListener(panel.Need<Button>("detailBtn"), buy);
    }

    /// <param name="scale">The scale of the picture. By default, small things are drawn a little smaller.</param>
    public static void SetGoodsData(SceneObject slot, Reward reward, string times = "", float? scale = null)
    {
        slot.Draw("img", reward.Picture).LocalScale = new(scale ?? ScaleOf(reward.Ware));
        slot.Write("Text", reward.Amount(times));
    }

    private static float ScaleOf(Ware? ware) =>
        ware == Ware.Coin || ware == Ware.Star ? 0.7f
        : ware == Ware.EndlessPower ? 0.85f
        : ware == Ware.Goods || ware == Ware.Bottle ? 0.9f
        : 1;

    private static string PeriodOf(ShopGiftData offer) =>
        offer.timetypes switch { ShopTimeType.Day => "每日", ShopTimeType.Week => "每周", ShopTimeType.Month => "每月", _ => "" };
}
