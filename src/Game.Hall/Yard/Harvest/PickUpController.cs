using Engine;
using Review;
using static Definition.Store;

namespace Review
{
    /// <summary>An older <see cref="PickUpController2"/>, which lists what was in a box. The player has received it before.</summary>
    public sealed class PickUpController : Zodizi.BaseDialog
    {
        public void InitData(OpenBoxProduct pProduct)
        {
            // In the order of the kinds that HarvestGoodsController knows.
            string[] lists = [pProduct.seeds, pProduct.goodsFragments, pProduct.fishfoods];
            var things =
                lists.SelectMany((ids, kind) => OpenBoxProduct.Counted(ids).Select(thing => (kind, thing.Key, thing.Value))).ToList();
            Object.Need<GridView>("giftPanel").Show(things.Count, row =>
            {
                var (kind, id, count) = things[row.Index];
                row.Get<HarvestGoodsController>()!.InitData(kind, id, count);
            });
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_close");
    }
}

public static class PickUpControllerEntry
{
    extension(DialogManager dialogs)
    {
        public PickUpController ShowPickUpDialog() => dialogs._NewDialog<PickUpController>("Prefabs/Yard/PickUpDialog");
    }
}
