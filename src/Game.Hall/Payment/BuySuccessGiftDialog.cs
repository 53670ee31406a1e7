/*
 * Stages the reveal of a purchase. InitData has to store the pack before OnDialogStart, which
 * starts the Celebrate coroutine; with no pack it runs on an empty default one. Celebrate fills
 * the shelf's cells at scale zero, plays the entrance timeline, and then pops up the cells in
 * turn, with the close button last.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using static Definition.Store;

namespace Review
{
    /// <summary>
    /// Shows what a purchase has brought: the pack falls and bursts, and its contents appear one by one. The popup itself gives nothing.
    /// </summary>
    public sealed class BuySuccessGiftDialog : Zodizi.BaseDialog
    {
        private const float SmallCoin = 0.7f;
        /// <summary>
        /// In seconds. With three cells, the first starts at 1.77 + 0.3 = 2.07 and the close button
        /// at 1.77 + 4 * 0.3 = 2.97. A pop lasts longer than the gap, so neighbours overlap.
        /// </summary>
        private const float Entrance = 1.77f, BetweenItems = 0.3f, PopTime = 1;

        private ShopGiftData? bought;

        public RewardShelf giftContent { get; set; } = null!;

        public void InitData(ShopGiftData pShopGiftData) => bought = pShopGiftData;

        protected override void OnDialogAwake()
        {
            // Leaves the close button as the way out that is set up here, and that button comes
            // only at the end of the reveal.
            DisableEsc();
            AddClick_Close("bgPanel/btn_close");
        }

        protected override void OnDialogStart() => Run(Celebrate(bought ?? new()));

        private static void AddGiftItem(SceneObject cell, Reward reward, int starAdd)
        {
            cell.LocalScale = Vector3.Zero;
            var (ware, _, count) = reward;
            bool isPower = ware == Ware.EndlessPower;
            cell.Draw("img", reward.Picture).LocalScale = new(ware == Ware.Coin ? SmallCoin : 1);
            cell.Write("name", isPower ? "无限体力" : reward.Name);
            // The order of the cases matters. Endless power shows a duration, not a count; stars
            // include the pack's extra ones, so 5 with starAdd 2 gives "7"; coins are a bare
            // number and other wares read like "X3".
            cell.Need<Text>("Text").Text = ware == null ? ""
                : isPower ? reward.IsHalfAnHour ? "0.5小时" : "1 小时"
                : ware == Ware.Star ? $"{count + starAdd}"
                : ware == Ware.Coin ? $"{count}" : $"X{count}";
        }

        /// <summary>A card contains nothing, so it is shown itself.</summary>
        private static void AddCard(SceneObject cell, ShopGiftData card)
        {
            cell.LocalScale = Vector3.Zero;
            cell.Draw("img", card.Picture());
            cell.Write("name", card.name);
            cell.Write("Text", "");
        }

        private static void TransAnimation(SceneObject pTrans)
        {
            // Shrunk before it is activated, so that it doesn't flash at full size. The close
            // button needs this, as no earlier step here has shrunk it.
            pTrans.LocalScale = Vector3.Zero;
            pTrans.ActiveSelf = true;
            pTrans.ScaleTo(1, PopTime).Ease(Ease.OutElastic);
        }

        private IEnumerator Celebrate(ShopGiftData pack)
        {
            if (pack.type == RMBShopType.Gift)
                Object.Draw("bgPanel/pack/Image", KVX.ResourceManager.GameStore.LoadSuccessGiftPicture(pack.imgUrl));

            // At least one cell is requested, because a card has no reward ids and AddCard still
            // needs cells[0].
            var cells = giftContent.Fill(Math.Max(1, pack.rewardIds.Count));
            if (pack.rewardIds.Count == 0)
                AddCard(cells[0], pack);
            // Zip stops at the shorter of the two sequences, so a cell without a reward is left as
            // it is.
            foreach (var (cell, reward) in cells.Zip(pack.Rewards()))
                AddGiftItem(cell, reward, pack.starsadd);

            Get<Timeline>()!.Play();
            yield return Wait.Seconds(Entrance);

            foreach (var piece in cells.Append(Object.Need("bgPanel/btn_close")))
            {
                yield return Wait.Seconds(BetweenItems);
                TransAnimation(piece);
            }
        }
    }
}

public static class BuySuccessGiftDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.BuySuccessGiftDialog ShowBuySuccessGiftDialog() =>
            dialogs._NewDialog_TopMode<Review.BuySuccessGiftDialog>("Prefabs/GameShop/BuySuccessGiftDialog", overlay: PopupOverlay.Darker);
    }
}
