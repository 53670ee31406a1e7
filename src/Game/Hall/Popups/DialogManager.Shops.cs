using Zodizi;
using Layer = KVX.DialogVantor.Layer;

// Shops, payments, the bag and adverts.
public sealed partial class DialogManager
{
    public BaseDialog ShowGameShopDialog2() => _NewDialog_TopMode<BaseDialog>("Prefabs/GameShop/v3/GameShopDialog");

    public BaseDialog ShowSpecailShopDialog() => _NewDialog<BaseDialog>("Prefabs/GameShop/SpecailShopDialog");

    public BaseDialog ShowPropShopDialog() =>
        _NewDialog_TopMode<BaseDialog>("Prefabs/GameShop/PropShopDialog").SetName(GAMESHOP_POPUP_NAME);

    public BaseDialog ShowPropShopDialog1() =>
        _NewDialog_TopMode<BaseDialog>("Prefabs/GameShop/v2/PropShopDialog").SetName(GAMESHOP_POPUP_NAME);

    public BaseDialog ShowBuyPropertyDialog() => _NewDialog<BaseDialog>("Prefabs/BuyProperty/BuyProperty");

    public BaseDialog ShowReplenishEnergyDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/ReplenishEnergyUI");

    public BaseDialog ShowVipInstructionsDialog() => _NewDialog<BaseDialog>("Prefabs/VipInstructions/VipInstructions", Layer.L_1_Low);

    public BaseDialog ShowPaymentDialog() => _NewDialog<BaseDialog>("Prefabs/BuyProperty/PaymentDialog", higher: true);

    public BaseDialog ShowIOSPaymentDialog() => _NewDialog<BaseDialog>("Prefabs/BuyProperty/IOSPaymentDialog", higher: true);

    public BaseDialog ShowChannelPaymentDialog() => _NewDialog<BaseDialog>("Prefabs/BuyProperty/ChannelPaymentDialog", higher: true);

    public BaseDialog ShowBuySuccessGiftDialog() =>
        _NewDialog_TopMode<BaseDialog>("Prefabs/GameShop/BuySuccessGiftDialog", overlay: darker);

    public BaseDialog ShowSuccessPromptDialog() => _NewDialog<BaseDialog>("Prefabs/Purchase/SuccessPromptUI", overlay: clear);

    public BaseDialog ShowRechargePromptDialog() => _NewDialog<BaseDialog>("Prefabs/PetShop/RechargePromptUI");

    public BaseDialog ShowStarPromptDialog() => _NewDialog<BaseDialog>("Prefabs/PetShop/StarPromptUI");

    public BaseDialog ShowWatchPromptDialog() => _NewDialog<BaseDialog>("Prefabs/PetShop/WatchPromptUI");

    public BaseDialog ShowBagDialog() => _NewDialog<BaseDialog>("Prefabs/Review/Bag/BagDialog");

    public BaseDialog ShowBagDetailDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/BagDetailUI");

    public BaseDialog ShowOpenBoxDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/OpenBoxUI");

    public BaseDialog ShowOpenBoxDialog1() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/OpenBoxUI1");

    public BaseDialog ShowAdAddStepDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/AD/AdAddStepDialogUI");

    public BaseDialog ShowDayGiftAdTipDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/DayGiftAdTipUI");

    public BaseDialog ShowADPromptDialog2() => _NewPage<BaseDialog>("Prefabs/Yard/AD/AdPromptUI2", Layer.L_1_Low);

    public BaseDialog ShowPassTimeDialog() => _NewPage<BaseDialog>("Prefabs/Yard/AD/PassTimeUI");

    public BaseDialog ShowLocalADDialog() => _NewPage<BaseDialog>("Prefabs/Yard/AD/LocalAdUI");
}
