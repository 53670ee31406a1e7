using KVX;
using static ClientDefine.Store;
using static KVX.ResourceManager;

namespace GameRuleSpace;

// The boxes in the older version of the yard. They contain some bottles of power and ten fragments each, or a piece of the cat's
// collection.
public static partial class GameRule_Cat
{
    private const int MostBottles = 6, FragmentsOfBox = 10;

    /// <summary>Opens boxes of the bag.</summary>
    [PublicAPI]
    public static void OpenBox(int count)
    {
        for (int box = 0; box < count; box++)
        {
            var contents = new CatPointInfo();
            _CalculateCatBoxProduce(ref contents);
            _SaveCatBoxProduce(contents);
        }

        Records.PlayerData!.bag.boxNum -= count;
        Records.SavePlayerData();
    }

    /// <summary>Opens the box of the cat at a place, or one of the bag where there is no such place.</summary>
    [PublicAPI]
    public static void OpenBox(string placeId)
    {
        if (Util.GetListDataById(placeId, Records.PlayerCatData!.places) is not { } place)
        {
            OpenBox(1);
            return;
        }

        if (place.cats is not [var cat, ..])
            return;

        cat.boxNum = 0;
        cat.catLikeHeart = 0;
        cat.collectionId = _NeedFirtShowCollection(cat.catId ?? "");
        if (cat.collectionId.Length == 0)
        {
            _CalculateCatBoxProduce(ref cat);
            _SaveCatBoxProduce(cat);
        }
        else
        {
            cat.powerBottle = 0;
            cat.goodsFragments = "";
            _SaveCatCollectionProduce(cat);
        }

        Records.SavePlayerData();
        GameStore.SavePlaceCatPoint(placeId, cat);
    }

    [PublicAPI]
    public static void _CalculateCatBoxProduce(ref CatPointInfo contents)
    {
        contents.powerBottle = Function.GetRandomNum(1, MostBottles);
        contents.goodsFragments = string.Join(',',
            Enumerable.Range(0, FragmentsOfBox).Select(_ => Function.AnyOf(ClientDefine.Constant.GOODS_FRAGMENT)));
    }

    /// <summary>Puts bottles and fragments into the bag.</summary>
    [PublicAPI]
    public static void _SaveCatBoxProduce(CatPointInfo contents)
    {
        var bag = Records.PlayerData!.bag;
        bag.powerBottleNum += contents.powerBottle;
        foreach (var (id, count) in Definition.Store.OpenBoxProduct.Counted(contents.goodsFragments ?? ""))
            AddFragments(bag, id, count);

        ClientDefineFunction.Save(bag);
    }

    /// <summary>Puts the collection piece of a visit into the bag, unless the player has it already.</summary>
    [PublicAPI]
    public static void _SaveCatCollectionProduce(CatPointInfo contents)
    {
        string id = contents.collectionId ?? "";
        if (Util.GetListDataById(id, Records.PlayerData!.bag.ownedCollections) == null)
            GameStore.BuyCollection(id, pAutoSave: false);
    }
}
