/*
 * Lists double star offers, then the other star offers in lines of three, then gift packs, all
 * under one parent that is emptied and filled again by each AddListData. The base class supplies
 * the price panels and the payment. This class turns on the rules for minors there and ties
 * customer service to whether the certification tool has its own dialog.
 */
using ClientDefine;
using Engine;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Sells stars and gift packs for money.</summary>
    public sealed class GameShopDialog2 : BaseGameShopDialog
    {
        private const int StarsInLine = 3;

        public Template giftBgItem { get; set; } = null!;

        public Template giftItem { get; set; } = null!;

        public Template doubleStarGiftItem { get; set; } = null!;

        public Template starBgItem { get; set; } = null!;

        public Template starItem { get; set; } = null!;

        protected override bool HasCustomerService => CertificationTool.HasOwnDialog;

        protected override bool GuardsMinors => true;

        public void RefreshTop() => Object.Need<Purse>("Frame_Top").Show(coins: false, stars: true);

        protected override void OnDialogStart()
        {
            // The limits are set before the list is read, in the same order as when an hour
            // begins, so that the first rows already follow them.
            ShopOffers.SetLimitCount();
            AddListData();
        }

        // Stars come first, as most players come here to buy them.
        protected override void AddListData()
        {
            base.AddListData();
            var stars = ShopOffers.OnSale(RMBShopType.Star).ToLookup(offer => offer.timetypes == ShopTimeType.DoubleStar);
            foreach (var offer in stars[true])
                AddDoubleStarGiftItem(offer);

            // The index is attached before the offers are cut into lines, so places count on from
            // line to line: seven offers give 1 to 3, 4 to 6, and a last line with only 7.
            foreach (var line in stars[false].Index().Chunk(StarsInLine))
            {
                var panel = starBgItem.Make(giftItemContent);
                foreach (var (index, offer) in line)
                    AddStarItem(panel, offer, index + 1);
            }

            ShopOffers.OnSale(RMBShopType.Gift).ForEach(AddGiftItem);
            // Double star rows, star lines and packs share this parent, so a count of 0 means that
            // the list is empty. The test must follow all the loops that add rows.
            Object.Need("none").ActiveSelf = giftItemContent.Children.Count == 0;
            RefreshTop();
        }

        private void AddGiftItem(ShopGiftData offer)
        {
            var row = AddOffer(giftBgItem, giftItemContent, offer);
            row.Draw("title", offer.Picture());
            row.Write("name", offer.name);
            foreach (var reward in offer.Rewards())
                OfferLooks.SetGoodsData(giftItem.Make(row.Need("goodsPanel")), reward);
        }

        /// <summary>
        /// Needs two entries in rewardNums: the stars and the bonus.
        /// </summary>
        private void AddDoubleStarGiftItem(ShopGiftData offer) =>
            ShowStars(AddOffer(doubleStarGiftItem, giftItemContent, offer), offer.rewardNums[0], offer.rewardNums[1]);

        private void AddStarItem(SceneObject line, ShopGiftData offer, int place)
        {
            var item = AddOffer(starItem, line, offer);
            // The place also names the picture, so the look depends on the position among the
            // normal star offers and not on the offer itself.
            item.Draw("img", GameStore.LoadGameShopStarPicture($"{place}"));
            ShowStars(item, offer.rewardNums[0], offer.starsadd);
        }

        private static void ShowStars(SceneObject item, int stars, int bonus)
        {
            item.Write("Text", $"{stars}");
            item.Write("addStarPanel/Text", $"送{bonus}");
            // With a bonus of 0 the text "送0" is still written, but its panel is hidden.
            item.Need("addStarPanel").ActiveSelf = bonus > 0;
        }
    }
}

public static class GameShopDialog2Entry
{
    extension(DialogManager dialogs)
    {
        public Review.GameShopDialog2 ShowGameShopDialog2() =>
            dialogs._NewDialog_TopMode<Review.GameShopDialog2>("Prefabs/GameShop/v3/GameShopDialog");
    }
}
