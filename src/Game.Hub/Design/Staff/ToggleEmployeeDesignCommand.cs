using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Lists the staff for a shop, and lets one member take the place of another.</summary>
public sealed class ToggleEmployeeDesignCommand : BaseFilterDesignCommand
{
    private readonly List<DesignOutput> outputOwnedList = [];
    private readonly List<DesignOutput> outputDesignList = [];

    protected override void Operate(DesignToggleOperateType operation)
    {
        if (operation == DesignToggleOperateType.Normal)
            ShowLists();
        else if (operation == DesignToggleOperateType.Use_LayoutFood)
            Employ(param.usedData!);
    }

    private void Employ(DesignOutput member)
    {
        Filter();
        string replacedId = outputDesignList.Find(slot => slot.isUnlocked && slot.waiterType == member.waiterType)?.id ?? "";
        if (replacedId.Length == 0)
        {
            PutToWork(member, replacedId);
            return;
        }

        Base.PopupAdaptMessage(
            "提示", "更换店员工作将重置宝箱奖励时间，是否更换店员工作？", "否", "是", null, () => PutToWork(member, replacedId),
            TextAlign.Top, LossButton.Right);
    }

    private void PutToWork(DesignOutput member, string replacedId)
    {
        ProxyCollection.bagProxy.UseDesignWaiter(member.id, member.shopType, replacedId);
        EmployeeDesignUIMediator.AddWaiterTag();
        MainView.sceneViewHolder.cafe?.ReloadClerk();
        ShowLists();
    }

    private void Filter() => Design.FilterEmployeeMenuList(param.selectedShopType, outputOwnedList, outputDesignList);

    private void ShowLists()
    {
        Filter();
        SendNotification(Define.Notify.EmployeeDesign_SetOwnedScrollView, outputOwnedList);
        SendNotification(Define.Notify.EmployeeDesign_SetDesignScrollView, outputDesignList);
    }
}
