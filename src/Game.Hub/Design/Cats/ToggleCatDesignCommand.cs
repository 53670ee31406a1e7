using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Lists the cats for a shop, and lets one take the place of another.</summary>
public sealed class ToggleCatDesignCommand : BaseFilterDesignCommand
{
    private readonly List<DesignOutput> outputOwnedList = [];
    private readonly List<DesignOutput> outputDesignList = [];

    protected override void Operate(DesignToggleOperateType operation)
    {
        switch (operation)
        {
            case DesignToggleOperateType.Normal:
                ShowCats();
                break;
            case DesignToggleOperateType.Use_LayoutFood:
                Filter();
                if (FillEmpty(outputDesignList, param))
                    PutToWork(param.usedData!.id, "");
                break;
            case DesignToggleOperateType.Switch_LayoutFood:
                PutToWork(param.usedId!, param.usedData!.id);
                break;
            default:
                return;
        }

        SendNotification(Define.Notify.CatDesign_SetDesignScrollView, outputDesignList);
    }

    private void Filter() => Design.FilterCatMenuList(param.selectedShopType, outputOwnedList, outputDesignList);

    private void ShowCats()
    {
        Filter();
        SendNotification(Define.Notify.CatDesign_SetOwnedScrollView, outputOwnedList);
    }

    private void PutToWork(string id, string replacedId)
    {
        ProxyCollection.bagProxy.UseDesignCat(id, param.usedData!.shopType, replacedId);
        SendNotification(ProConst.Notify.Notify_UpdateCat, id);
        ShowCats();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_CatDesign, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_CatDesign_Use, id, 1);
    }
}
