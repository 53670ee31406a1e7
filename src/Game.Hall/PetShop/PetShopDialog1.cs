using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;

namespace Review
{
    /// <summary>
    /// The shop for cats, furniture of the yard and consumable goods. Each is a tab, whose offers are sorted by tags.
    /// </summary>
    public sealed partial class PetShopDialog1 : Zodizi.BaseDialog
    {
        private const float Raised = 15, Lowered = -20;
        private const float StarHintStays = 2, WelcomeStays = 2.2f, WayStays = 4;
        private const double AfterPurchase = 0.8;

        private readonly Dictionary<BigTabType, Tab> tabs = [];
        private Routine? toStarShop;

        private static DialogManager Popups => DialogManager.Instance;
        private static AudioManager Audio => AudioManager.Instance;

        public enum BigTabType
        {
            Cat = 1,
            Installation = 2,
            Consume = 3,
        }

        /// <summary>Whether the goods are for the house, which has no yard.</summary>
        public bool IsForHouse { get; private set; }

        private PetShopKeeper Keeper => Object.Need<PetShopKeeper>("BG");

        private Purse Purse => Object.Need<Purse>("Frame_top");

        protected override void OnDialogAwake()
        {
            AddClick_Back("Frame_top/btn_back");
            Object.Need<Button>("Frame_top/btn_goldcoin")
                .AddClickMethod(() => GoPropShoping(), system: false, SoundAudioEnum.Yard_UI_Button);
            Object.Need<Button>("Frame_top/btn_star")
                .AddClickMethod(() => IfAllowed(GoStarShop), system: false, SoundAudioEnum.Yard_UI_Button);
            AddTab(BigTabType.Cat, PetShopShelves.Cats);
            AddTab(BigTabType.Installation, PetShopShelves.Installations);
            AddTab(BigTabType.Consume, PetShopShelves.Consumables);
            ShowPurse();
        }

        private void AddTab(BigTabType type, Func<int, IEnumerable<(string, PetShopGoodsType)>> shelf)
        {
            string name = $"{type}".ToLowerInvariant();
            var tab = new Tab(
                type,
                shelf,
                Button: Object.Need($"Frame_middle/ButtonGroup/btn_{name}"),
                Tags: Object.Need($"Frame_bottom/tagPanel/tag{type}"),
                List: Object.Need<GridView>($"Frame_bottom/Frame_{name}"));
            tabs[type] = tab;
            tab.Button.Get<Button>()!.Clicked.Add(() => OnclickTab(tab));
            foreach (var tag in tab.Tags.Children)
                tag.Get<Button>()!.Clicked.Add(() => OnclickTag(tab, tag.Index));
        }

        /// <summary>Opens the shop from the house. It leaves out the goods that need a yard.</summary>
        /// <param name="closed">Runs after the house was updated with the purchases.</param>
        public static PetShopDialog1 OpenForHouse(BigTabType tab, int tag = 0, Action? closed = null)
        {
            var shop = Popups.ShowPetShopDialog();
            shop.IsForHouse = true;
            foreach (var each in shop.tabs.Values)
            {
                foreach (var button in each.Tags.Children)
                    button.ActiveSelf = shop.OffersOf(each, button.Index).Count > 0;
            }

            shop.InitData((int)tab, tag);
            shop.OnDismiss(() =>
            {
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_ROOM);
                closed?.Invoke();
            });
            return shop;
        }

        /// <summary>Scrolls the open shelf to an offer, which hops. Nothing happens if it doesn't stand there.</summary>
        public void PointAt(string id)
        {
            var shelf = tabs.Values.First(tab => tab.List.Object.ActiveSelf);
            shelf.List.PointAt(OffersOf(shelf, shelf.Tag ?? 0).FindIndex(offer => offer.Id == id));
        }

        /// <param name="fTab">A <see cref="BigTabType"/>.</param>
        /// <param name="cTab">The tag within that tab; 0 lists everything.</param>
        public void InitData(int fTab, int cTab)
        {
            if (!tabs.TryGetValue((BigTabType)fTab, out var tab))
                return;

            ShowTab(tab);
            OnclickTag(tab, cTab);
        }

        /// <param name="i">A <see cref="BigTabType"/>.</param>
        public void OnclickTab(int i)
        {
            if (tabs.TryGetValue((BigTabType)i, out var tab))
                OnclickTab(tab);
        }

        private void OnclickTab(Tab tab)
        {
            Audio.PlaySoundAsync(SoundAudioEnum.SwitchTabSound);
            if (tab.Type != BigTabType.Cat)
            {
                ShowTab(tab);
                OnclickTag(tab, tab.Tag ?? 0);
            }
            else if (!tab.List.Object.ActiveSelf)
            {
                // Cats are only shown when the shop was opened for them. Otherwise their tab just hops, and the keeper tells the way.
                tab.Button.MoveYTo(5, 0.08f);
                tab.Button.MoveYTo(Lowered, 0.08f).After(0.2f);
                Keeper.ShowBubbleText("想领养猫咪？\n回店里，点左上角的“店铺”", WayStays);
            }
        }

