/*
 * Holds two shops for a single ware on the same base: PropShopDialog1 takes stars, and
 * PropShopDialog takes money through Checkout. In the star shop a tap compares the player's stars
 * with the price and asks the server, and only a yes leads to the goods, the charge and the gift
 * dialog. With too few stars it opens GameShopDialog2, where stars are sold, unless the check for
 * minors returns a tip. Open makes the star shop and calls InitData at once, as the page has no
 * ware to show before that.
 */
using ClientDefine;
using Engine;
using QVFW;
using ZodiziHouseScene;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Sells for stars what runs short in the hall: coins, bottles, tickets. <see cref="PropShopDialog"/> takes money.</summary>
    public sealed class PropShopDialog1 : BasePropShopDialog
    {
        private static DialogManager Popups => DialogManager.Instance;
        private static ResqusetTool Server => ResqusetTool.Instance;
        private static AudioManager Audio => AudioManager.Instance;

        /// <param name="id">The row of the goods; coins have none.</param>
        public static PropShopDialog1 Open(EmailRewardType kind, string id = "0")
        {
            var shop = Popups.ShowPropShopDialog1();
            shop.InitData(kind, id);
            return shop;
        }

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Object.Need<Button>("Frame_Top/btn_star").AddClickMethod(() =>
            {
                // Null from the check means that the player may go on. Any other result keeps the
                // star shop closed.
                if (CertificationTool.Check(CertificationTool.CheckPoint.Consume) == null)
                    OpenStarShop();
            }, system: false, SoundAudioEnum.Yard_UI_Button);
        }

        protected override bool Sells(ShopGiftData offer) => offer.starsnum > 0;

        protected override void Buy(ShopGiftData offer)
        {
            // This compares with the star count held by the game, which spares a request that
            // can't succeed. Nothing is given or charged until the server's answer arrives in the
            // callback.
            if (Instance.PlayerData!.allStar >= offer.starsnum)
            {
                Server.RequestStarShopBuy(Cell.Number(offer.goodsId),
                    offer.starsnum, BuyByStarGoodsType.propShop, isBought =>
                    {
                        if (isBought)
                        {
                            // The exchange comes before ShowBought, so that the purse is drawn
                            // again with the stars already taken off.
                            Exchange(offer);
                            ShowBought(offer);
                        }
                        else
                        {
                            Popups.ShowPromptDialog("未连接到服务器，星星没有扣除").Sulk();
                        }
                    });
                return;
            }

            // The sound comes before the check for minors, so the player hears that the stars were
            // not enough even when no shop opens.
            Audio.PlaySoundAsync(SoundAudioEnum.BuyNoMoneySound);
            var tipForMinors = CertificationTool.Check(CertificationTool.CheckPoint.StarNotEnough);
            if (tipForMinors != null)
                return;

            // The argument is worked out first, so the star shop is already open when the player
            // is told what is missing.
            Shortage.TellOfStars(OpenStarShop(), offer.starsnum);
        }

        private GameShopDialog2 OpenStarShop()
        {
            var starShop = Popups.ShowGameShopDialog2();
            Object.Need<Purse>("Frame_Top").StandAsideFor(starShop, RefreshTop);
            return starShop;
        }

        /// <summary>The fewest stars that anything here costs.</summary>
        internal int LowestPrice => Offers.Min(offer => offer.starsnum);

        /// <summary>Whether the player has the stars for an offer of at least so much.</summary>
        internal bool CanFetch(int amount) =>
            Offers.Exists(offer => offer.starsnum <= Instance.PlayerData!.allStar && offer.rewardNums[0] >= amount);

        /// <summary>Gives the goods first, so that nobody pays for what can't be given.</summary>
        private static void Exchange(ShopGiftData offer)
        {
            // If this throws, the next line is not reached and the player keeps the stars.
            GameRule.Order.PaySuccess(offer);
            ClientDefineFunction.ConsumeStar(Instance.PlayerData!, offer.starsnum, autosave: true);
        }

        /// <summary>
        /// Runs after the server has answered, when the shop may already be closed. Alive therefore
        /// guards the refresh of the page, while the star message and the gift dialog go out in
        /// either case. The gift text has the form "7_3", for id 7 and count 3.
        /// </summary>
        private void ShowBought(ShopGiftData offer)
        {
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
            this.Alive()?.RefreshTop();
            Popups.ShowMasterGameGiftDialog().InitData([$"{offer.rewardIds[0]}_{offer.rewardNums[0]}"], GiftList.Exchanged);
        }
    }

    /// <summary>Sells for money the items that help in levels.</summary>
    public sealed class PropShopDialog : BasePropShopDialog
    {
        protected override bool Sells(ShopGiftData offer) => offer.type == RMBShopType.GoodsRMB;

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            ShopOffers.SetLimitCount();
        }

        // The purchase may have used up the offer.
        protected override void Buy(ShopGiftData offer) => Checkout.PayDialog(offer, () => this.Alive()?.AddGood());
    }
}

/// <summary>
/// Both shops get the same popup name, so a search by that name can find either of them. The type
/// tells them apart.
/// </summary>
public static class PropShopDialog1Entries
{
    extension(DialogManager dialogs)
    {
        /// <summary>The shop for money.</summary>
        public Review.PropShopDialog ShowPropShopDialog() =>
            dialogs._NewDialog_TopMode<Review.PropShopDialog>("Prefabs/GameShop/PropShopDialog").SetName(DialogManager.GAMESHOP_POPUP_NAME);

        /// <summary>The shop for stars.</summary>
        public Review.PropShopDialog1 ShowPropShopDialog1() =>
            dialogs._NewDialog_TopMode<Review.PropShopDialog1>("Prefabs/GameShop/v2/PropShopDialog")
                .SetName(DialogManager.GAMESHOP_POPUP_NAME);
    }
}
