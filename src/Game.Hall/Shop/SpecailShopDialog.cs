/*
 * Presents one offer with its price, its reduction and its rewards, and closes once it is paid.
 * The caller opens the card and passes the offer to InitData, which fills the card and ties the
 * buy button to Checkout.
 */
using ClientDefine;
using Engine;
using KVX;
using static Definition.Store;

namespace Review
{
    /// <summary>Shows a single offer on a card of its own.</summary>
    public sealed partial class SpecailShopDialog : Zodizi.BaseDialog
    {
        private SpecialShopState? bought;

        public delegate void SpecialShopState();

        public void InitData(ShopGiftData pGoods)
        {
            var card = Object.Need("Frame");
            // The two titles exclude each other: offers of the type First show "title", all others
            // "title1".
            card.Need("title").ActiveSelf = pGoods.type == RMBShopType.First;
            card.Need("title1").ActiveSelf = pGoods.type != RMBShopType.First;
            card.Write("btn_buy/label", PriceTexts.Of(pGoods.newPrice));
            card.Write("oldPrice", $"原价{PriceTexts.Yuan(pGoods.oldPrice)}元");
            card.Write("discount/Text", pGoods.discount);
            // The old price and the discount are written in any case but are visible only
            // together, when the offer is reduced.
            card.Need("discount").ActiveSelf = card.Need("oldPrice").ActiveSelf = pGoods.IsReduced();
            // One cell is requested per reward id and paired with the rewards in order; Zip ends
            // with the shorter of the two.
            foreach (var (cell, reward) in card.Need<RewardShelf>("goodsPanel").Fill(pGoods.rewardIds.Count).Zip(pGoods.Rewards()))
                OfferLooks.SetGoodsData(cell.Need("slot"), reward, "x");

            card.Need<Button>("btn_buy").AddClickMethod(() => Checkout.PayDialog(pGoods, () =>
            {
                // The callback is read at the time of payment, so it may be set after InitData. It
                // runs before the card closes.
                bought?.Invoke();
                Dismiss();
            }));
        }

        protected override void OnDialogAwake() => AddClick_Close("Frame/btn_close");

        // Opening the card turns the red dot in the house off for the day.
        protected override void OnDialogStart()
        {
            var player = ResourceManager.Instance.PlayerData!;
            player.specailShop = 1;
            player.specailShopTimestamp = GameRule.Time.currentStamp;
            ClientDefineFunction.Save(player);
        }
    }
}

public static class SpecailShopDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.SpecailShopDialog ShowSpecailShopDialog() =>
            dialogs._NewDialog<Review.SpecailShopDialog>("Prefabs/GameShop/SpecailShopDialog");
    }
}
