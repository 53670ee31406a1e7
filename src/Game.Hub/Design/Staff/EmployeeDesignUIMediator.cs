using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Chooses who works in a shop.</summary>
public sealed class EmployeeDesignUIMediator : DesignPageMediator<EmployeeDesignUI>
{
    private EmployeeDesignScrollAdapter? mDesignScrollAdapter;
    private EmployeeDesignScrollAdapter? mOwnedScrollAdapter;
    private EmployeeDesignToggleAdapter mToggleAdapter = null!;

    private EmployeeDesignUI.ViewHolder holder => view.viewHolder;

    public enum MsgKey { Guide_EmployeeDesign_Layout_ClickItem, Guide_EmployeeDesign_Close }

    /// <summary>Works out the cafe's bonuses again from the members of staff who are at work.</summary>
    public static void AddWaiterTag() => global::Facade.GetInstance().InstanceProxy<OwnedWaiterTagDataProxy>().CheckData();

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.EmployeeDesign_ToggleShop] = typeof(ToggleEmployeeDesignCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.EmployeeDesign_SetOwnedScrollView] = told => Show(holder.employeeGridView, ref mOwnedScrollAdapter, told.Body),
        [Define.Notify.EmployeeDesign_SetDesignScrollView] = told =>
        {
            Show(holder.designGridView, ref mDesignScrollAdapter, told.Body);

            // Whoever takes over a place begins with an empty chest. The first list comes while the tabs are still being made.
            mToggleAdapter?.ShowDots();
        },
        [Define.Notify.Design_UseLayout] = told => mToggleAdapter.Place(told.Body as DesignOutput, told.Type),
        [Define.Notify.Design_Reddot_EmployeeDetail] = _ => mToggleAdapter.EndPlacement(),
        [Define.Notify.EmployeeDesign_Update] = _ => mToggleAdapter.EndPlacement(),
        ["Notify_WaiterUpgrade"] = told => ShowLevel((WaiterOwnedInfo)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("店员调整", HelpPlace.EmployeeDesign);
        mToggleAdapter = new EmployeeDesignToggleAdapter(holder.shopToggleGroup);
        mToggleAdapter.BeginAtStart(holder.employeeGridView);
    }

    public override void OnRemove()
    {
        mDesignScrollAdapter?.OnDestroy();
        mOwnedScrollAdapter?.OnDestroy();
        base.OnRemove();
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.Guide_EmployeeDesign_Layout_ClickItem when obj is int position:
                mDesignScrollAdapter?.ClickItem(position);
                break;
            case MsgKey.Guide_EmployeeDesign_Close:
                Dismiss();
                break;
        }
    }

    /// <summary>Chests fill up while the page is open, also those of a shop whose tab isn't chosen.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        base.OnBroadcast(what, obj);
        if (what == RedDot.Refresh && obj is RedDot.DesktopPlace.EmployeeDesign)
            mToggleAdapter.ShowDots();
    }

    public override void Dismiss()
    {
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.EmployeeDesign);
        base.Dismiss();
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
    }

    protected override void OnBought(GoodsBigType type)
    {
        if (type == GoodsBigType.Waiter)
            mToggleAdapter.EndPlacement();
    }

    private void Show(SceneObject grid, ref EmployeeDesignScrollAdapter? adapter, object? rows) =>
        SetScrollView(grid, ref adapter, rows, (List<DesignOutput> list) =>
            new(view, list, holder.shakeMaskArea) { WhenClaimed = () => mToggleAdapter.ShowDots() });

    private void ShowLevel(WaiterOwnedInfo member) =>
        UpdateRow(list => list.SetLevel(member.id, member.level), mDesignScrollAdapter, mOwnedScrollAdapter);
}

public sealed class EmployeeDesignToggleAdapter(ToggleGroup tabs) : DesignToggleAdapter(GoodsBigType.Waiter, tabs)
{
    public override void SwitchShop(ShopType type)
    {
        SendPlacement(Define.Command.EmployeeDesign_ToggleShop, type);
        ShowDots();
    }

    /// <summary>Shows a dot on the tab of each shop where somebody at work has a chest to open.</summary>
    public void ShowDots() => ShowDots(RedDot.HasChest);
}
