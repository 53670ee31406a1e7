using Gloabal;

namespace Dialog3D;

/// <summary>Cards that spare the player an advert each.</summary>
public static class AdFreeCards
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static int Left => Bag.GetGoodsCount(Gloabal.GoodsType.AD_Tickect);

    public static string LeftText => "免广告卡剩余：" + Left;

    /// <summary>Uses up a card in place of an advert. Returns false when the player has none.</summary>
    public static bool Use()
    {
        if (Left < 1)
            return false;

        Bag.ConsumeGoods(Gloabal.GoodsType.AD_Tickect);
        return true;
    }
}
