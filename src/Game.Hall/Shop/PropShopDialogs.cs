/*
 * Presents one item, or coins, with the amounts in which it can be bought, as two popups over a
 * shared base: one takes stars, the other money. InitData stores what is shown, then fills the
 * list and the counters at the top. The base keeps the offers that grant just that thing, while a
 * subclass decides through Sells which of them belong to its way of payment and through Buy how to
 * pay. Purchases finish in callbacks, by which time the popup may be gone, so these reach it
 * through Alive.
 */
using ClientDefine;
using Engine;
using QVFW;
using ZodiziHouseScene;
using static Definition.Store;
using static KVX.ResourceManager;

public sealed partial class DialogManager
{
    public Review.PropShopDialog ShowPropShopDialog() =>
        _NewDialog_TopMode<Review.PropShopDialog>("Prefabs/GameShop/PropShopDialog").SetName(GAMESHOP_POPUP_NAME);

    public Review.PropShopDialog1 ShowPropShopDialog1() =>
        _NewDialog_TopMode<Review.PropShopDialog1>("Prefabs/GameShop/v2/PropShopDialog").SetName(GAMESHOP_POPUP_NAME);
}

namespace Review
{
    /// <summary>Shows one thing that the player needs, and the amounts in which it is sold.</summary>
    public abstract class BasePropShopDialog : Zodizi.BaseDialog
    {
        private const float AroundList = 440, RowStep = 230;
        private const int MostRows = 4;

        /// <summary>
        /// Null until a caller sets it, in which case RefreshTop renews the counters alone.
        /// </summary>
        private CallBackRefresh? refreshed;

        public delegate void CallBackRefresh();

        public EmailRewardType type { get; private set; }

        public string goodId { get; private set; } = "0";

        private bool IsCoin => type == EmailRewardType.Coin;

        /// <summary>
        /// Type and id must be stored before AddGood runs, since the picture, the texts and the
        /// filter of the offers read them. Coins have no row of goods, so their id plays no part in
        /// the picture or the title.
        /// </summary>
        public void InitData(EmailRewardType pType, string pGoodId)
        {
            type = pType;
            goodId = pGoodId;
            AddGood();
            RefreshTop();
        }

        /// <summary>
        /// Renews the counters first and then notifies the caller. The list of offers is built by
        /// AddGood alone and stays as it is here.
        /// </summary>
        public void RefreshTop()
        {
            Object.Need<Purse>("Frame_Top").Show(coins: true, stars: true);
            refreshed?.Invoke();
        }

        /// <summary>Sets what runs whenever coins or stars may have changed.</summary>
        public void SetCallBackRefresh(CallBackRefresh methodContent) => refreshed = methodContent;

        /// <summary>The row of the mail rewards for the shown thing, or 0 when there is none.</summary>
        public int GetIdByRewardId() => Cell.Number(Ware.MailRowOf(type, goodId));

        protected override void OnDialogAwake() => AddClick_Close("Frame/btn_close");

        /// <summary>
        /// Asked only about offers whose single reward is the shown thing, so an override needs to
        /// judge nothing but the way of payment.
        /// </summary>
        protected abstract bool Sells(ShopGiftData offer);

        protected abstract void Buy(ShopGiftData offer);

