using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Looks a newcomer up for the card that the message's type names.</summary>
public sealed class NewMemberCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        string id = notification.Body as string ?? "";
        var output = notification.Type switch
        {
            Define.UIName.NewCat => Describe(GoodsBigType.Cat, id, "获得新猫咪", ProConst.DIC_CAT_RARITY_NAME),
            Define.UIName.NewFoodMenu => Describe(GoodsBigType.FoodMenu, id, "解锁新配方", ProConst.DIC_FOOD_RARITY_NAME),
            Define.UIName.NewFoodMenu_Unlock => Describe(GoodsBigType.FoodMenu, id, "解锁新餐品", ProConst.DIC_FOOD_RARITY_NAME),
            Define.UIName.NewCustomer => Describe(GoodsBigType.Customer, id, "解锁新常客", ProConst.DIC_WAITER_RARITY_NAME),
            Define.UIName.NewWaiter => Describe(GoodsBigType.Waiter, id, "解锁新店员", ProConst.DIC_WAITER_RARITY_NAME),
            _ => new NewMemberOutput { id = id },
        };
        output.dlgType = notification.Type ?? "";
        SendNotification(Define.Notify.NewMember_SetView, output);
    }

    private static NewMemberOutput Describe(GoodsBigType type, string id, string title, IReadOnlyDictionary<int, string> grades)
    {
        var info = Rule.GetGoodsDetailInfo((int)type, id);
        return new NewMemberOutput
        {
            type = type,
            id = id,
            title = title,
            name = info.name,
            description = info.description,
            quality = info.quality,
            qualityText = grades.GetValueOrDefault(info.quality, ""),
            smalltype = type == GoodsBigType.Waiter ? (int)(ProxyCollection.waiterSourceProxy.GetData(id)?.waiterType ?? 0) : 0,
        };
    }
}
