using Zodizi;
using Layer = KVX.DialogVantor.Layer;

// The flat yard: its cats, their shop, and what grows, swims and is found there.
public sealed partial class DialogManager
{
    public BaseDialog ShowCatMenuDialog2() => _NewPage<BaseDialog>("Prefabs/Yard/CatMenu/CatMenuUI2", Layer.L_1_Low);

    public BaseDialog ShowCatInfoDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/CatInfo/CatInfoUI4", higher: true);

    public BaseDialog ShowCatUpGradeDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/Yard/CatInfo/CatUpGrade");

    public BaseDialog ChangeCatNameDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/CatInfo/ChangeCatNameUI", overlay: clear);

    public BaseDialog ShowCatInteractDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Interact/CatInteractUI");

    public BaseDialog ShowFeedDialog1() => _NewDialog<BaseDialog>("Prefabs/Yard/Feed/FeedUI");

    public BaseDialog ShowFeedSnackDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/FeedSnack/FeedSnackUI", Layer.L_1_Low);

    public BaseDialog ShowReplaceFoodDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Feed/ReplaceFoodUI");

    public BaseDialog ShowPetShopDialog() => _NewPage<BaseDialog>("Prefabs/PetShop/v2/PetShopUI");

    public BaseDialog ShowBuyCatDialog() => _NewDialog<BaseDialog>("Prefabs/PetShop/v2/BuyCatUI", higher: true);

    public BaseDialog ShowBuyConsumeDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/PetShop/v2/BuyConsumeUI");

    public BaseDialog ShowBuyInstallationDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/PetShop/v2/BuyInstallationUI");

    public BaseDialog ShowPlantDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Plant/PlantUI");

    public BaseDialog ShowFishingDialog() => WithoutOverlay(_NewPage<BaseDialog>("Prefabs/Yard/Fishing/FishingUI"));

    public BaseDialog ShowCookingDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Cooking/CookingUI");

    public BaseDialog ShowCookingResultDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/Yard/Cooking/CookingResultUI");

    public BaseDialog ShowHangupHarvestDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/HangupHarvestUI");

    public BaseDialog ShowLogUIDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Log/LogUI");

    public BaseDialog ShowPickUpDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/PickUpDialog");

    public BaseDialog ShowCollectionDialog() => _NewPage<BaseDialog>("Prefabs/Yard/Collection/CollectionDialog");

    public BaseDialog ShowPickupCollectionDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/PickupCollectionDialog");

    public BaseDialog ShowCollectionRewardDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Collection/CollectionRewardOkDialog");

    public BaseDialog ShowCatEventCardDialog() => _NewPage<BaseDialog>("Prefabs/Yard/CatEventCard/CatEventCardUI");

    public BaseDialog ShowPickupCatEventCardDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/CatEventCard/PickupCatEventCardUI");

    public BaseDialog ShowCatHideThingDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/CatHideThingUI");
}