        protected void AddGood()
        {
            // Null for coins and possibly for an unknown id; the title and the description then
            // fall back to fixed words or to an empty text.
            var goods = IsCoin ? null : Ware.GoodsRow(goodId);
            Object.Draw("Frame/goodPanel/Image", IsCoin ? GameStore.LoadGameShopCoinPicture("1") : GameStore.LoadGoodsPicture(goodId));
            Object.Write("Frame/title", IsCoin ? "金币" : goods?.name ?? "");
            // Commas and full stops become line breaks, and TrimEnd drops the break left by a
            // final stop: "甲，乙。" turns into two lines with no empty third one.
            Object.Need<Text>("Frame/goodPanel/Text").Text =
                IsCoin ? "可在宠物店中\n购买各种商品" : goods?.description.Replace('，', '\n').Replace('。', '\n').TrimEnd() ?? "";
            string reward = $"{GetIdByRewardId()}";
            // The list pattern matches offers with exactly one reward, so packs that hold the
            // thing among others stay out. The ids are compared as text, which is why the row
            // number is turned into a string first.
            var offers = ShopOffers.All.Where(offer => offer.rewardIds is [var only] && only == reward && Sells(offer)
                && GameRule.Order.ShopShowGoods(offer)).ToList();
            var list = Object.Need<ListView>("Frame/goodsPanel");
            list.Show(offers.Count, row => AddGoodsItem(row.Object, offers[row.Index]));
            list.Object.ActiveSelf = offers.Count > 0;
            Object.Need("Frame/none").ActiveSelf = offers.Count == 0;
            // The frame grows with the list but makes room for one to four rows: no offer or one
            // gives 440 + 230 = 670, and four or more give 440 + 4 * 230 = 1360. The single row's
            // room at zero offers is left for the "none" sign.
            Object.Need("Frame").Rect!.SetHeight(AroundList + (Math.Clamp(offers.Count, 1, MostRows) * RowStep));
        }

        private void AddGoodsItem(SceneObject row, ShopGiftData offer)
        {
            row.Draw("img", IsCoin ? GameStore.LoadGameShopCoinPicture(offer.imgUrl) : offer.Picture());
            row.Write("countText", IsCoin ? $"{offer.rewardNums[0]}" : $"X{offer.rewardNums[0]}");
            row.Write("Text", type is EmailRewardType.PowerBottle or EmailRewardType.TickoutTicket ? "购买后存入仓库" : "购买后可立即使用");
            // The offer is captured per row, so each button buys the offer that its own row shows.
            OfferLooks.ShowTerms(row.Need("buttonPanel"), offer, () => Buy(offer));
        }
    }

    /// <summary>Sells things for stars.</summary>
    public sealed class PropShopDialog1 : BasePropShopDialog
    {
        /// <param name="id">The row of the goods; coins have none.</param>
        public static PropShopDialog1 Open(EmailRewardType kind, string id = "0")
        {
            var shop = DialogManager.Instance.ShowPropShopDialog1();
            // This runs before the caller gets the popup, so a callback set on the returned object
            // misses the first refresh and hears only later ones.
            shop.InitData(kind, id);
            return shop;
        }

        protected override bool Sells(ShopGiftData offer) => offer.starsnum > 0;

        protected override void Buy(ShopGiftData offer)
        {
            // Having exactly the price is enough. The stars are only compared here; they are taken
            // in Deliver, after the request has succeeded, so a failed request costs nothing.
            if (Instance.PlayerData!.allStar >= offer.starsnum)
            {
                ResqusetTool.Instance.RequestStarShopBuy(Cell.Number(offer.goodsId),
                    offer.starsnum, BuyByStarGoodsType.propShop, isBought =>
                    {
                        if (isBought) Deliver(offer);
                        else DialogManager.Instance.ShowPromptDialog("未连接到服务器，星星没有扣除");
                    });
                return;
            }
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.BuyNoMoneySound);
            // Any result but null ends the attempt here, and the shop for stars opens only when
            // the check returns null.
            if (CertificationTool.Check(CertificationTool.CheckPoint.StarNotEnough) != null) return;
            // Stars may have been bought in that shop, so the counters are renewed when it closes,
            // if this popup still exists.
            DialogManager.Instance.ShowGameShopDialog2().OnDismiss(() => this.Alive()?.RefreshTop());
        }

        private void Deliver(ShopGiftData offer)
        {
            // The price is taken before the goods are granted, and the counters are renewed after
            // both, so that they show the final amounts. Only the refresh depends on this popup;
            // payment and delivery are completed even if the player has closed it.
            ClientDefineFunction.ConsumeStar(Instance.PlayerData!, offer.starsnum, autosave: true);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
            GameRule.Order.PaySuccess(offer);
            this.Alive()?.RefreshTop();
            // The gift popup takes texts of the form row_count, so five pieces of row 3 are "3_5".
            DialogManager.Instance.ShowMasterGameGiftDialog().InitData([$"{offer.rewardIds[0]}_{offer.rewardNums[0]}"], GiftList.Exchanged);
        }
    }

    /// <summary>Sells the items that help in levels, for money.</summary>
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
