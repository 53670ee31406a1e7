using KVX;

public sealed partial class DialogManager
{
    public Review.DailyOpenBoxController ShowShopOpenBoxDialog() =>
        _NewDialog<Review.DailyOpenBoxController>("Prefabs/ZodiziHouse/DailyOpenBox", DialogVantor.Layer.L_2, overlay: clear);
}

namespace Review
{
    /// <summary>Shows the daily gift: some cat food and some snacks. They are put into the bag before the box opens.</summary>
    public sealed class DailyOpenBoxController : PickUpController2
    {
        protected override void OnDialogStart()
        {
            InitPresent(GameRule.Cat.OpenPetShopBox().Select(entry => Reward.OfPetShopBox(entry.type, entry.code!, entry.count)));
            base.OnDialogStart();
        }
    }
}
