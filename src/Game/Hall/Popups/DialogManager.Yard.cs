using Zodizi;
using Layer = KVX.DialogVantor.Layer;

// The flat yard: its cats, their shop, and what grows, swims and is found there.
public sealed partial class DialogManager
{
    public BaseDialog ShowFeedDialog1() => _NewDialog<BaseDialog>("Prefabs/Yard/Feed/FeedUI");

    public BaseDialog ShowReplaceFoodDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/Feed/ReplaceFoodUI");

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
