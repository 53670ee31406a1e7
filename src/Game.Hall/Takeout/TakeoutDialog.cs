/*
 * Shows the page where the player takes an order for delivery, with tickets, popularity and ways
 * into the shops. Accept chooses between an advert and a ticket, and both paths end in Begin,
 * which sends a message with a flag that says whether the order costs a ticket. No ticket is
 * deducted here; the page only reads the counts, and ReturnFreeOrder adds one. ShowDay redraws the
 * page from the player's record at the start, at each new hour and after such a return, while the
 * shops refresh just the counters.
 */
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;

namespace Review
{
    /// <summary>Offers an order for delivery. The ticket is used when the order's level begins.</summary>
    public sealed class TakeoutDialog : Zodizi.BaseDialog
    {
        private const string TicketGoods = "24";

        private static ResourceManager Records => ResourceManager.Instance;
        private static DialogManager Popups => DialogManager.Instance;
        private static ADManager Adverts => ADManager.Instance;

        private static Store.Player Player => Records.PlayerData!;

        /// <summary>
        /// Free tickets and those in the bag count alike here. Accept looks at the free ones alone
        /// when it decides on an advert.
        /// </summary>
        private static bool HasTicket => Player.takeoutFreeTicketCount > 0 || Player.bag.ownedTakeoutTicket > 0;

        /// <summary>Gives back an order that was free and couldn't begin. The page, which is still open then, shows it at once.</summary>
        public static void ReturnFreeOrder()
        {
            // The order comes back as one free ticket, which is saved before the open pages are
            // redrawn. If no page is open, the loop has nothing to do.
            Player.takeoutFreeTicketCount++;
            Records.SavePlayerData();
            World.Current.FindAll<TakeoutDialog>().ForEach(page => page.ShowDay());
        }

        public void UpdateCoinAndStar() => Object.Need<Purse>("Frame_Top").Show(coins: true, stars: true, tickets: true);

        protected override void OnDialogAwake()
        {
            AddClick_Back("Frame_Top/btn_back");
            Object.Need<Button>("Frame_Top/btn_ticket").AddClickMethod(() => ShowBuyTicket());
            Object.Need<Button>("Frame_Top/btn_goldcoin").AddClickMethod(() => ShowShop(EmailRewardType.Coin, "0"));
            Object.Need<Button>("Frame_Top/btn_star").AddClickMethod(ShowStarShop);
            Object.Need<Button>("Label/help").AddClickMethod(() => Popups.ShowTakeoutHelpDialog());
            Object.Need<Button>("start").AddClickMethod(Accept);
        }

        protected override void OnDialogStart() => ShowDay();

        protected override void OnHourBegan() => ShowDay();

        private void ShowDay()
        {
            ShowCounters();
            ShowPopularity(Object.Need("Popular"));
            // The start button shows the ticket sign as soon as no free ticket is left, whatever
            // the bag holds.
            Object.Need("start/tiket").ActiveSelf = Player.takeoutFreeTicketCount < 1;
        }

        private void ShowCounters()
        {
            UpdateCoinAndStar();
            ShowTicketNumber();
        }

        private void ShowTicketNumber()
        {
            Object.Write("Label/FreeTicket/Text", $"{Player.takeoutFreeTicketCount}");
            Object.Need("Label/FreeTicket").ActiveSelf = HasTicket;
            Object.Need("Label/FreeTicket2").ActiveSelf = !HasTicket;
        }

        private static void ShowPopularity(SceneObject panel)
        {
            const int most = ClientDefine.Constant.TAKEOUT_POPULAR_MAX;
            bool isFull = Player.IsMaxPopular();
            // The cast keeps the fraction: 30 of 120 would fill the bar to 0.25.
            panel.Need<Image>("Viewport/colorbar/c1").FillAmount = (float)Player.takeoutPopular / most;
            panel.Write("num", isFull ? "Max" : $"{Player.takeoutPopular}/{most}");
            panel.Need("Extra").ActiveSelf = panel.Need("Viewport/stripes").ActiveSelf = isFull;
            panel.Need("hint").ActiveSelf = !isFull;
        }

