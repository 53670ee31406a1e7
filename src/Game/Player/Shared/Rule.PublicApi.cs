using Engine;

namespace Gloabal;

public static partial class Rule
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>A picture by its whole path. Unlike <see cref="LoadGoodsIcon"/>, it doesn't look in the folder of the goods.</summary>
    [PublicAPI]
    public static Picture? LoadGoodsSprite(GoodsBigType goodsBigType, string spriteName) => Load("", spriteName);

    [PublicAPI]
    public static Picture? LoadGradeLabelSprite(string spriteName) => Load(@"Gloabal\Textures\Label\Grade\", spriteName);

    [PublicAPI]
    public static Picture? LoadGiftBgSprite(string spriteName) => Load(@"Dialog\Textures\RMBGift\bg\", spriteName);

    [PublicAPI]
    public static Picture? LoadLuckyBoxSprite(string spriteName) => Load(@"Gloabal\Textures\luckyBox\", spriteName);

    /// <summary>The place of a cat, dish, member of staff or customer in the bag, or -1.</summary>
    [PublicAPI]
    public static int GetOwnedInfoIndex(GoodsBigType goodsBigType, string goodId)
    {
        var bag = Bag.data;
        return goodsBigType switch
        {
            GoodsBigType.Cat => bag.ownedCat.GetIndex(goodId),
            GoodsBigType.FoodMenu => bag.ownedFoodMenu.GetIndex(goodId),
            GoodsBigType.Waiter => bag.ownedWaiter.GetIndex(goodId),
            GoodsBigType.Customer => bag.ownedCustomer.GetIndex(goodId),
            _ => -1,
        };
    }
}
