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
            told["buttontype"] = $"{shopType:D}按钮";
            told["buttonid"] = "click_package_" + itemId;
            told["buttonname"] = itemName;
            told["buttonresult"] = 1;
            told["probability"] = 0;
        });

    public static void VelmoraDiamondGiftOver(RMBShopType shopType, string itemId, string itemName) =>
        VelmoraCommand.Report(VelmoraCommand_get_package, told =>
        {
            told["packagetype"] = $"{shopType:D}";
            told["packageid"] = "get_package_" + itemId;
            told["packagename"] = itemName;
            told["buyresult"] = 1;
        });

    public static void VelmoraVipcardGuide() => TellGuide(999990);

    public static void VelmoraAdcardGuide() => TellGuide(999991);

    private static void GuideToCard(VipCardType card)
    {
        if (card is VipCardType.month or VipCardType.life)
            VelmoraVipcardGuide();
        else if (card == VipCardType.ad)
            VelmoraAdcardGuide();
    }

    private static void TellGuide(int step) => VelmoraCommand.Report(VelmoraCommand_guide, told => told["guideid"] = step);
}
