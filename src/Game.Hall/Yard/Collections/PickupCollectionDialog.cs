/*
 * Presents one keepsake between moving lights, as a new find or for another look from the book.
 * The opener passes the id to SetData, and ShowGoldCoin picks which of two share buttons is
 * visible. The start also has the collection achievements checked.
 */
using Engine;

namespace Review
{
    /// <summary>Shows a keepsake that a cat has brought.</summary>
    public sealed class PickupCollectionDialog : ShowcaseDialog
    {
        /// <summary>Whether the keepsake is new, and not just looked at again.</summary>
        public bool ShowGoldCoin { get; set; } = true;

        public void SetData(string pCollectionId) => Present(Ware.Collection, pCollectionId,
            Ware.Collection.DescriptionOf(pCollectionId));

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            this.ShareBy("btn_share");
            this.ShareBy("btn_share2");
        }

        protected override void OnDialogStart()
        {
            GameRule.Task.CheckAchievementReach_NoCount(ClientDefine.AchievementType.Collection);
            // The flag is read only here, so setting it after the start no longer changes the
            // buttons. CollectionDisplayTool sets it right after it opens the dialog.
            Object.Need("btn_share").ActiveSelf = ShowGoldCoin;
            Object.Need("btn_share2").ActiveSelf = !ShowGoldCoin;
            Swing(Light1.ScaleTo(1.5f, 1));
            Swing(Light2.ScaleTo(1.2f, 1));
            Swing(Light1.FadeTo(0.8f, 1));
            Swing(Light2.FadeTo(0.4f, 1));
            Spin(Light2);
        }
    }
}

public static class PickupCollectionDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.PickupCollectionDialog ShowPickupCollectionDialog() =>
            dialogs._NewDialog<Review.PickupCollectionDialog>("Prefabs/Yard/PickupCollectionDialog");
    }
}