        private void ShowTab(Tab shown)
        {
            foreach (var tab in tabs.Values)
            {
                tab.List.Object.ActiveSelf = tab.Tags.ActiveSelf = tab == shown;
                tab.Button.LightTab(tab == shown);
                tab.Button.Find("lock")?.ActiveSelf = tab != shown;
                tab.Button.MoveYTo(tab == shown ? Raised : Lowered, 0.17f).Ease(Ease.Linear);
            }
        }

        private void OnclickTag(Tab tab, int chosen)
        {
            if (tab.Tag == chosen)
                return;

            tab.Tag = chosen;
            Audio.PlaySoundAsync(SoundAudioEnum.SwitchTabSound);

            foreach (var tag in tab.Tags.Children)
                tag.Need<Image>("bg").Source = "Sprites/Yard/PetShop/tag/" + (tag.Index == chosen ? "selected" : "unselected");

            var offers = OffersOf(tab, chosen);
            tab.List.Show(offers.Count, cell =>
            {
                var row = cell.Get<PetOfferController>()!;
                row.InitData(offers[cell.Index].Id, offers[cell.Index].Type);
                if (!cell.IsNew)
                    return;

                row.SetRefreshIncome(isPaid => EndPurchase(tab, isPaid, () => FetchCoins(row.Price)));
                row.SetRefreshStar(isPaid => EndPurchase(tab, isPaid, () => FetchStars(row.Price)));
            });
        }

        private List<(string Id, PetShopGoodsType Type)> OffersOf(Tab tab, int tag) =>
            [.. tab.Shelf(tag).Where(offer => !IsForHouse || PetShopShelves.IsForHouse(offer.Type))];

        /// <param name="isPaid">Whether the player could pay. If not, the way leads to where there is more money.</param>
        private void EndPurchase(Tab tab, bool isPaid, Action fetchMoney)
        {
            if (!isPaid)
            {
                fetchMoney();
                return;
            }

            ShowPurse();

            // The purchase may have unlocked other offers.
            tab.List.Refresh();
            Keeper.Thank(tab.Type == BigTabType.Cat);
            if (tab.Type == BigTabType.Cat)
                Welcome(ResourceManager.Instance.PlayerData!.bag.ownedCats[^1].id);

            // The button that was pressed has gone. One more tap there would open whatever lies behind it.
            Settling.For(tab.List.Object, AfterPurchase);
        }

        /// <summary>Shows a cat that has just come to the player, for a moment.</summary>
        private void Welcome(string catId)
        {
            var welcome = World.Templates.Make("Prefabs/PetShop/v2/Welcome", Object);
            VantorFunction.ResetAllLayer(welcome, Object.Layer);
            welcome.Draw("card/cat", ResourceManager.GameStore.LoadCatGroupPicture(catId, isBg: false));
            welcome.Write("card/Text", $"欢迎回家，{GameRule.Cat.GetCatName(catId)}！");
            welcome.ScaleTo(1, 0.4f).From(0.6f).Ease(Ease.OutBack);
            welcome.FadeTo(0, 0.4f).After(WelcomeStays).Then(welcome.Destroy);
            AudioManager.Instance.PlaySoundAsync(GameScene.Rule.GetCatComeSound(QVFW.Cell.Number(catId)));
        }

        private void ShowPurse() => Object.Alive()?.Need<Purse>("Frame_top").Show(coins: true, stars: true);

        private void FetchCoins(int price) => IfAllowed(() => Shortage.TellOfCoins(GoPropShoping(), price));

        private static void IfAllowed(Action openShop)
        {
            if (CertificationTool.Check(CertificationTool.CheckPoint.Consume) == null)
                openShop();
        }

        private PropShopDialog1 GoPropShoping()
        {
            var shop = PropShopDialog1.Open(EmailRewardType.Coin);
            shop.SetCallBackRefresh(ShowPurse);
            Purse.StandAsideFor(shop, ShowPurse);
            return shop;
        }

        private void FetchStars(int price)
        {
            // Each offer of stars comes back only after days or weeks.
            if (ShopOffers.OnSale(RMBShopType.Star).Count == 0)
            {
                Keeper.ShowBubbleText(Shortage.OfStars(price), StarHintStays);
                return;
            }

            Keeper.ShowBubbleText($"星星数量不足，去星星商城补充一些吧\n还差 {Shortage.StarsTo(price)} 颗", StarHintStays);
            toStarShop?.Stop();
            toStarShop = After(StarHintStays, () =>
            {
                // The player may have gone on meanwhile, to another cat or to the star shop itself.
                if (IsOnTop)
                    IfAllowed(GoStarShop);
            });
        }

        private void GoStarShop() => Purse.StandAsideFor(Popups.ShowGameShopDialog2(), ShowPurse);

        private sealed record Tab(BigTabType Type,
            Func<int, IEnumerable<(string Id, PetShopGoodsType Type)>> Shelf, SceneObject Button, SceneObject Tags, GridView List)
        {
            /// <summary>The chosen tag; none before the first visit.</summary>
            public int? Tag { get; set; }
        }
    }
}

public static class PetShopDialog1Entry
{
    extension(DialogManager dialogs)
    {
        public Review.PetShopDialog1 ShowPetShopDialog() => dialogs._NewPage<Review.PetShopDialog1>("Prefabs/PetShop/v2/PetShopUI");
    }
}
