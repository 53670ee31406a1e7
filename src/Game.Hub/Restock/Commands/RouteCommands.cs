using Gloabal;
using KVX;
using QVFW;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Asks whether to open the route in the body, or opens it for gold.</summary>
public sealed class UnlockPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (body is not int index || View?.GetPurchaseTimeInfo(index) is not { unLockState: UnLockState.Lock } route) return;
        if (type == COMMAND_UnLockPurchaseCost)
        {
            PopuInitDataCommand.Show(new PopuMessageViewData
            {
                showMode = PopupMsgMode.LeftRightButton,
                msg = "即将花费" + route.unLockPrice + "金币开启新的进货路线",
                leftTxt = "取消",
                rightTxt = "确定",
                enableLeftClose = true,
                enableRightClose = true,
                rightNotify = () => SendCommand(COMMAND_UnlockPurchase, index, COMMAND_UnLockPurchaseSlot),
            });
        }
        else if (type == COMMAND_UnLockPurchaseSlot && Pay(MoneyType.Gold, route.unLockPrice))
        {
            Archive.UpdatePurchaseTimeInfo(index,
                new PurchaseTimeInfo { starTimeStamp = -1, purchaseState = PurchaseState.Wait, unLockState = UnLockState.UnLock });
            ShowRoute(index);
            ShowTip("新的进货路线已开启");
        }
    }
}

/// <summary>Shows what a ticket would bring. The body is the ticket's place in the list.</summary>
public sealed class StartPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (body is not int index || View?.Purchase_Data.ticketInfoList.ElementAtOrDefault(index) is not { } ticket
            || Rule.CardOf(ticket.cardId) is not { } card)
        {
            return;
        }
        Open<StartPurchaseDataProxy>(StartPurchase_FROMS).UpdateStartPurchaseData(new()
        {
            index = index,
            title = Rule.LabelOf(card),
            name = Gloabal.ProConst.DIC_MATERIAL_TAG_NAME.GetValueOrDefault(card.outputType, ""),
            time = Rule.GetTimeString(card.time),
            count = Rule.GetCount(card.outputCount) + "个",
            quality = Rule.QualityOf(card),
            icon = ticket.image,
            enableStartButton = Archive.GetEmpty() >= 0,
            wayToRoute = Archive.GetEmpty() >= 0 ? "" : WayToRoute(),
        });
    }

    private static string WayToRoute()
    {
        var routes = Enumerable.Range(0, Rule.Routes.Count).Select(PurchaseInfo.Of).ToList();
        if (routes.Exists(route => route.purchaseState == PurchaseState.Finish)) return "没有空闲的路线，先去收货吧";
        bool canOpenOne = routes.Exists(route => route.unLockState == UnLockState.Lock && KVX.Rule.ShopUnlock.Level >= route.unLockLevel);
        return canOpenOne ? "没有空闲的路线，先开通一条吧" : "货车都在路上，等一等，或者给它们加速吧";
    }
}

/// <summary>Sends a lorry with a ticket on the first free route.</summary>
public sealed class AddPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        Close(StartPurchase_FROMS);
        if (body is not int index || View?.Purchase_Data.ticketInfoList.ElementAtOrDefault(index) is not { count: > 0 } ticket
            || Archive.GetEmpty() is not (>= 0 and var route))
        {
            return;
        }
        Bag.ConsumeCount(GoodsBigType.ShoppingCard, ticket.cardId);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Reset_Consume_ShoppingCard, ticket.cardId, 1);
        Archive.UpdatePurchaseTimeInfo(route, new PurchaseTimeInfo
        {
            cardId = ticket.cardId,
            starTimeStamp = (int)KVX.Rule.Time.current,
            unLockState = UnLockState.UnLock,
            purchaseState = PurchaseState.Transport,
        });
        View.UpdatePurchaseTicketCount(ticket.cardId, -1);
        ShowRoute(route);
    }
}

/// <summary>Called when the lorry of the route in the body has come back.</summary>
public sealed class PurchaseTimeoutCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (body is not int route || !IsOnTheRoad(route)) return;
        Archive.UpdatePurchaseTimeInfo(route, 0);
        ShowRoute(route);
    }
}

/// <summary>Unloads one lorry or all. The goods are in the bag at once, and are shown when the lorries are empty.</summary>
public sealed class FinishPurchaseCommand : PurchaseCommand
{
    private const float Unloading = 1;
    private const int Columns = 5, LeastCells = 25;

    public static bool IsExistFinish2Wait() =>
        View?.Purchase_Data.purchaseInfoList.Exists(route => route.purchaseState == PurchaseState.Finish2Wait) ?? false;

    protected override void Run(string? type, object? body)
    {
        if (View is not { } view || IsExistFinish2Wait() || UIManager.GetInstance().HasUI(FinishPurchase_FROMS)) return;
        int[] routes = (type, body) switch
        {
            (COMMAND_FinishAllPurchase, _) => [.. Enumerable.Range(0, view.Purchase_Data.purchaseInfoList.Count)],
            (COMMAND_Finish1Purchase, int route) => [route],
            _ => [],
        };
        List<FinishPurchaseInfo> cells =
        [
            .. routes.SelectMany(route => Unload(view, route)).CountBy(goods => (goods.goodsBigType, goods.goodsId))
                .Select(heap => Describe(heap.Key.goodsBigType, heap.Key.goodsId, heap.Value)),
        ];
        foreach (var kind in cells.GroupBy(cell => cell.goodsBigType))
        {
            foreach (var cell in kind) Bag.AddCount(kind.Key, cell.goodsId, cell.count, isAutoSave: false);
            Bag.Save(kind.Key);
        }
        while (cells.Count < LeastCells || cells.Count % Columns != 0) cells.Add(new());
        VantorFunction.WaitThread(Unloading, () =>
        {
            if (!UIManager.GetInstance().KnowsForm(FinishPurchase_FROMS)) return;
            Open<FinishPurchaseDataProxy>(FinishPurchase_FROMS).UpdateFinishPurchaseData(new() { finishPurchaseList = cells });
        });
    }

    private static IEnumerable<Rule.BigTypeGoods> Unload(PurchaseDataProxy view, int index)
    {
        if (view.GetPurchaseTimeInfo(index) is not { purchaseState: PurchaseState.Finish } route) return [];
        view.UpdatePurchaseTimeInfo(index, PurchaseState.Finish2Wait);
        // The route is read from the archive again, as it may have its next ticket by then.
        VantorFunction.WaitThread(Unloading, () => ShowRoute(index));
        Archive.UpdatePurchaseTimeInfo(index, -1);
        return Rule.CardOf(route.cardId) is { } card ? Rule.DrawCargo(card) : [];
    }

    private static FinishPurchaseInfo Describe(GoodsBigType type, string id, int count) => new()
    {
        goodsBigType = type,
        goodsId = id,
        count = count,
        goodsIcon = Gloabal.Rule.LoadGoodsSpriteById(type, id),
        qualityType = (QualityType)Gloabal.Rule.GetGoodsDetailInfo((int)type, id).quality,
    };
}
