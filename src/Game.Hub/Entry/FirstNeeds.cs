using Dialog3D;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// The templates that the hub needs as soon as it opens. They are read while the loading screen waits, as all of them at once would let
/// it stand still.
/// </summary>
internal static class FirstNeeds
{
    private static readonly string[] always =
    [
        "Davo3V/Prefabs/Davo3VUI", "Davo3V/Prefabs/ChatUIForm", "Davo3V/Prefabs/UICamera", "Davo3V/Prefabs/StreetPanel",
        "Davo3V/Prefabs/ClerkRate", "Davo3V/Prefabs/Harvest", "Davo3V/Prefabs/ToyPutting", "Davo3V/Prefabs/FurniturePutting",
        "Davo3V/Prefabs/FurniturePlaceItem", "Prefabs/Davo3V/Plant/1", "Prefabs/Davo3V/Plant/2", "Prefabs/Davo3V/Plant/3",
        "Prefabs/Davo3V/Plant/4", "3d/Prefab/Tableware/Plate", "3d/Prefab/Tableware/CoinPile", "3d/Prefab/Char/Girl/block",
        "3d/Prefab/Tableware/addmoney", "animation/店员加速/促销员加速", "animation/店员加速/制作加速",
        "animation/店员加速/促销员完成", "animation/店员加速/制作完成",
    ];

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static IEnumerable<string> Of(ShopType shop) =>
    [
        .. always,
        .. CustomerCyc3D.StaffOf(shop).Select(clerk => $"{Person.Looks}clerk{clerk.id}"),
        .. CatData.Owned().Select(cat => CatCyc3D.Template + cat.id),
        .. Bag.data.ownedFurniture.datas.Where(piece => piece.isUsed).Select(piece => FurnitureTool.ModelOf(piece.id)),
        .. Bag.data.ownedCustomer.datas.Where(guest => ProxyCollection.customerSourceProxy.GetData(guest.id)?.shopType == shop)
            .Select(guest => $"{Person.Looks}cust{guest.id}"),
    ];
}
