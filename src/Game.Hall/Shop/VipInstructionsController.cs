/*
 * Sells the cards that give a daily gift and hands that gift to their holders. InitData derives
 * every button and text from the user's type and today's gift mark, so it is run again after a
 * purchase, after the gift is taken and at each new hour. Awake ties the buttons to their actions
 * and writes the prices; start then draws the gifts, the lights and the state. Purchases look up
 * their offer by its type in ShopOffers and go through Checkout.
 */
using ClientDefine;
using Engine;
using KVX;
using QVFW;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Sells the monthly card and the card for life, and gives their holders the daily gift.</summary>
    public sealed class VipInstructionsController : Zodizi.BaseDialog
    {
        private static readonly Gift[] monthGifts = [new(EmailRewardType.Coin, "0", 200), new(EmailRewardType.MaxPower, "1", 1)];

        private static readonly Gift[] lifeGifts =
            [new(EmailRewardType.Coin, "0", 500), new(EmailRewardType.Cat_Food, "4", 10), new(EmailRewardType.MaxPower, "0", 1)];

        private static DialogManager Popups => DialogManager.Instance;

        /// <summary>
        /// This and the three properties below are not assigned in this class; they must be set
        /// before OnDialogStart reads them.
        /// </summary>
        public SceneObject monthPanel { get; set; } = null!;

        public SceneObject vipPanel { get; set; } = null!;

        public Template giftItem { get; set; } = null!;

        public catpanel catScript { get; set; } = null!;

        private static Store.User User => Instance.UserData!;

        // The mark only counts with today's date, as it may be left from an earlier card.
        private static bool IsGiftTaken =>
            Instance.PlayerData!.vipDailyPower == 1 && !GameRule.Time.IsNewDay(Instance.PlayerData.vipDailyPowerTimestamp);

        public void InitData()
        {
            bool isMonth = User.userType == UserType.month;
            bool isLife = User.userType == UserType.life;
            // A user marked with isBuyMonth pays only the difference even when the monthly type no
            // longer holds. That user sees A_btn to buy a month again and C_btn instead of B_btn.
            bool paysDifference = isMonth || User.isBuyMonth;
            // Holders of the card for life no longer see the monthly panel. For the others,
            // exactly one of B_btn and C_btn is visible.
            monthPanel.ActiveSelf = !isLife;
            Show("timePanel", isMonth);
            Show("A_btn", !isMonth);
            Show("A_Power_btn1", isMonth && !IsGiftTaken);
            Show("A_Power_btn2", isMonth && IsGiftTaken);
            Show("B_btn", !isLife && !paysDifference);
            Show("C_btn", !isLife && paysDifference);
            Show("B_Power_btn1", isLife && !IsGiftTaken);
            Show("B_Power_btn2", isLife && IsGiftTaken);

            // The bonus text changes only for players who own the cat already and could still buy
            // the card for life: it names the stars given in its place.
            if (!isLife && GameRule.Cat.GetOwnedCat(GameRule.Order.VipCat) != null)
                Part("bonus").Get<Text>()!.Text = $"已有它，补{GameRule.Order.VipCatPrice}星";

            // A card that has run out can't show a negative number: -2 days are written as 0.
            Part("dayText").Get<Text>()!.Text = $"剩余{Math.Max(0, ClientDefineFunction.GetRemainVipDays(User))}天";

            void Show(string name, bool isShown) => Part(name).ActiveSelf = isShown;
        }

        public void VipDailyGiftClick()
        {
            // Checked again on the click, because the type or the mark may have changed since the
            // buttons were drawn.
            if (User.userType == UserType.normal || IsGiftTaken)
                return;

            var player = Instance.PlayerData!;
            // The mark is saved before anything is granted, so a further click stops at the check
            // above, and a break in between can't lead to the gift being given twice.
            player.vipDailyPower = 1;
            player.vipDailyPowerTimestamp = GameRule.Time.currentStamp;
            ClientDefineFunction.Save(player);
            // Users of the normal type have returned already, so whoever doesn't hold the card for
            // life gets the monthly gifts.
            var gifts = User.userType == UserType.life ? lifeGifts : monthGifts;
            foreach (var gift in gifts)
                GameRule.Order.Grant(gift.Row, gift.Count);

            // The house listens only when it has opened the dialog itself, which offers of adverts do, too.
            ZodiziHouseScene.MainViewMediator.Send(ZodiziHouseScene.MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);
            Popups.ShowMasterGameGiftDialog().InitData([.. gifts.Select(gift => gift.Text)], GiftList.OfTheDay);
            // Swaps the button that gives the gift for the one that shows it as taken.
            InitData();
        }

        public void CatClick() => Popups.ShowBuyCatDialog().InitData(GameRule.Order.VipCat, canBuy: false);

        public void AClick() => ShowPaymentDialog(RMBShopType.MonthVip);

        public void BClick() => ShowPaymentDialog(RMBShopType.Vip);

        /// <summary>Upgrades a monthly card to one for life, for the difference in price.</summary>
        public void CClick() => ShowPaymentDialog(RMBShopType.DiffPrice);

        public void BuySuccessAnimation() => Object.Need<PopUpNotice>("toust").Say("购买成功");

        protected override void OnDialogAwake()
        {
            AddClick_Close("Panel/btn_close");
            AddClick_Buy("A_btn", RMBShopType.MonthVip, AClick);
            AddClick_Buy("B_btn", RMBShopType.Vip, BClick);
            AddClick_Buy("C_btn", RMBShopType.DiffPrice, CClick);
            Part("A_Power_btn1").Get<Button>().AddClickMethod(VipDailyGiftClick);
            Part("B_Power_btn1").Get<Button>().AddClickMethod(VipDailyGiftClick);
            Part("catBtn").Get<Button>().AddClickMethod(CatClick);
        }

        protected override void OnDialogStart()
        {
            ShowGifts(monthPanel, monthGifts);
            ShowGifts(vipPanel, lifeGifts);
            SetLight();
            catScript.init(Cell.Number(GameRule.Order.VipCat), Object.Layer);
            InitData();
        }

        /// <summary>
        /// The days left and the gift mark depend on the date, so a dialog left open past midnight
        /// offers the new day's gift.
        /// </summary>
        protected override void OnHourBegan() => InitData();

        private void SetLight()
        {
            foreach (var light in vipPanel.Need("lightPanel").Children)
            {
                Swing(light.ScaleTo(0.8f, 1));
                Swing(light.FadeTo(0.7f, 1));
            }

            // Turns at an even speed, 359 degrees in 12 seconds, and starts over without end.
            vipPanel.Need("lightPanel/light1").TurnTo(new(0, 0, -359), 12).Relative().Ease(Ease.Linear).Loop();
            Swing(monthPanel.Need("light").FadeTo(0.6f, 1));
            Swing(vipPanel.Need("light").FadeTo(0.6f, 1));

            // PingPong plays each tween forth and back, so size and brightness return smoothly
            // instead of jumping to their start.
            static void Swing(Tween tween) => tween.Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        }

        /// <summary>
        /// Searches by name below the whole dialog. The result is taken as present, so a part
        /// renamed in the prefab shows up only as a failure when it is used.
        /// </summary>
        private SceneObject Part(string name) => Object.FindDeep(name)!;

        private void ShowGifts(SceneObject card, Gift[] gifts)
        {
            foreach (var gift in gifts)
                OfferLooks.SetGoodsData(giftItem.Make(card.Need("gifts")), Reward.OfMail(gift.Text));
        }

        /// <summary>
        /// First throws when no offer has this type. As awake asks for MonthVip, Vip and DiffPrice,
        /// the dialog needs all three in the table of offers.
        /// </summary>
        private static ShopGiftData OfferOf(RMBShopType card) => ShopOffers.All.First(offer => offer.type == card);

        private void AddClick_Buy(string name, RMBShopType card, Action buy)
        {
            // The price is appended to the words already on the label, so this may run only once
            // per dialog; a second run would write the price twice.
            Part(name).Need<Text>("label").Text += " " + PriceTexts.Of(OfferOf(card).newPrice);
            Part(name).Get<Button>().AddClickMethod(buy);
        }

        private void ShowPaymentDialog(RMBShopType card) => Checkout.Pay(OfferOf(card), () =>
        {
            // Sent before the check, since the purchase counts even if the dialog was closed
            // during payment. Only the redrawing and the notice need the dialog.
            ZodiziHouseScene.MainViewMediator.Send(ZodiziHouseScene.MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);
            if (IsDestroyed)
                return;

            InitData();
            BuySuccessAnimation();
        });

        private readonly record struct Gift(EmailRewardType Kind, string Id, int Count)
        {
            /// <summary>
            /// Looked up on each read, not when the static lists are built. Every gift listed above
            /// must have a mail row, as the result is used without a check for null.
            /// </summary>
            public string Row => Ware.MailRowOf(Kind, Id)!;

            /// <summary>
            /// Joins row and count in the form that the gift popup and Reward.OfMail take: 200
            /// pieces of row 7 become "7_200".
            /// </summary>
            public string Text => $"{Row}_{Count}";
        }
    }
}

public static class VipInstructionsControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.VipInstructionsController ShowVipInstructionsDialog() =>
            dialogs._NewDialog<Review.VipInstructionsController>("Prefabs/VipInstructions/VipInstructions", DialogVantor.Layer.L_1_Low);
    }
}
