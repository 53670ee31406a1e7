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

    public BaseDialog ShowFeedSnackDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/FeedSnack/FeedSnackUI", Layer.L_1_Low);

    public BaseDialog ShowPetShopDialog() => _NewPage<BaseDialog>("Prefabs/PetShop/v2/PetShopUI");

    public BaseDialog ShowBuyCatDialog() => _NewDialog<BaseDialog>("Prefabs/PetShop/v2/BuyCatUI", higher: true);

    public BaseDialog ShowBuyConsumeDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/PetShop/v2/BuyConsumeUI");

    public BaseDialog ShowBuyInstallationDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/PetShop/v2/BuyInstallationUI");

    public BaseDialog ShowFishingDialog() => WithoutOverlay(_NewPage<BaseDialog>("Prefabs/Yard/Fishing/FishingUI"));
}
