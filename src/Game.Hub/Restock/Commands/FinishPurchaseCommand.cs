using Gloabal;
using KVX;
using QVFW;
using static PurchaseScene.ProConst.NotifyType;
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Unloads one lorry or all. The goods are in the bag at once, and are shown when the lorries are empty.</summary>
public sealed class FinishPurchaseCommand : PurchaseCommand
{
    private const float Unloading = 1;
    private const int Columns = 5, LeastCells = 25;

    private static UIManager Forms => UIManager.GetInstance();

    public static bool IsExistFinish2Wait() =>
        View?.Purchase_Data.purchaseInfoList.Exists(route => route.purchaseState == PurchaseState.Finish2Wait) ?? false;

    protected override void Run(string? type, object? body)
    {
        if (View is not { } view || IsExistFinish2Wait() || Forms.HasUI(FinishPurchase_FROMS))
            return;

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
        PutInBag(cells);

        // Empty cells fill the last row, and the form.
        while (cells.Count < LeastCells || cells.Count % Columns != 0)
            cells.Add(new());

        VantorFunction.WaitThread(Unloading, () =>
        {
            if (!Forms.KnowsForm(FinishPurchase_FROMS))
                return;

            Open<FinishPurchaseDataProxy>(FinishPurchase_FROMS).UpdateFinishPurchaseData(new() { finishPurchaseList = cells });
        });
    }

    private static void PutInBag(List<FinishPurchaseInfo> cargo)
    {
        foreach (var kind in cargo.GroupBy(goods => goods.goodsBigType))
        {
            foreach (var goods in kind)
                Bag.AddCount(kind.Key, goods.goodsId, goods.count, isAutoSave: false);

            Bag.Save(kind.Key);
        }
    }

    /// <summary>Draws what a lorry has brought. Its route is free from now on, and is shown so when the lorry is empty.</summary>
    private static IEnumerable<Rule.BigTypeGoods> Unload(PurchaseDataProxy view, int index)
    {
        if (view.GetPurchaseTimeInfo(index) is not { purchaseState: PurchaseState.Finish } route)
            return [];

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
