using KVX;

namespace Davo3VScene;

public sealed partial class Davo3V4GuideCommand
{
    private const string MenuDesign = "Dialog3D.MenuDesignUIMediator";

    [PublicAPI]
    public void BeginGame2_StartGuide() => MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.BeginGameGuide1, GuideX);

    [PublicAPI]
    public void BeginGame_ClerkRateOnGuide() => Cafe?.BeginGame_ClerkRateOnGuide();

    [PublicAPI]
    public void FoodMenu_CustLeaveGuide() => Cafe?.FoodMenu_CustLeaveGuide();

    [PublicAPI]
    public void FoodMenu_ShowFoodDevelopUI() => Open("MenuDesignDialog2");

    [PublicAPI]
    public void FoodMenu_ToDevelopScene() => Tell(MenuDesign2, 5, First);

    [PublicAPI]
    public void FoodMenu_DevelopCompleted() => Close("NewFoodMenuUnlockDialog");

    [PublicAPI]
    public void FoodMenu_CloseFoodDevelopUI() => Tell(MenuDesign2, 4);

    [PublicAPI]
    public void FoodMenu_ShowFoodDesignUI() => Open("MenuDesignDialog");

    [PublicAPI]
    public void FoodMenu_UseItem() => Tell(MenuDesign, 3, First);

    [PublicAPI]
    public void FoodMenu_CloseFoodDesign() => Tell(MenuDesign, 5);

    [PublicAPI]
    public void FoodMenu_CloseShopMenuUI() => Close("ShopSettingsDialog");

    [PublicAPI]
    public void Level_OverGuide() => Cafe?.Level_OverGuide();

    [PublicAPI]
    public void StartPurchase4Guide() => Facade.RetrieveMediator<MainViewMediator>()?.OnClick_Purchase();
}
