using Dialog3D;
using Gloabal;
using static Gloabal.VelmoraCommand.EventName;

namespace KVX.Rule;

/// <summary>Reports purchases to the publisher's statistics.</summary>
public partial class Pay
{
    public static void VelmoraDiamondGiftClick(RMBShopType shopType, string itemId, string itemName) =>
        VelmoraCommand.Report(VelmoraCommand_buttonclick, told =>
        {
            (told["buttontype"], told["buttonid"], told["buttonname"]) = ($"{shopType:D}按钮", "click_package_" + itemId, itemName);
            (told["buttonresult"], told["probability"]) = (1, 0);
        });

    public static void VelmoraDiamondGiftOver(RMBShopType shopType, string itemId, string itemName) =>
        VelmoraCommand.Report(VelmoraCommand_get_package, told =>
        {
            (told["packagetype"], told["packageid"], told["packagename"]) = ($"{shopType:D}", "get_package_" + itemId, itemName);
            told["buyresult"] = 1;
        });

    public static void VelmoraVipcardGuide() => TellGuide(999990);

    public static void VelmoraAdcardGuide() => TellGuide(999991);

    private static void GuideToCard(VipCardType card)
    {
        if (card is VipCardType.month or VipCardType.life)
        {
            VelmoraVipcardGuide();
        }
        else if (card == VipCardType.ad)
        {
            VelmoraAdcardGuide();
        }
    }

    private static void TellGuide(int step) => VelmoraCommand.Report(VelmoraCommand_guide, told => told["guideid"] = step);
}
