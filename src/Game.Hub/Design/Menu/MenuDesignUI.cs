using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Arranges a shop's menu: the dishes and sweets on it above, the developed ones that could replace them below.</summary>
public sealed class MenuDesignUI : DesignPage<MenuDesignUIMediator>
{
    public Text foodHeading { get; set; } = null!;

    /// <summary>Shows the dishes on the menu of the chosen shop.</summary>
    public SceneObject menuPanel { get; set; } = null!;

    public SceneObject sweetPanel { get; set; } = null!;

    /// <summary>The title over the lower list, shown when that list has no tabs.</summary>
    public SceneObject dishHeading { get; set; } = null!;

    /// <summary>As wide as both upper panels together. The menu takes this width when the player has no sweets.</summary>
    public SceneObject widePanel { get; set; } = null!;

    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public SceneObject foodGridView { get; set; } = null!;

        public SceneObject sweetGridView { get; set; } = null!;

        public SceneObject menuGridView { get; set; } = null!;

        public ToggleGroup shopToggleGroup { get; set; } = null!;

        public ToggleGroup styleToggleGroup { get; set; } = null!;

        public SceneObject shakeMaskArea { get; set; } = null!;
    }
}

public sealed class MenuDesignUIMediator : DesignPageMediator<MenuDesignUI>
{
    private DesignMenuScrollAdapter? mMenuScrollAdapter;
    private DesignMenuScrollAdapter? mFoodScrollAdapter;
    private DesignMenuScrollAdapter? mSweetScrollAdapter;
    private MenuDesignToggleAdapter mToggleAdapter = null!;

    private MenuDesignUI.ViewHolder holder => view.viewHolder;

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
        ShowSweets();
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what, obj)
        {
            case (MsgKey.ChangeStyleToggleName, string shop): view.foodHeading.Text = shop + "点单"; break;
            case (MsgKey.Guide_FoodDesign_List_ClickItem, int position): mMenuScrollAdapter?.ClickItem(position); break;
            case (MsgKey.Guide_FoodDesign_FoodLayout_ClickItem, int position): mFoodScrollAdapter?.ClickItem(position); break;
            case (MsgKey.Guide_FoodDesign_List_UseItem, int position): mMenuScrollAdapter?.UseItem(position); break;
            case (MsgKey.Guide_FoodDesign_FoodLayout_ItemDetail, int position): mFoodScrollAdapter?.ItemDetial(position); break;
            case (MsgKey.Guide_FoodDesign_Close, _): Dismiss(); break;
        }
    }

    public override void Dismiss()
    {
        DishRows.MarkAllSeen();
        AnnounceReddot(RedDot.DesktopPlace.FoodDesign);
        KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.UpdateExhibition);
        base.Dismiss();
    }

    /// <summary>Shows the panel and the tabs of the sweets that all shops sell, or hides them while the player has none.</summary>
    private void ShowSweets()
    {
        bool hasSweets = ProxyCollection.bagProxy.data!.ownedFoodMenu.datas.Exists(dish =>
            dish.isDeveloped && ProxyCollection.foodSourceProxy.GetData(dish.id)?.shopType == ShopType.Sweet);
        view.dishHeading.ActiveSelf = !hasSweets;
        view.sweetPanel.ActiveSelf = holder.styleToggleGroup.Object.ActiveSelf = hasSweets;
        if (!hasSweets) view.menuPanel.Rect!.SetWidth(view.widePanel.Rect!.Width);
    }

    private void Show(SceneObject grid, ref DesignMenuScrollAdapter? adapter, object? rows) =>
        SetScrollView(grid, ref adapter, rows, (List<DesignOutput> list) => new DesignMenuScrollAdapter(view, list, holder.shakeMaskArea));

    private void ShowDish(INotification told) =>
        UpdateRow(list => list.ResetData((FoodOwnedInfo)told.Body!), mFoodScrollAdapter, mSweetScrollAdapter, mMenuScrollAdapter);
}

/// <summary>Drives the tabs of the shops, and those that filter the dishes off the menu.</summary>
public sealed class MenuDesignToggleAdapter : DesignToggleAdapter
{
    private const string ShopStyle = "Shop";

    private static readonly Dictionary<string, string> styles = new()
    {
        ["All"] = Define.CommandType.MenuDesign_ToggleShop_Style_All,
        [ShopStyle] = Define.CommandType.MenuDesign_ToggleShop_Style_Shop,
        ["Sweet"] = Define.CommandType.MenuDesign_ToggleShop_Style_Sweet,
    };

    private string mSelectedStyle = Define.CommandType.MenuDesign_ToggleShop_Style_All;

    public MenuDesignToggleAdapter(ToggleGroup shops, ToggleGroup styleTabs) : base([shops, styleTabs]) => OpenAt(ShopType.Zodizi);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (group != firstToggleGroup)
        {
            ChangeToggleTextColor(group, toggle, isOn);
            if (isOn) mSelectedStyle = styles.GetValueOrDefault(toggle.Name, mSelectedStyle);
        }
        else if (isOn)
        {
            ShowShopName(toggle.Object.Need<Text>("label").Text[..^1]);
        }
        base.OnToggleChanged(group, toggle, isOn);
    }

    public override void SwitchShop(ShopType type) => SwitchShopMenu(type, mSelectedStyle);

    public void SwitchShopMenu(ShopType type, string style)
    {
        useParam.selectedStyle = mSelectedStyle = style;
        SendPlacement(Define.Command.MenuDesign_ToggleShop, type);
    }

    private void ShowShopName(string name)
    {
        GetToggle(groupList[1], ShopStyle)?.Object.Need<Text>("label").Text = name;
        KVX.MessageCenter.SendMessage<MenuDesignUIMediator>(MenuDesignUIMediator.MsgKey.ChangeStyleToggleName, name);
    }
}
