/*
 * Fills one list with gift packs, then double star offers, then the other star offers, and updates
 * the purse at the end. AddOffer of the base class makes each row with its price and buy button,
 * and the methods here add titles, rewards and amounts. Each AddListData starts from an emptied
 * list.
 */
using ClientDefine;
using Engine;
using static Definition.Store;

namespace Review;

/// <summary>The second version of the shop, with all offers in one list.</summary>
public sealed class GameShopDialog1 : BaseGameShopDialog
{
    public Template giftItem { get; set; } = null!;

    public Template doubleStarGiftItem { get; set; } = null!;

    public Template starItem { get; set; } = null!;

    public Template goodsItemPrefab { get; set; } = null!;

    public void RefreshTop() => Object.Need<Purse>("Frame_Top").Show(coins: false, stars: true);

    protected override void OnDialogStart()
    {
        ShopOffers.SetLimitCountTogether();
        AddListData();
    }

    protected override void AddListData()
    {
        base.AddListData();
        ShopOffers.OnSale(RMBShopType.Gift).ForEach(AddGiftItem);
        // A lookup gives an empty group for a missing key, so a kind without offers makes no rows
        // and needs no test.
        var stars = ShopOffers.OnSale(RMBShopType.Star).ToLookup(offer => offer.timetypes == ShopTimeType.DoubleStar);
        // A double star offer holds its bonus as the second entry of rewardNums and so needs two
        // entries. The other star offers take their bonus from starsadd.
        foreach (var offer in stars[true])
            ShowStars(AddOffer(doubleStarGiftItem, giftItemContent, offer), offer.rewardNums[0], offer.rewardNums[1]);
        foreach (var (index, offer) in stars[false].Index())
            AddStarItem(giftItemContent, offer, index + 1);

        RefreshTop();
    }

    private static void ShowStars(SceneObject row, int stars, int bonus)
    {
        row.Write("count1/Text", $"{stars}");
        row.Write("count2/Text", $"{bonus}");
    }

    /// <summary>
    /// These scales are passed to SetGoodsData in place of its defaults, so goods are drawn at 1.3
    /// here rather than 0.9.
    /// </summary>
    private static float ScaleOf(Ware? ware) =>
        ware == Ware.Goods || ware == Ware.Bottle ? 1.3f
        : ware == Ware.EndlessPower ? 1.2f
        : ware == Ware.Coin || ware == Ware.Star ? 1.05f
        : 1;

    private void AddGiftItem(ShopGiftData offer)
    {
        var row = AddOffer(giftItem, giftItemContent, offer);
        row.Draw("title", offer.Picture());
        row.Write("name", offer.name);

        foreach (var reward in offer.Rewards())
        {
            OfferLooks.SetGoodsData(goodsItemPrefab.Make(row.Need("goodsPanel")),
                reward, reward.Ware == Ware.Coin ? "" : "x", ScaleOf(reward.Ware));
        }
    }

    private void AddStarItem(SceneObject parantContent, ShopGiftData tempData, int itemCount)
    {
        var row = AddOffer(starItem, parantContent, tempData);
        // The count starts at 1, so the third star offer switches on "Panel3". If the row has no
        // panel of that number, nothing is switched on.
        row.Find($"Panel{itemCount}")?.ActiveSelf = true;
        ShowStars(row, tempData.rewardNums[0], tempData.starsadd);
    }
}
