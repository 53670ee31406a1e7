using ClientDefine;
using KVX;
using ZodiziHouseScene;
using static ClientDefine.Store;
using static KVX.ResourceManager;
using OpenBoxProduct = Definition.Store.OpenBoxProduct;

namespace GameRuleSpace;

/// <summary>What lies in the boxes that cats bring.</summary>
public static partial class GameRule_Cat
{
    /// <summary>Opens some of the boxes that the cats have brought, and lets the hall show their contents.</summary>
    public static void OpenBox4(int count)
    {
        var product = new OpenBoxProduct();
        for (int box = 0; box < count; box++)
            _CalculateCatBoxProduce4(product);

        _SaveCatBoxProduce4(product);
        GameStore.BuyBoxs(BoxType.Normal, -count, pAutoSave: false, 1);
        Instance.SavePlayerData();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_OPEN_BOX_PRODUCT, product);
        GameRule.Task.MakeStatistics(AchievementType.Count_OpenBox, count);
    }

    public static void OpenMasterBox(int grade, int count)
    {
        string reward = ClientDefineFunction.GetMasterBoxReward(Instance.PlayerData!.bag, grade);
        for (int box = 0; box < count; box++)
            GameRule.MasterChallenge.ObtainMasterChallengeProduct(reward);

        GameStore.BuyBoxs(BoxType.MasterChallenge, -count, pAutoSave: true, grade);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_OPEN_BOX_PRODUCT, new OpenBoxProduct { masterChallengeReward = reward });
        GameRule.Task.MakeStatistics(AchievementType.Count_OpenBox, count);
    }

    /// <summary>Draws the two to four things of one box. Only the first can be a star.</summary>
    public static void _CalculateCatBoxProduce4(OpenBoxProduct product)
    {
        int things = Function.GetRandomNum(2, 4);
        for (int thing = 0; thing < things; thing++)
        {
            switch (Function.GetRandomNum(1, thing == 0 ? 100 : 50))
            {
                case <= 8:
                    _AddBoxProductString(ref product.seeds, Function.IsInRate(60) ? "3" : "4");
                    break;
                case <= 42:
                    _AddBoxProductString(ref product.goodsFragments, $"{Function.AnyOf(ClientDefine.Constant.GOODS_FRAGMENT)}");
                    break;
                case <= 50:
                    _AddBoxProductString(ref product.fishfoods, Function.IsInRate(50) ? "3" : "1");
                    break;
                default:
                    product.star++;
                    break;
            }
        }
    }

    /// <summary>
    /// Puts a box's contents into the bag without saving it, and records in the product which fragments have become goods.
    /// </summary>
    public static void _SaveCatBoxProduce4(OpenBoxProduct product)
    {
        var player = Instance.PlayerData!;
        foreach (var (id, count) in OpenBoxProduct.Counted(product.seeds))
            GameStore.BuySeeds(id, count, pAutoSave: false);
        foreach (var (id, count) in OpenBoxProduct.Counted(product.fishfoods))
            GameStore.BuyFishFood(id, count, pAutoSave: false);

        if (product.star > 0)
        {
            ClientDefineFunction.AddStar(player, product.star, autosave: false);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
        }

        foreach (var (id, count) in OpenBoxProduct.Counted(product.goodsFragments))
        {
            if (AddFragments(player.bag, id, count) is > 0 and var made)
                _AddBoxProductString(ref product.fragToGoodsCount, $"{id}-{made}");
        }
    }

    private static void _AddBoxProductString(ref string text, string item) => text = text.Length == 0 ? item : $"{text},{item}";

    /// <summary>Adds fragments to the bag. Returns how many goods they have completed.</summary>
    private static int AddFragments(PlayerBag bag, string id, int count)
    {
        GameStore.AddBuys(id, count, bag.ownedfrags, pAutoSave: false);
        var owned = Util.GetListDataById(id, bag.ownedfrags)!;
        int limit = Review.Ware.GoodsRow(id)?.fragLimit ?? 0;
        if (limit <= 0 || owned.count < limit)
            return 0;

        (int made, owned.count) = Math.DivRem(owned.count, limit);
        GameStore.BuyGoods(GameRule.Cat.FragIdToGoodId(id), made, pAutoSave: false);
        return made;
    }
}
