using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>
/// What the first guide calls, and those to furniture, the staff's work and the shops of the street. Their tables name these methods as
/// text.
/// </summary>
public sealed partial class Davo3V4GuideCommand
{
    private const float GuideX = -43;
    private const int First = 0;
    private const string MenuDesign2 = "Dialog3D.MenuDesignUIMediator2";

    public void BeginGame_StartGuide()
    {
        ShowDark();
        Cafe?.BeginGame_StartGuide();
    }

    // Nobody stands at the door in this guide, so its step for the first clerk introduces the cook.
    public void BeginGame_Clerk1IntroductionGuide() => Cafe?.BeginGame_Clerk2IntroductionGuide();

    public void BeginGame_CustComeInGuide()
    {
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToGuide1, GuideX);
        Cafe?.BeginGame_CustComeInGuide();
    }

    public void BeginGame_CustComeInGuide2() => Cafe?.BeginGame_CustComeInGuide2();

    public void BeginGame_ClickSpeedUpGuide() => Cafe?.BeginGame_ClickSpeedUpGuide();

    public void BeginGame_CustLeaveGuide() => Cafe?.BeginGame_CustLeaveGuide();

    public void BeginGame_GetCoinsGuide()
    {
        Cafe?.BeginGame_GetCoinsGuide();
        BeginGame_OverGuide("");
    }

    public void BeginGame_OverGuide(string rewardData) => Cafe?.BeginGame_OverGuide(rewardData);

    public void BeginGame_MeetGreeter()
    {
        LookAt(DragCameraScript.MsgKey.ToHouse, DragCameraScript.OpeningX);
        Cafe?.LetGreeterWaitForHelp(true);
    }

    /// <summary>The second cat has come by now. Without a draw the cafe would have none, as nobody can give them work yet.</summary>
    public void BeginGame_HasMetGreeter()
    {
        Cafe?.LetGreeterWaitForHelp(false);
        MainView.sceneViewHolder.ground?.Get<CatCyc3D>()?.DrawWorkers();
    }

    public void DeskChair_StartGuide()
    {
        ShowDark();
        Cafe?.DeskChair_StartGuide();
    }

    /// <summary>Shows the places for furniture from above, because they would hide each other from the low camera of the guide.</summary>
    public void DeskChair_FurnitureDesign()
    {
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        TellHouse(HouseMediator.MsgKey.ShowPuttingFrame, GuideCommand.PlaceOfNewTable);
        QVFW.UIManager.GetInstance().CloseUIForms("ShopSettingsDialog", isDestroy: true);
    }

    public void DeskChair_FurnitureIconClick() => TellHouse(HouseMediator.MsgKey.OnClick_FurnitureIcon, GuideCommand.PlaceOfNewTable);

    public void DeskChair_ClickFurnitureItem() => TellHouse(HouseMediator.MsgKey.Guide_Furniture_ClickItem, First);

    /// <summary>Without a table there is nothing to be glad about: the guide ends, and comes again when the player can pay.</summary>
    public void DeskChair_DoBuyGoods()
    {
        TellHouse(HouseMediator.MsgKey.Guide_Furniture_BuyItem, First);
        if (KVX.Rule.Yard.GetFurnitures(ShopType.Zodizi, GuideCommand.PlaceOfNewTable).Exists(table => table.isSelected))
            return;

        GuideCommand.BreakOff();
        DeskChair_FurnitureBack();
    }

    public void DeskChair_FurnitureBack()
    {
        TellHouse(HouseMediator.MsgKey.Guide_Furniture_Back);
        DeskChair_OverGuide();
    }

    public void DeskChair_OverGuide() => Cafe?.DeskChair_OverGuide();

    public void FoodMenu_StartGuide()
    {
        // The task's button has opened this dialog already. It closes again, as the guide shows the way to it.
        Close("MenuDesignDialog2");
        ShowDark();
        Cafe?.FoodMenu_StartGuide();
    }

    public void FoodMenu_ShowBox() => Facade.RetrieveMediator<MainViewMediator>()?.KeepBoxOut();

    public void FoodMenu_ShowShopMenuUI() => Open(Dialog3D.Define.UIName.ShopSettings);

    public void FoodMenu_ShowRecipes() => Open(Dialog3D.Define.UIName.MenuDevelop);

    public void FoodMenu_DevelopRecipe() => Tell("Dialog3D.MenuDevelopUIMediator", 0, First);

    public void FoodMenu_OverGuide() => Cafe?.FoodMenu_OverGuide();

    public void Level_StartGuide()
    {
        ShowDarkSoon();
        Cafe?.Level_StartGuide();
    }

    public void StartLevel4Guide() => Facade.RetrieveMediator<HouseMediator>()?.OnClick_LevelEntrance();

    public void Stall_StartGuide() => ShowDarkSoon();

    public void StartStall4Guide() => Facade.RetrieveMediator<HouseMediator>()?.OnClick_StallMath();

    public void ChangeShop_ShowChangeDialog() => MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.SwitchShop);

    public void ChangeShop_ClickShopTab() =>
        MessageCenter.SendMessage<SwitchShopMediator>(SwitchShopMediator.MsgKey.Click_Tag, ShopType.Cold);

    public void ChangeShop_ClickShop() =>
        MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);

    private static void TellHouse(HouseMediator.MsgKey key, object? body = null) => MessageCenter.SendMessage<HouseMediator>(key, body);
}
