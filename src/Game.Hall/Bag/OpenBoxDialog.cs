using Engine;
using Review;

namespace Review
{
    /// <summary>The pet shop's box of food. Its contents are drawn and put into the bag as soon as the popup opens.</summary>
    public sealed class OpenBoxDialog : Zodizi.BaseDialog
    {
        public Template boxGoodsItemPrefab { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("Button");

        protected override void OnDialogStart()
        {
            foreach (var entry in GameRule.Cat.OpenPetShopBox())
                AddItem(entry.type, entry.code!, entry.count);
        }

        public void AddItem(int type, string code, int count) =>
            boxGoodsItemPrefab.Make(Object.Need("GoodsPanel")).Get<BoxGoodsController>()!.InitData(type, code, count);
    }
}

/// <summary>Shows some cat food or snacks from the pet shop's box.</summary>
public sealed class BoxGoodsController : Component
{
    public void InitData(int type, string code, int count)
    {
        var reward = Reward.OfPetShopBox(type, code, count);
        Object.Draw("img_good", reward.Picture);
        Object.Write("txt_count", $"+{count}");
        Object.Write("txt_name", reward.Name);
    }
}

public static class OpenBoxDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.OpenBoxDialog ShowPetShopBoxDialog() => dialogs._NewDialog<Review.OpenBoxDialog>("Prefabs/PetShop/OpenBoxDialog");
    }
}
