using System.Globalization;
using CookingScene;
using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Goes to the kitchen to cook a dish for the cabinet; the hub puts it on show when the player is back.</summary>
public sealed class DisplayCabinetMakeCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (CabinetDishes.Find((string)notification.Body!) is not { } dish)
            return;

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