        private void Accept()
        {
            // A free ticket goes first, so the day's advert isn't spent while there is one. With
            // no free ticket but two in the bag, the advert is still offered, and the player can
            // choose the ticket there.
            bool isAdvertDue = Player.takeoutFreeTicketCount == 0 && Adverts.HasVideoAD(AdPlace.Takeout)
                && GameRule.Time.IsNewDay(Records.PlayerCatData4!.adTakeoutLastShowTimestamp);
            if (isAdvertDue)
                OfferAdvert();
            else
                AcceptForTicket();
        }

        private void AcceptForTicket()
        {
            if (HasTicket)
                Begin(takesTicket: true);
            else
                Shortage.TellOfTickets(ShowBuyTicket());
        }

        private void OfferAdvert()
        {
            var offer = Popups.PopupAdMessageDialog("本次接单需要花费一张喵券,您可以选择观看广告免费接单");
            offer.showTicketUI = true;
            // Only for holders of the card: the text tells how many skips are left today, or that
            // they are used up.
            if (GameRule.AD.isVip)
                offer.SetText("left", AdSkips.Left < 1 ? "(今日跳过广告次数已用尽)" : $"(今天还可跳过次数{AdSkips.Left})");

            offer.SetButton("观看", "外卖券", "", "", "");
            offer.OnLeftButtonClick(() => AcceptForAdvert(offer));
            offer.OnRightButtonClick(() =>
            {
                // The offer closes first, because the ticket path may open a shop.
                offer.Dismiss();
                AcceptForTicket();
            });
        }

        /// <summary>Begins an order after an advert, of which there is one a day. Holders of a card may have a skip left for it.</summary>
        private static void AcceptForAdvert(AdMessagePopupDialog offer)
        {
            // The day's advert counts as used from here on, before it has been watched or skipped,
            // and this is saved at once.
            Records.PlayerCatData4!.adTakeoutLastShowTimestamp = GameRule.Time.currentStamp;
            Records.SavePlayerCat4Data();
            // Without a skip the advert plays, and BeginFree is left to Watch to call. With one,
            // the skip is spent and the order begins right away.
            if (AdSkips.Left < 1)
            {
                Adverts.Watch(AdPlace.Takeout, BeginFree);
                return;
            }

            offer.CostAdSkipLeftTimes();
            BeginFree();

            void BeginFree()
            {
                offer.Dismiss();
                Begin(takesTicket: false);
            }
        }

        private static void Begin(bool takesTicket) => MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_TAKEOUT_LEVEL, takesTicket);

        private PropShopDialog1 ShowBuyTicket() => ShowShop(EmailRewardType.TickoutTicket, TicketGoods);

        private PropShopDialog1 ShowShop(EmailRewardType type, string goodsId)
        {
            var shop = PropShopDialog1.Open(type, goodsId);
            // The page lies open behind the shop, so its counters have to follow what is bought
            // there.
            shop.SetCallBackRefresh(ShowCounters);
            HidePurseWhile(shop);
            return shop;
        }

        private void ShowStarShop()
        {
            // Null means that the check found no obstacle. With any other result the tap opens no
            // shop.
            if (CertificationTool.Check(CertificationTool.CheckPoint.Consume) == null)
                HidePurseWhile(Popups.ShowGameShopDialog2());
        }

        private void HidePurseWhile(Zodizi.BaseDialog shop) => Object.Need<Purse>("Frame_Top").StandAsideFor(shop, ShowCounters);
    }

    public sealed class TakeoutHelpDialog : Zodizi.BaseDialog
    {
        protected override void OnDialogAwake() => AddClick_Close("btn_confirm");
    }
}

/// <summary>
/// Lets callers open both dialogs as if they were methods of DialogManager, as the help button
/// above does.
/// </summary>
public static class TakeoutDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.TakeoutDialog ShowTakeoutDialog() =>
            dialogs._NewPage<Review.TakeoutDialog>(
                "Prefabs/ZodiziHouse/Takeout/TakeoutUI", DialogVantor.Layer.L_1_Low, overlay: PopupOverlay.Darker);

        public Review.TakeoutHelpDialog ShowTakeoutHelpDialog() =>
            dialogs._NewDialog<Review.TakeoutHelpDialog>("Prefabs/ZodiziHouse/TakeOut/TakeoutHelpUI");
    }
}
