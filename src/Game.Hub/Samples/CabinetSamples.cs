using KVX.Rule;
using UI = Davo3VScene.Define.UI;

namespace Gallery;

/// <summary>The dialogs of the display cabinet.</summary>
public static class CabinetSamples
{
    /// <summary>The first dish has been on show for three hours, the second for nine.</summary>
    public static void Cabinet(int shopLevel, int dishes)
    {
        Samples.MakePlayer(shopLevel);
        foreach (var (index, place) in DisplayCabinet.CheckDisplayCabinetData().Take(dishes).Index())
        {
            var dish = place!.foodList[^1];
            place.foodId = dish.foodId;
            place.coin = dish.coin;
            place.time = 8 * Time.TIME_ONE_HOUR;
            place.status = DisplayCabinet.OnShow;
            place.beginTimestamp = $"{Time.current - ((3 + (6 * index)) * Time.TIME_ONE_HOUR)}";
        }

        ShopSamples.Open(UI.DisplayCabinetDialog);
    }

    public static void Choice(int place)
    {
        Samples.MakePlayer();
        ShopSamples.Open(UI.DisplayCabinetDetailDialog, place);
    }
}
