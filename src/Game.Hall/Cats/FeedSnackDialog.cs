using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>The dialog in which the player feeds, strokes, combs and bathes one cat.</summary>
    public sealed class FeedSnackDialog : Zodizi.BaseDialog
    {
        private const int TOUCH_TIME = 3;
        private const int FewestCells = 12;
        private const int LongCount = 100;
        private const float JoyLasts = 2;
        private const float KeepsakeIsSeen = 1;

        /// <summary>Below the cat's face.</summary>
        private static readonly Vector3 hintPlace = new(0, 135, 0);

        private Store.CatOwnedInfo cat = null!;
        private List<BaseOwnedProperty> things = [];
        private BaseOwnedProperty? tool;
        private bool isProgressShown;
        private Predicate<BaseOwnedProperty>? pointedAt;

        private static DialogManager Popups => DialogManager.Instance;

        private static int Stars => ResourceManager.Instance.PlayerData!.allStar;

        /// <summary>Keepsakes that are in the bag, but haven't been shown yet, the oldest first.</summary>
        public Queue<string> UnseenKeepsakes { get; } = [];

        private catpanel Panel => Object.Need<catpanel>("UI/topPanel/catPanel");

        private GridView Grid => Object.Need<GridView>("UI/bottomPanel/SelectScroll");

        private SceneObject Pop => Object.Need("UI/topPanel/catPanel_back/touchBg");

        protected override void OnDialogAwake()
        {
            AddClick_Close("UI/bottomPanel/btn_cancel");
            Object.Need<Button>("UI/topPanel/Button").AddClickMethod(GoCatDetail);
            Object.Need<Button>("UI/topPanel/btn_shop").AddClickMethod(
                () => PetShopDialog1.OpenForHouse(PetShopDialog1.BigTabType.Consume, closed: () => this.Alive()?.FilterData()));
            Pop.Need("arrow").MoveYTo(6, 0.5f).Relative().Loop(-1, LoopMode.PingPong);
        }

        public void InitData(string catId)
        {
            cat = GameRule.Cat.GetOwnedCat(catId) ?? throw new ArgumentException($"The cat {catId} isn't the player's");
            Panel.init(QVFW.Cell.Number(catId), (int)DialogLayer);

            var touch = Panel.Get<CatTouchScript>()!;
            touch.SetTouchBegin(() => ShowProgress(true));
            touch.SetRefreshProgress(RefreshProgress);
            touch.SetTouchOver(TouchOver);
            touch.Refused += ShowHint;
            TakeUp(null);
        }

        /// <summary>Lets the first thing of a kind hop when the dialog opens, as the player has come for it.</summary>
        public void PointAt(Predicate<BaseOwnedProperty> kind) => pointedAt = kind;

        protected override void OnDialogStart()
        {
            SetCatInfo();
            Grid.Show(0, SetItemInfo);
            FilterData();
            if (pointedAt != null)
                Grid.PointAt(things.FindIndex(pointedAt));
        }

        private void SetCatInfo()
        {
            Object.Write("UI/topPanel/catPanel_back/nameBg/Text", GameRule.Cat.GetCatName(cat.id));
            Object.Need<CatLevelBar>("UI/topPanel/progress").Show(cat);
        }

        private void FilterData()
        {
            things = CatTreats.InBag();
            Object.Need("UI/bottomPanel/empty").ActiveSelf = things.Count == 0;
            int lines = (things.Count + Grid.Columns - 1) / Grid.Columns;
            Grid.Refresh(Math.Max(FewestCells, lines * Grid.Columns), things.Count);
        }

        private void SetItemInfo(ListRow row)
        {
            var cell = row.Object;
            var thing = things.ElementAtOrDefault(row.Index);
            if (row.IsNew)
                cell.Get<Button>().AddClickMethod(() => Offer(things[row.Index], cell.Need<Image>("img")));
            foreach (var part in cell.Children)
                part.ActiveSelf = thing != null;

            cell.Get<Button>()!.Interactive = thing != null;
            if (thing == null)
                return;

            var ware = thing is Store.CatSnacksOwnedInfo ? Ware.Snack : Ware.Clean;
            cell.Need("chosen").ActiveSelf = thing == tool;
            cell.Draw("img", ware.PictureOf(thing.id));
            cell.Write("name", ware.NameOf(thing.id));
            cell.Write("redNum/label", $"{thing.count}");
            cell.Need("redNum/multibg").ActiveSelf = thing.count >= LongCount;
        }

        private void Offer(BaseOwnedProperty thing, Image image)
        {
            ShowProgress(false);
            if (thing is Store.CatSnacksOwnedInfo snack)
                OnItemClick(snack, image);
            else
                OnCleanItemClick(thing);

            FilterData();
        }

        private void OnItemClick(Store.CatSnacksOwnedInfo snack, Image image)
        {
            // The tool stays in use, and comes into sight again with the next stroke.
            HideTools();
            int stars = Stars;
            var (liking, hasBox) = CatTreats.Feed(cat, snack);
            Panel.eat(image.Picture, image.Object.Position, liking, hasBox);
            RefreshCatInfo(Stars - stars);
            string keepsake = CatTreats.TakeKeepsake(cat);
            if (keepsake.Length > 0)
                ShowPickupCollectionDialog(keepsake);
        }

        /// <summary>Shows the keepsake that the cat gives, after the animation of its joy.</summary>
        public void ShowPickupCollectionDialog(string collectionId)
        {
            UnseenKeepsakes.Enqueue(collectionId);
            After(JoyLasts, ShowNextKeepsake);
        }

        private void ShowNextKeepsake()
        {
            // Another keepsake may have come first, or the player has gone on to the shop.
            if (DialogCount > 1)
            {
                After(JoyLasts, ShowNextKeepsake);
                return;
            }

            var found = Popups.ShowPickupCollectionDialog();
            found.SetData(UnseenKeepsakes.Dequeue());

            // Whoever goes on feeding may tap right where its button comes up.
            Settling.For(found.Object, KeepsakeIsSeen);
        }

        /// <summary>After the animation of the cat's joy, updates the bar of its liking.</summary>
        /// <param name="stars">What a new level has brought, or 0.</param>
        private void RefreshCatInfo(int stars) => After(JoyLasts, () =>
        {
            SetCatInfo();
            if (stars > 0)
                ShowHint($"感情更深了，星星+{stars}");
        });

        /// <summary>A second tap puts the tool away.</summary>
        private void OnCleanItemClick(BaseOwnedProperty chosen) => TakeUp(chosen == tool ? null : chosen);

        private void TakeUp(BaseOwnedProperty? chosen)
        {
            tool = chosen;

            // A brush is used as a comb, but looks like itself.
            if (CatTreats.WayOf(tool) == CatTouchScript.Comb)
                Panel.Comb.Get<Image>()!.Picture = Ware.Clean.PictureOf(tool!.id);

            Panel.Get<CatTouchScript>()!.InitData(CatTreats.WayOf(tool), cat.id, TOUCH_TIME);
        }

        private void ShowProgress(bool isShown)
        {
            if (isShown == isProgressShown)
                return;

            isProgressShown = isShown;
            var (goal, seconds) = isShown ? (1, 0.3f) : (0, 0.2f);
            Pop.ActiveSelf = true;
            Pop.FadeTo(goal, seconds);
            Pop.ScaleTo(goal, seconds).Ease(Ease.InOutQuad).Then(() => Pop.ActiveSelf = isProgressShown);
        }

        private void RefreshProgress(float seconds)
        {
            if (seconds < 0)
            {
                ShowProgress(false);
                ShowHint("再多来一会儿，它才满意");
            }

            float share = Math.Clamp(seconds / TOUCH_TIME, 0, 1);
            Pop.Need<Image>("progress").FillAmount = share;
            Pop.Write("Text", $"{MathF.Round(share * 100)}%");
        }

        private void ShowHint(string words)
        {
            if (!ToastAnimTool2.IsTipShown)
                ToastAnimTool2.ShowTip(Object, words, hintPlace);
        }

        private void TouchOver()
        {
            HideTools();
            int stars = Stars;
            Panel.heart(CatTreats.Groom(cat, tool));
            tool = null;
            FilterData();
            RefreshCatInfo(Stars - stars);
            ShowProgress(false);
        }

        private void HideTools()
        {
            Panel.HideComb();
            Panel.HideLotion();
        }

        private void GoCatDetail()
        {
            var details = Popups.ShowCatInfoDialog();
            details.InitData(cat.id);
            details.OnDismiss(SetCatInfo);
        }
    }
}

public static class FeedSnackDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.FeedSnackDialog ShowFeedSnackDialog() =>
            dialogs._NewDialog<Review.FeedSnackDialog>("Prefabs/Yard/FeedSnack/FeedSnackUI", DialogVantor.Layer.L_1_Low);
    }
}
