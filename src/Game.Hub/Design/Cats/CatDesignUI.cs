using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Sends cats to work: the shop's six slots above, the other cats below.</summary>
public sealed class CatDesignUI : DesignPage<CatDesignUIMediator>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public SceneObject designGridView { get; set; } = null!;

        public SceneObject catsGridView { get; set; } = null!;

        public ToggleGroup shopToggleGroup { get; set; } = null!;

        public SceneObject shakeMaskArea { get; set; } = null!;
    }
}

public sealed class CatDesignUIMediator : DesignPageMediator<CatDesignUI>
{
    private CatDesignScrollAdapter? mDesignScrollAdapter;
    private CatDesignScrollAdapter? mOwnedScrollAdapter;
    private CatDesignToggleAdapter mToggleAdapter = null!;

    private CatDesignUI.ViewHolder holder => view.viewHolder;

    public enum MsgKey
    {
        Guide_CatDesign_List_ClickCat,
        Guide_CatDesign_Layout_ClickCat,
        Guide_CatDesign_UseCat,
        Guide_CatDesign_Layout_ItemDetail,
        Guide_CatDesign_Close,
    }

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.CatDesign_ToggleShop] = typeof(ToggleCatDesignCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatDesign_SetOwnedScrollView] = told => Show(holder.catsGridView, ref mOwnedScrollAdapter, told.Body),
        [Define.Notify.CatDesign_SetDesignScrollView] = told => Show(holder.designGridView, ref mDesignScrollAdapter, told.Body),
        [Define.Notify.Design_UseLayout] = told => mToggleAdapter.Place(told.Body as DesignOutput, told.Type),
        [Define.Notify.Design_Reddot_CatDetail] = _ => mToggleAdapter.EndPlacement(),
        [CatRows.Upgraded] = told => Update(list => list.SetLevel(((CatOwnedInfo)told.Body!).id, ((CatOwnedInfo)told.Body).level)),
        [CatRows.Renamed] = told => Update(list => list.SetName((string)told.Body!, told.Type ?? "")),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("猫调整", HelpPlace.CatDesign);
        mToggleAdapter = new CatDesignToggleAdapter(holder.shopToggleGroup);
        mToggleAdapter.BeginAtStart(holder.catsGridView);
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.Guide_CatDesign_List_ClickCat: mOwnedScrollAdapter?.ClickItem(mOwnedScrollAdapter.GetPosition(obj)); break;
            case MsgKey.Guide_CatDesign_Layout_ClickCat: mDesignScrollAdapter?.ClickItem(mDesignScrollAdapter.GetPosition(obj)); break;
            case MsgKey.Guide_CatDesign_UseCat: mOwnedScrollAdapter?.UseItem(mOwnedScrollAdapter.GetPosition(obj)); break;
            case MsgKey.Guide_CatDesign_Layout_ItemDetail: mDesignScrollAdapter?.ItemDetial(mDesignScrollAdapter.GetPosition(obj)); break;
            case MsgKey.Guide_CatDesign_Close: Dismiss(); break;
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        base.OnBroadcast(what, obj);
        // Some cats have a label that leads to the lucky boxes, from which the player may come back with a new cat.
        if (DialogBroadcast.MayBringGoods(what)) mToggleAdapter.EndPlacement();
    }

    public override void Dismiss()
    {
        AnnounceReddot(RedDot.DesktopPlace.CatDesign);
        base.Dismiss();
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
    }

    protected override void OnBought(GoodsBigType type)
    {
        if (type == GoodsBigType.Cat) mToggleAdapter.EndPlacement();
    }

    private void Show(SceneObject grid, ref CatDesignScrollAdapter? adapter, object? rows) =>
        SetScrollView(grid, ref adapter, rows, (List<DesignOutput> list) => new CatDesignScrollAdapter(view, list, holder.shakeMaskArea));

    private void Update(Func<CatDesignScrollAdapter, int> change) => UpdateRow(change, mDesignScrollAdapter, mOwnedScrollAdapter);
}

public sealed class CatDesignToggleAdapter : DesignToggleAdapter
{
    public CatDesignToggleAdapter(ToggleGroup tabs) : base(tabs) => OpenAt(ProxyCollection.yardProxy.data!.shopType);

    public override void SwitchShop(ShopType type) => SwitchShopMenu(type);

    public void SwitchShopMenu(ShopType type) => SendPlacement(Define.Command.CatDesign_ToggleShop, type);
}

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
                if (FillEmpty(outputDesignList, param)) PutToWork(param.usedData!.id, "");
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
