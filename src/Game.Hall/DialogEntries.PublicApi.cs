using KVX;
using Review;

/// <summary>Dialogs that the game itself doesn't open.</summary>
[PublicAPI]
public static class DialogEntries
{
    extension(DialogManager dialogs)
    {
        public AdPromptDialog2 ShowADPromptDialog2() =>
            dialogs._NewPage<AdPromptDialog2>("Prefabs/Yard/AD/AdPromptUI2", DialogVantor.Layer.L_1_Low);

        public DayGiftAdTipDialog ShowDayGiftAdTipDialog() =>
            dialogs._NewDialog<DayGiftAdTipDialog>("Prefabs/ZodiziHouse/DayGiftAdTipUI");

        public WatchPromptDialog ShowWatchPromptDialog() =>
            dialogs._NewDialog<WatchPromptDialog>("Prefabs/PetShop/WatchPromptUI");

        public VipDialog ShowVipDialog() => dialogs._NewDialog<VipDialog>("Prefabs/PetShop/VipUI");

        public LocalAdDialog ShowLocalADDialog() => dialogs._NewPage<LocalAdDialog>("Prefabs/Yard/AD/LocalAdUI");

        /// <summary>An older book of cats.</summary>
        public CatMenuDialog ShowCatMenuDialog() =>
            dialogs._NewPage<CatMenuDialog>("Prefabs/Yard/CatMenu/CatMenuUI", DialogVantor.Layer.L_1_Low);

        /// <summary>The present book on an older page.</summary>
        public CatMenuDialog2 ShowCatMenuDialog1() =>
            dialogs._NewPage<CatMenuDialog2>("Prefabs/Yard/CatMenu/CatMenuUI1", DialogVantor.Layer.L_1_Low);

        public IOSPaymentDialog ShowIOSPaymentDialog() =>
            dialogs._NewDialog<IOSPaymentDialog>("Prefabs/BuyProperty/IOSPaymentDialog", higher: true);

        public RateAppDialog ShowRateAppDialog() => dialogs._NewDialog<RateAppDialog>("Prefabs/Review/RateApp/RateAppUI");

        public BuyProperty ShowBuyPropertyDialog() => dialogs._NewDialog<BuyProperty>("Prefabs/BuyProperty/BuyProperty");

        public StarPromptDialog ShowStarPromptDialog() =>
            dialogs._NewDialog<StarPromptDialog>("Prefabs/PetShop/StarPromptUI");

        public SuccessPromptDialog ShowSuccessPromptDialog() =>
            dialogs._NewDialog<SuccessPromptDialog>("Prefabs/Purchase/SuccessPromptUI", overlay: PopupOverlay.Clear);
    }
}
