/*
 * Builds the two halves of the book when the dialog starts: one tool fills the pages of keepsakes,
 * another lists the group rewards. Two toggles switch between their panels. The tools also write
 * outside these panels, to a toggle's label, a sign on the other toggle and the coin count at the
 * top. The reward tool opens CollectionRewardOkDialog when a group pays.
 */
using Engine;

namespace Review
{
    /// <summary>The book of the keepsakes that the cats have brought. Each complete group pays coins.</summary>
    public sealed class CollectionDialog : Zodizi.BaseDialog
    {
        public Template itemPrefab { get; set; } = null!;

        public Template gridItemPrefab { get; set; } = null!;

        public Template indicatorItemPrefab { get; set; } = null!;

        public static void OnToggleClick(SceneObject panel, bool isSwitch) => panel.ActiveSelf = isSwitch;

        protected override void OnDialogAwake()
        {
            AddClick_Back("Frame_Top/btn_back");
            // The toggle's state goes straight to its own panel, so a toggle that goes off hides
            // its panel and neither handler needs to know of the other.
            Object.Need<Toggle>("LableToggle/t1").Changed.Add(isOn => OnToggleClick(Object.Need("collectionPanel"), isOn));
            Object.Need<Toggle>("LableToggle/t2").Changed.Add(isOn => OnToggleClick(Object.Need("rewardPanel"), isOn));
        }

        protected override void OnDialogStart()
        {
            var book = new CollectionDisplayTool(Object.Need("collectionPanel"))
            {
                NumberTransform = Object.Need<Text>("LableToggle/t1/Label"),
                LeaveTrans = Object.Need("Leaves"),
            };
            book.SetPrefab(itemPrefab, gridItemPrefab, indicatorItemPrefab);
            book.OnStart();

            var rewards = new CollectionRewardTool(Object.Need<ListView>("rewardPanel/ScrollView"))
            {
                NewSignTransform = Object.Need("LableToggle/t2/new"),
                CoinTextTransform = Object.Need<Text>("Frame_Top/btn_goldcoin/Text"),
            };
            rewards.OnStart();
        }
    }

    /// <summary>Shows the coins that a complete group has paid.</summary>
    public sealed class CollectionRewardOkDialog : Zodizi.BaseDialog
    {
        /// <summary>
        /// CollectionRewardTool calls this right after it opens the dialog, with the sum just added
        /// to the player's coins.
        /// </summary>
        public void SetValue(int num) => Object.Write("Coin/Text", $"{num}");

        protected override void OnDialogAwake() => AddClick_Close("btn_close");
    }
}

public static class CollectionDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.CollectionDialog ShowCollectionDialog() =>
            dialogs._NewPage<Review.CollectionDialog>("Prefabs/Yard/Collection/CollectionDialog");

        public Review.CollectionRewardOkDialog ShowCollectionRewardDialog() =>
            dialogs._NewDialog<Review.CollectionRewardOkDialog>("Prefabs/Yard/Collection/CollectionRewardOkDialog");
    }
}
