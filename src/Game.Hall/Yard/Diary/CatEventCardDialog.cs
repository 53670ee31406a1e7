/*
 * Lists the diary pages that the player has collected and opens one in PickupCatEventCardDialog on
 * a click. AddCardList joins the owned cards with the page data into cards, and SetItemData fills
 * each row from that list by its index. The page button shows the progress and scrolls back to the
 * top.
 */
using System.Globalization;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>The album of all pages from the cats' diaries, the latest first.</summary>
    public sealed class CatEventCardDialog : Zodizi.BaseDialog
    {
        private List<(Store.CatDiaryCardOwnedInfo Card, CatDiaryProperty Page)> cards = [];

        private ListView Album => Object.Need<ListView>("ScrollView");

        private SceneObject PageButton => Object.Need("PagePanel/Page");

        public void UpdateCoin() => Object.Write("Frame_Top/btn_goldcoin/Text", $"{Instance.PlayerData!.allIncome}");

        protected override void OnDialogAwake()
        {
            AddClick_Back("Frame_Top/btn_back");
            Object.Need<Button>("Frame_Top/btn_goldcoin").AddClickMethod(OpenCoinShop, system: false, SoundAudioEnum.Yard_UI_Button);
            UpdateCoin();
        }

        protected override void OnDialogStart()
        {
            AddCardList();
            // The click is wired only after the slide has ended, because GoToTop moves the same
            // button along the same axis.
            PageButton.MoveXTo(0, 0.7f).After(0.4f).Ease(Ease.OutQuart).Then(() => PageButton.Get<Button>().AddClickMethod(GoToTop));
        }

        private void AddCardList()
        {
            var pages = Instance.CatDiaryData!.datas;
            // The join leaves out cards without a matching page. Reversing a stable sort also puts
            // the later of two cards with equal times first: times 5, 9a, 9b become 9b, 9a, 5.
            cards =
                [.. Instance.PlayerData!.bag.ownedCatDiaryCard.Join(pages, card => card.id, page => page.id, (card, page) => (card, page))
                    .OrderBy(both => Cell.Long(both.card.time)).Reverse()];
            Album.Show(cards.Count, SetItemData);
            Object.Need("empty").ActiveSelf = cards.Count == 0;
            PageButton.Write("Text", $"{cards.Count}/{pages.Count}");
        }

        private void OpenCoinShop() => PropShopDialog1.Open(EmailRewardType.Coin).OnDismiss(UpdateCoin);

        private void SetItemData(ListRow row)
        {
            var (card, page) = cards[row.Index];
            var sheet = row.Object.Need("Picture");
            PickupCatEventCardDialog.Write(page, sheet.Need<Image>("icon"), sheet);
            sheet.Write("date", TimeUtil.GetTime(Cell.Long(card.time)).ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
            // A colorNo of 0 or less uses pin 1.
            sheet.Draw("pin", GameStore.LoadCatDiaryCardPin(Math.Max(1, card.colorNo)));

            // Rows are reused, so the handler is added once. It reads row.Index at the click and
            // thus opens the page that the row shows by then.
            if (row.IsNew)
                row.Get<Button>()
                    .AddClickMethod(() => DialogManager.Instance.ShowPickupCatEventCardDialog().InitData(cards[row.Index].Page));
        }

        private void GoToTop()
        {
            PageButton.MoveXTo(-30, 0.1f).Ease(Ease.Linear).Then(() => PageButton.MoveXTo(0, 0.2f).After(0.1f).Ease(Ease.Linear));
            // Scrolling starts as the button begins its way back, after 0.1 seconds of moving and
            // 0.1 of waiting.
            After(0.2f, () => Album.ScrollToStart(atOnce: false));
        }
    }
}

public static class CatEventCardDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CatEventCardDialog ShowCatEventCardDialog() =>
            dialogs._NewPage<Review.CatEventCardDialog>("Prefabs/Yard/CatEventCard/CatEventCardUI");
    }
}
