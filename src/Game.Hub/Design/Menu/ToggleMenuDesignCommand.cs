using Gloabal;
using KVX.Rule;
using static Dialog3D.DesignToggleOperateType;

namespace Dialog3D;

/// <summary>Lists the dishes for a shop, and lets one take the place of another.</summary>
public sealed class ToggleMenuDesignCommand : BaseFilterDesignCommand
{
    private readonly List<DesignOutput> outputMenuList = [];
    private readonly List<DesignOutput> outputFoodList = [];
    private readonly List<DesignOutput> outputSweetList = [];

    protected override void Operate(DesignToggleOperateType operation)
    {
        Filter();
        bool isSweet = operation is Use_LayoutSweet or Switch_LayoutSweet;
        switch (operation)
        {
            case Normal:
                ShowMenu();
                break;
            case Use_LayoutFood or Use_LayoutSweet:
                // The menu of a shop that has just opened is empty, so the dish replaces none.
                var menu = isSweet ? outputSweetList : outputFoodList;
                if (menu.Count == 0 || FillEmpty(menu, param))
                    _Instead(param.usedData!.id, "");
                break;
            case Switch_LayoutFood or Switch_LayoutSweet:
                _Instead(param.usedId!, param.usedData!.id);
                break;
        }

        if (!isSweet)
            SendNotification(Define.Notify.MenuDesign_SetFoodScrollView, outputFoodList);
        if (isSweet || operation == Normal)
            SendNotification(Define.Notify.MenuDesign_SetSweetScrollView, outputSweetList);
    }

    private void Filter() =>
        Design.FilterFoodMenuList(param.selectedShopType, param.selectedStyle ?? "", outputMenuList, outputFoodList, outputSweetList);

    private void ShowMenu() => SendNotification(Define.Notify.MenuDesign_SetMenuScrollView, outputMenuList);

    private void _Instead(string id, string replacedId)
    {
        ProxyCollection.bagProxy.UseDesignFood(id, param.usedData!.shopType, replacedId);
        Filter();
        ShowMenu();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_FoodDesign, 1);
    }
}
