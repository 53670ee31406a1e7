using Definition;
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
        // The first place is open from the start, so the levels in the list begin with that of the second.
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
