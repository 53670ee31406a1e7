using KVX;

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

public static class DailyOpenBoxControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.DailyOpenBoxController ShowShopOpenBoxDialog() =>
            dialogs._NewDialog<Review.DailyOpenBoxController>(
                "Prefabs/ZodiziHouse/DailyOpenBox", DialogVantor.Layer.L_2, overlay: PopupOverlay.Clear);
    }
}
