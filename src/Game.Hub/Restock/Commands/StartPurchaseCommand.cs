/*
 * Turns a ticket's place in the list into the contents of the start dialog. The place leads to a
 * ticket, the ticket's cardId to a card, and the two together fill one data object that goes to
 * the dialog's proxy. The start button and the hint depend on the same test of Archive.GetEmpty,
 * so a hint is worked out only when the button is disabled.
 */
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Shows what a ticket would bring. The body is the ticket's place in the list.</summary>
public sealed class StartPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        // A body that is not an int, a missing view, a place without a ticket or a ticket without
        // a card ends the run before a dialog opens.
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
            isFood = Rule.GetBigTypeGoodsList((Gloabal.GoodsSmallType)card.outputType)
                .TrueForAll(goods => goods.goodsBigType == Gloabal.GoodsBigType.FoodMaterial),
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
        // The order decides the hint: a loaded lorry comes first, then a locked route whose level
        // is reached (level 5 counts from shop level 5 on), and waiting is left for last.
        var routes = Enumerable.Range(0, Rule.Routes.Count).Select(PurchaseInfo.Of).ToList();
        if (routes.Exists(route => route.purchaseState == PurchaseState.Finish))
            return "没有空闲的路线，先去收货吧";

        bool canOpenOne = routes.Exists(route => route.unLockState == UnLockState.Lock && KVX.Rule.ShopUnlock.Level >= route.unLockLevel);
        return canOpenOne ? "没有空闲的路线，先开通一条吧" : "货车都在路上，等一等，或者给它们加速吧";
    }
}
