using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Chooses which dishes a shop serves.</summary>
public sealed class MenuDesignUIMediator : DesignPageMediator<MenuDesignUI>
{
    private DesignMenuScrollAdapter? mMenuScrollAdapter;
    private DesignMenuScrollAdapter? mFoodScrollAdapter;
    private DesignMenuScrollAdapter? mSweetScrollAdapter;
    private MenuDesignToggleAdapter mToggleAdapter = null!;

    private MenuDesignUI.ViewHolder holder => view.viewHolder;

    /// <summary>Guides send these messages by their numbers, so the order has to stay as it is.</summary>
    public enum MsgKey
    {
        ChangeStyleToggleName,
        Guide_FoodDesign_List_ClickItem,
        Guide_FoodDesign_FoodLayout_ClickItem,
        Guide_FoodDesign_List_UseItem,
        Guide_FoodDesign_FoodLayout_ItemDetail,
        Guide_FoodDesign_Close,
    }

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.MenuDesign_ToggleShop] = typeof(ToggleMenuDesignCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.MenuDesign_SetMenuScrollView] = told => Show(holder.menuGridView, ref mMenuScrollAdapter, told.Body),
        [Define.Notify.MenuDesign_SetFoodScrollView] = told => Show(holder.foodGridView, ref mFoodScrollAdapter, told.Body),
        [Define.Notify.MenuDesign_SetSweetScrollView] = told => Show(holder.sweetGridView, ref mSweetScrollAdapter, told.Body),
        [Define.Notify.Design_UseLayout] = told => mToggleAdapter.Place(told.Body as DesignOutput, told.Type),
        [Define.Notify.Design_Reddot_FoodDetail] = _ => mToggleAdapter.EndPlacement(),
        [DishRows.StarRaised] = ShowDish,
        [DishRows.Upgraded] = ShowDish,
    };

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("菜单调整", HelpPlace.MenuDesign);
        mToggleAdapter = new MenuDesignToggleAdapter(holder.shopToggleGroup, holder.styleToggleGroup);
        mToggleAdapter.BeginAtStart(holder.menuGridView);
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what, obj)
        {
            case (MsgKey.ChangeStyleToggleName, string shop):
                view.foodHeading.Text = shop + "点单";
                break;
            case (MsgKey.Guide_FoodDesign_List_ClickItem, int position):
                mMenuScrollAdapter?.ClickItem(position);
                break;
            case (MsgKey.Guide_FoodDesign_FoodLayout_ClickItem, int position):
                mFoodScrollAdapter?.ClickItem(position);
                break;
            case (MsgKey.Guide_FoodDesign_List_UseItem, int position):
                mMenuScrollAdapter?.UseItem(position);
                break;
            case (MsgKey.Guide_FoodDesign_FoodLayout_ItemDetail, int position):
                mFoodScrollAdapter?.ItemDetial(position);
                break;
            case (MsgKey.Guide_FoodDesign_Close, _):
                Dismiss();
                break;
        }
    }

    public override void Dismiss()
    {
        DishRows.MarkAllSeen();
        AnnounceReddot(RedDot.DesktopPlace.FoodDesign);
        KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.UpdateExhibition);
        base.Dismiss();
    }

    private void Show(SceneObject grid, ref DesignMenuScrollAdapter? adapter, object? rows) =>
        SetScrollView(grid, ref adapter, rows, (List<DesignOutput> list) => new DesignMenuScrollAdapter(view, list, holder.shakeMaskArea));

    private void ShowDish(INotification told) =>
        UpdateRow(list => list.ResetData((FoodOwnedInfo)told.Body!), mFoodScrollAdapter, mSweetScrollAdapter, mMenuScrollAdapter);
}
