using System.Globalization;
using CookingScene;
using Definition;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Renews the cabinet's offers and collects what its three places show.</summary>
public sealed class DisplayCabinetInitCommand : BaseCommand
{
    public override void Execute(INotification notification) => Facade.InstanceProxy<DisplayCabinetViewDataProxy>()
        .UpdateDisplayCabinetViewData(new() { foodList = [.. DisplayCabinet.CheckDisplayCabinetData().Select(Describe)] });

    private static DisplayCabinetFoodViewData Describe(OwnedDisplayCabinetPlaceData? place, int index)
    {
        int lockLevel = Global.g_UnlockShopLevel.GetValueOrDefault(UnlockShopType.Cell_Exhibit, []).ElementAtOrDefault(index - 1);
        return new()
        {
            id = place!.foodId,
            name = CabinetDishes.Find(place.foodId)?.name ?? "",
            time = DisplayCabinet.GetTimeLeft(place),
            totaltime = place.time,
            coin = CabinetDishes.Percent(place.coin),
            lockLevel = lockLevel,
            isUnlock = ShopUnlock.Level >= lockLevel,
            status = place.status,
        };
    }
}

/// <summary>Collects today's dishes for the place whose index is the body.</summary>
public sealed class DisplayCabinetDetailInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        int index = (int)notification.Body!;
        var dishes = from offer in DisplayCabinet.CheckDisplayCabinetData()[index]!.foodList
                     let row = CabinetDishes.Find(offer.foodId)
                     where row != null
                     select new DisplayFoodItemViewData
                     {
                         id = offer.foodId,
                         imgSprite = CabinetDishes.PictureOf(offer.foodId),
                         name = row.name,
                         coin = offer.coin,
                         level = row.level,
                     };
        Facade.InstanceProxy<DisplayCabinetDetailViewDataProxy>()
            .UpdateDisplayCabinetDetailViewData(new() { idx = index, foodList = [.. dishes] });
    }
}

/// <summary>Goes to the kitchen to cook a dish for the cabinet; the hub puts it on show when the player is back.</summary>
public sealed class DisplayCabinetMakeCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (CabinetDishes.Find((string)notification.Body!) is not { } dish) return;
        SendInstanceCommand<CloseDialogCommand>(Define.UI.DisplayCabinetDetailDialog);
        KitchenTrip.Start(CookingType.Exhibition, (FoodExhibitType)dish.cookType, $"{dish.cookingId}", dish.id);
    }
}

/// <summary>Looks up the dishes of the cabinet.</summary>
internal static class CabinetDishes
{
    public static DisplayCabinetFoodData? Find(string id) =>
        Facade.GetInstance().InstanceProxy<DisplayCabinetFoodDataProxy>().datas.Find(row => row.id == Cell.Number(id));

    public static Engine.Picture? PictureOf(string id) => Gloabal.Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, id);

    public static string Percent(int thousandths) => (thousandths / 10m).ToString("0.#", CultureInfo.InvariantCulture);
}
