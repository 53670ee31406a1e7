using KVX.Rule;
using QVFW;

namespace Davo3VScene;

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
