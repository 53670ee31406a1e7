/*
 * Shows gift packs and coin offers on two pages, one of them active at a time, and fills both
 * together. The base class handles closing, customer service and the price panel of each row,
 * while this class adds the tabs, pictures and rewards. AddListData runs at the start, from the
 * callback given to the payment dialog, and when the base class finds that the offers have
 * changed. It clears the old rows before it makes new ones.
 */
using ClientDefine;
using Engine;
using KVX;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The first version of the shop, with gift packs on one page and coins on the other.</summary>
public sealed class GameShopDialog : BaseGameShopDialog
{
    private const int Gifts = 1, Coins = 2;

    public SceneObject giftPanel { get; set; } = null!;

    public SceneObject coinPanel { get; set; } = null!;

    public SceneObject coinItemContent { get; set; } = null!;

    public Template giftItem { get; set; } = null!;

    public Template coinItem { get; set; } = null!;

    public Template goodsItemPrefab { get; set; } = null!;

    public Template goodsItemCoinPrefab { get; set; } = null!;

    public Button giftBtn { get; set; } = null!;

    public Button coinBtn { get; set; } = null!;

    /// <param name="i">1 for the packs, 2 for the coins.</param>
    public void OnclickTab(int i)
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.SwitchTabSound);
        SwitchTab(i);
    }

    public void SwitchTab(int i)
    {
        // Any other number would switch both pages off, so it is ignored and the current page
        // stays.
        if (i is not (Gifts or Coins))
            return;

        giftPanel.ActiveSelf = i == Gifts;
        coinPanel.ActiveSelf = i == Coins;
        giftBtn.Object.LightTab(i == Gifts);
        coinBtn.Object.LightTab(i == Coins);
    }

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        giftBtn.Clicked.Add(() => OnclickTab(Gifts));
        coinBtn.Clicked.Add(() => OnclickTab(Coins));
        // Goes straight to SwitchTab, as OnclickTab would also play the tab sound while the dialog
        // opens.
        SwitchTab(Gifts);
    }

    protected override void OnDialogStart() => AddListData();

    protected override void AddListData()
    {
        base.AddListData();
        // The base call empties only giftItemContent. The coin rows have their own parent and
        // would pile up with each refill if they were not destroyed here.
        VantorFunction.DestroyAllChild(coinItemContent);
        ShopOffers.OnSale(RMBShopType.Gift).ForEach(AddGiftItem);

        // Rounds of drinks also bring coins, but are listed elsewhere.
        ShopOffers.OnSale(RMBShopType.Coin).FindAll(offer => offer is { newPrice: > 0, productId: "" }).ForEach(AddCoinItem);
    }

    /// <summary>
    /// Has to come after AddOffer, which fills the same panel through OfferLooks.ShowTerms. This
    /// writes over three of those texts: the old price gets a label in front, and the text of the
    /// purchase limit is blanked. Which parts of the panel are visible stays as it was set there.
    /// </summary>
    private static void ShowTerms(SceneObject panel, ShopGiftData offer)
    {
        panel.Write("oldPrice", "原价:" + PriceTexts.Of(offer.oldPrice));
        panel.Write("discount/TextLittle", "折");
        panel.Write("times", "");
    }

    private void AddGiftItem(ShopGiftData offer)
    {
        var row = AddOffer(giftItem, giftItemContent, offer);
        ShowTerms(row.Need("buttonPanel"), offer);
        row.Draw("img", GameStore.LoadGameShopGiftPicture(offer.imgUrl));

        foreach (var reward in offer.Rewards())
        {
            bool isCoin = reward.Ware == Ware.Coin;
            var cell = (isCoin ? goodsItemCoinPrefab : goodsItemPrefab).Make(row.Need(isCoin ? "goodsCoinPanel" : "goodsPanel"));
            cell.Draw("img", reward.Picture);
            cell.Write("Text", isCoin ? $"{reward.Count}" : $"x{reward.Count}");
        }
    }

    /// <summary>
    /// The first entry of rewardNums is shown as the amount of coins, so the offer needs at least
    /// one.
    /// </summary>
    private void AddCoinItem(ShopGiftData offer)
    {
        var row = AddOffer(coinItem, coinItemContent, offer);
        ShowTerms(row.Need("buttonPanel"), offer);
        row.Draw("img", GameStore.LoadGameShopCoinPicture(offer.imgUrl));
        row.Write("Text", $"{offer.rewardNums[0]}");
    }
}
