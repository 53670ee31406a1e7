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
