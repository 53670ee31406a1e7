using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>What the publisher's statistics want to know of purchases.</summary>
public partial class Pay
{
    public static void VelmoraDiamondGiftClick(RMBShopType shopType, string itemId, string itemName)
    {
        var told = JsonTree.NewObject();
        (told["buttontype"], told["buttonid"], told["buttonname"]) = ($"{shopType:D}按钮", "click_package_" + itemId, itemName);
        (told["buttonresult"], told["probability"]) = (1, 0);
        Tell(VelmoraCommand.EventName.VelmoraCommand_buttonclick, told);
    }

    public static void VelmoraDiamondGiftOver(RMBShopType shopType, string itemId, string itemName)
    {
        var told = JsonTree.NewObject();
        (told["packagetype"], told["packageid"], told["packagename"]) = ($"{shopType:D}", "get_package_" + itemId, itemName);
        told["buyresult"] = 1;
        Tell(VelmoraCommand.EventName.VelmoraCommand_get_package, told);
    }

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

    private static void TellGuide(int step)
    {
        var told = JsonTree.NewObject();
        told["guideid"] = step;
        Tell(VelmoraCommand.EventName.VelmoraCommand_guide, told);
    }

    private static void Tell(string name, JsonTree told)
    {
        if (ChannelCommon.IsPublisher(SysConfig.SysChannel))
        {
            ProxyCollection.GetFacade().SendInstanceCommand<VelmoraCommand>(
                null, new VelmoraCommand.VelmoraEventParam { eventName = name, jsonData = told });
        }
    }
}
