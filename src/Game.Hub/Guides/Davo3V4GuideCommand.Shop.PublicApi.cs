using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

public sealed partial class Davo3V4GuideCommand
{
    [PublicAPI]
    public void Buy_StartGuide()
    {
        ShowDark();
        Cafe?.Buy_StartGuide();
    }

    [PublicAPI]
    public void Buy_ShowShopMenuUI() => Open("ShopSettingsDialog");

    [PublicAPI]
    public void Buy_ShowFoodDesignUI() => Open("MenuDesignDialog2");

    [PublicAPI]
    public void Buy_FoodItemDetial()
    {
        var dishes = Design.FilterFoodList(ShopType.Zodizi);
        int marked = dishes.FindIndex(dish => dish.isGuideObject);
        Tell(MenuDesign2, 3, marked >= 0 ? marked : dishes.Count - 1);
    }

    [PublicAPI]
    public void Buy_FoodUpgrade() => Tell("Davo3VScene.FoodDetailUIFormMediator", 0, First);

    [PublicAPI]
    public void Buy_FoodAutoAdd() => SendCommand("FoodUpgrade_AutoAdd");

    [PublicAPI]
    public void Buy_FoodMake() => SendCommand("FoodUpgrade_Make");

    [PublicAPI]
    public void Buy_CloseFoodUpgrade() => Close(Define.UI.FoodUpgradeDialog);

    [PublicAPI]
    public void Buy_CloseFoodDetail() => Close(Define.UI.FoodDetailDialog);

    [PublicAPI]
    public void Buy_CloseFoodDesignUI() => Close("MenuDesignDialog");

    [PublicAPI]
    public void Buy_ShowWaiterDesignUI() => Open("EmployeeDesignDialog");

    [PublicAPI]
    public void Buy_ClickEmployeeItem() => Tell("Dialog3D.EmployeeDesignUIMediator", 0, First);

    [PublicAPI]
    public void Buy_ShowWaiterMaterials() => Tell("Davo3VScene.WaiterDetailUIFormMediator", 0);

    [PublicAPI]
    public void Buy_WaiterUpgrade()
    {
        Bag.UpgradeWaiter("1");
        Buy_OverGuide();
    }

    [PublicAPI]
    public void Buy_OverGuide() => Cafe?.Buy_OverGuide();

    [PublicAPI]
    public void Upatar_ClickDevelop() => SendCommand("FoodDetail_Develop");

    [PublicAPI]
    public void Upatar_ClickUpstar() => SendCommand("FoodDetail_Upstar");

    [PublicAPI]
    public void Daily_StartGuide()
    {
        ShowDarkSoon();
        Cafe?.Daily_StartGuide();
        Daily_ToTV();
    }

    [PublicAPI]
    public void Daily_ToTV() => Cafe?.Daily_ToTV();

    [PublicAPI]
    public void Daily_OpenTV() => TellYard(YardMediator.MsgKey.OnClick_TV);

    [PublicAPI]
    public void Daily_ShowAdTipUI() => Tell("Dialog3D.TvAdUIMediator", 0, First);

    [PublicAPI]
    public void Daily_PlayAd() => Tell("Dialog3D.AdTipUIMediator", 0);

    [PublicAPI]
    public void Daily_CloseTipUI()
    {
        Close("TvAdDialog");
        Daily_OverGuide("");
    }

    [PublicAPI]
    public void Daily_OverGuide(string rewardData)
    {
        ShowDark(hold: 0);
        Cafe?.Daily_OverGuide(rewardData);
    }
}
