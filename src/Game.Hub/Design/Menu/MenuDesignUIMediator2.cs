using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Dialog3D;

/// <summary>The list of all dishes, those that the player still lacks included.</summary>
public sealed class MenuDesignUIMediator2 : DesignPageMediator<MenuDesignUI2>
{
    private DesignMenuScrollAdapter2? mScrollAdapter;
    private DishToggleAdapter mToggleAdapter = null!;
    private ShopType? first;

    private MenuDesignUI2.ViewHolder holder => view.viewHolder;

    /// <summary>Guides send these messages by their numbers, so the order has to stay as it is.</summary>
    public enum MsgKey
    {
        Guide_FoodDesign_List_ClickItem,
        Guide_FoodDesign_FoodLayout_ClickItem,
        Guide_FoodDesign_List_UseItem,
        Guide_FoodDesign_FoodLayout_ItemDetail,
        Guide_FoodDesign_Close,
        Guide_FoodMenu_develop,
    }

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [DesignToggleAdapter.ListOf(GoodsBigType.FoodMenu)] = told => Show(told.Body),
        [Define.Notify.Design_Reddot_FoodDetail] = _ => mToggleAdapter.UpdateData(),
        ["Notify_UnlockFoodMenu"] = _ => mToggleAdapter.UpdateData(),
        ["Notify_UpdateFoodMenu"] = _ => mToggleAdapter.UpdateData(),
        [ProConst.Notify.Notify_UpdateFoodRule] = _ => ShowSetsDot(),
        [DishRows.StarRaised] = ShowDish,
        [DishRows.Upgraded] = ShowDish,
    };

    /// <param name="data">The shop whose dishes are shown first.</param>
    public override void OnRegister(object data)
    {
        first = data as ShopType?;
        OnRegister();
    }

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("餐品", HelpPlace.MenuDesign);
        BindFishShop(holder.fishShop, holder.reddot_fishShop);
        BindDialog(holder.setsButton, Define.UIName.FoodRules);
        BindDialog(holder.cabinetButton, Davo3VScene.Define.UI.DisplayCabinetDialog);
        PointAtCabinet();
        mToggleAdapter = new DishToggleAdapter(holder.shopToggleGroup, first);
        mToggleAdapter.BeginAtStart(holder.gridView);
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what, obj)
        {
            case (MsgKey.Guide_FoodDesign_FoodLayout_ItemDetail, int position):
                mScrollAdapter?.ItemDetial(position);
                break;
            case (MsgKey.Guide_FoodDesign_Close, _):
                Dismiss();
                break;
            case (MsgKey.Guide_FoodMenu_develop, int position) when mScrollAdapter?.ItemAt(position) is { } dish:
                DesignMenuScrollAdapter2.ToScene(dish);
                break;
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        base.OnBroadcast(what, obj);
        if (what == DialogBroadcast.DialogClosed)
            PointAtCabinet();
    }

    public override void Dismiss()
    {
        DishRows.MarkAllSeen();
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.FoodDesign);
        base.Dismiss();
    }

    private void PointAtCabinet() => PointAt(holder.cabinetButton, TaskType.History_Put_Exhibition);

    private void Show(object? rows)
    {
        bool isFirst = mScrollAdapter == null;
        SetScrollView(holder.gridView, ref mScrollAdapter, rows, (List<DesignOutput2> list) => new DesignMenuScrollAdapter2(view, list));
        holder.collected.Text = $"已研发 {mScrollAdapter!.dataList!.Count(dish => dish.isDeveloped)}/{mScrollAdapter.GetCount()}";
        holder.collected.Object.Parent!.Need("thanksNote").ActiveSelf = GuestThanks.AreLeft;
        ShowSetsDot();

        if (isFirst && mScrollAdapter.PlaceToShow is >= 0 and var place)
            holder.gridView.Get<RowsView>()!.GoTo(place, share: 0.5f);
    }

    private void ShowSetsDot() => holder.setsButton.Object.Need("reddot").ActiveSelf = FoodRules.HasReward;

    private void ShowDish(INotification told) => UpdateRow(list => list.ResetData((FoodOwnedInfo)told.Body!), mScrollAdapter);
}

/// <summary>The shops, with a dot where a recipe waits to be developed.</summary>
public sealed class DishToggleAdapter(ToggleGroup tabs, ShopType? first) : DesignToggleAdapter(GoodsBigType.FoodMenu, tabs, first)
{
    public override void SwitchShop(ShopType type)
    {
        base.SwitchShop(type);
        ShowDots(RedDot.HasRecipe);
    }
}
