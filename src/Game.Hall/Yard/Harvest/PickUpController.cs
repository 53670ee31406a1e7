using Engine;
using Review;
using static Definition.Store;

public sealed partial class DialogManager
{
    public PickUpController ShowPickUpDialog() => _NewDialog<PickUpController>("Prefabs/Yard/PickUpDialog");
}

namespace Review
{
    /// <summary>Lists the contents of a box. It only shows them: the player has received them before.</summary>
    public sealed class PickUpController : Zodizi.BaseDialog
    {
        public void InitData(OpenBoxProduct pProduct)
        {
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
