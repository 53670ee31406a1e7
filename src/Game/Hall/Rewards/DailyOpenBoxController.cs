using ClientDefine;
using KVX;

public sealed partial class DialogManager
{
    public Review.DailyOpenBoxController ShowShopOpenBoxDialog() =>
        _NewDialog<Review.DailyOpenBoxController>("Prefabs/ZodiziHouse/DailyOpenBox", DialogVantor.Layer.L_2, overlay: clear);
}

namespace Review
{
    /// <summary>The gift of the day: some cat food and some snacks. They are in the bag before the box opens.</summary>
    public sealed class DailyOpenBoxController : PickUpController2
    {
        private const int CatFood = 1;

        protected override void OnDialogStart()
        {
            List<Store.PetShopBoxData> content = [];
            GameRule.Cat._CalculateBoxData(content);
            GameRule.Cat._SaveBoxData(content);
            InitPresent(content.Select(entry => new Reward(entry.type == CatFood ? Ware.CatFood : Ware.Snack, entry.code!, entry.count)));
            base.OnDialogStart();
        }
    }
}
