/*
 * Turns the visits in a product into one row per cat. InitDialog has to store the product before
 * OnDialogStart adds up its visits, and each HarvestDto made there then fills one
 * HarvestItemController.
 */
using Engine;
using Review;

namespace Review
{
    public readonly record struct HarvestDto(string catId, int increaseCount, int boxCount);

    /// <summary>Shows for each cat how much its likability has grown and how many boxes it has brought.</summary>
    public sealed class HangupHarvestUIDialog : Zodizi.BaseDialog
    {
        private Definition.Store.PickupDropProduct product = new();

        public void InitDialog(Definition.Store.PickupDropProduct pProduct) => product = pProduct;

        protected override void OnDialogAwake() => AddClick_Close("Frame_Cat/btn_close");

        protected override void OnDialogStart()
        {
            // Visits without a cat id share one group under "". For example, two visits of one cat
            // with 2 and 3 hearts and 1 and 0 boxes become a single row with 5 and 1.
            var cats = product.products.GroupBy(visit => visit.catId ?? "")
                .Select(cat => new HarvestDto(cat.Key, cat.Sum(visit => visit.catLikeHeart), cat.Sum(visit => visit.boxNum))).ToList();
            Object.Need<ListView>("Frame_Cat/HarvestPanel")
                .Show(cats.Count, row => row.Get<HarvestItemController>()!.InitData(cats[row.Index]));
        }
    }
}

public static class HangupHarvestUIDialogEntry
{
    extension(DialogManager dialogs)
    {
        public HangupHarvestUIDialog ShowHangupHarvestDialog() => dialogs._NewDialog<HangupHarvestUIDialog>("Prefabs/Yard/HangupHarvestUI");
    }
}
