using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>What the pages of cats, staff and dishes have in common: the top bar, and grids that notifications fill.</summary>
public abstract class DesignPageMediator<TView> : BaseDialogMediator<TView> where TView : BaseDialog0, IDesignPage
{
    private SceneObject? fishShopDot;

    public override void OnBroadcast(int what, object? obj)
    {
        // Prizes and gifts that were opened above the page bring golden dried fish.
        if (DialogBroadcast.MayBringGoods(what))
            fishShopDot?.ActiveSelf = CheckDot.IsExchange();

        if (what == DialogBroadcast.GoodsBought && obj is BuyGoodsInput purchase)
            OnBought(purchase.goodsType);
        // The wardrobe switches the hub's camera on again when it closes, though this page still covers the hub.
        else if (what == DialogBroadcast.DialogClosed && obj is Davo3VScene.Define.UI.CatChangeClothDialog)
            view.ShowSceneCamera(false);
    }

    protected virtual void OnBought(GoodsBigType type) { }

    protected void SetTopBar(string title, HelpPlace help)
    {
        var button = SetTopBar(view.topFrame, title).help;
        button.GetOrAdd<Button>();
        Help.Add(button, help);
    }

    /// <summary>
    /// Shows a list in a grid, which keeps its place while items come and go. The adapter is made for the first list, and a child
    /// "Empty" is shown when there are no rows.
    /// </summary>
    protected void SetScrollView<TAdapter, TRow>(SceneObject grid, ref TAdapter? adapter, object? rows, Func<List<TRow>, TAdapter> make)
        where TAdapter : Adapter<TRow>
    {
        var list = rows as List<TRow> ?? [];
        grid.Find("Empty")?.ActiveSelf = list.Count == 0;

        if (adapter == null)
        {
            adapter = make(list);
            view.AddGridAdapter(grid, adapter).KeepsPlace = true;
            return;
        }

        adapter.dataList = list;
        adapter.NotifyDataChanged();
    }

    /// <summary>Redraws one row, in the first of the lists where the change finds it.</summary>
    /// <param name="change">Changes the row and returns its position, or -1.</param>
    protected static void UpdateRow<TAdapter>(Func<TAdapter, int> change, params ReadOnlySpan<TAdapter?> adapters)
        where TAdapter : class, IDesignRows
    {
        foreach (var adapter in adapters)
        {
            if (adapter != null && change(adapter) is >= 0 and var position)
            {
                adapter.NotifyDataChanged(position);
                return;
            }
        }
    }

    /// <summary>Puts a place's dot out where it says that something is new, and lets it shine on where more is left to do.</summary>
    protected static void AnnounceReddot(RedDot.DesktopPlace place)
    {
        RedDot.CalculateChildReddot(place);
        Broadcast.Send(RedDot.Hide, place);
        Broadcast.Send(RedDot.Refresh, place);
    }

    protected void BindDialog(Button button, string dialog) =>
        view.AddClickEvent(button, () => SendInstanceCommand<ShowDialogCommand>(dialog), SoundAudio3DEnum.Dialog_Open);

    /// <summary>Shows a hand on a button while the shop's task is done behind it.</summary>
    protected static void PointAt(Button way, params ReadOnlySpan<TaskType> deeds) => way.Object.Need("hand").ActiveSelf =
        KVX.Rule.Task.GetFirstMainTask() is { state: TaskState.None } task && deeds.Contains((TaskType)task.taskType);

    protected void BindFishShop(Button fishShop, SceneObject reddot)
    {
        fishShopDot = reddot;
        reddot.ActiveSelf = CheckDot.IsExchange();
        BindDialog(fishShop, Davo3VScene.Define.UI.ExchangeDialog);
    }
}
