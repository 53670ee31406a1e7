using Davo3VScene;
using Dialog3D;
using Gloabal;

namespace KVX.Rule;

/// <summary>The dialog that tells about a thing, whatever kind it is of.</summary>
public partial class Base
{
    public static void ShowDetailDialog(BigRewardOutput reward, BuyGoodsFrom from) =>
        ShowDetailDialog(new BuyGoodsInput { goodsType = reward.type, id = reward.id, count = (int)reward.num, from = from });

    /// <summary>Opens the detail dialog of some goods. Prizes of the wheel and the lucky boxes can't be bought there.</summary>
    public static void ShowDetailDialog(BuyGoodsInput input)
    {
        var purchase = input.from is BuyGoodsFrom.Wheel or BuyGoodsFrom.LuckyBox ? null : input;
        (string dialog, object data) = input.goodsType switch
        {
            GoodsBigType.Cat => (Davo3VScene.Define.UI.CatDetailDialog, new CatDetailInputData { catId = input.id, buyInput = purchase }),
            GoodsBigType.FoodMenu =>
                (Davo3VScene.Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = input.id, buyInput = purchase }),
            GoodsBigType.Waiter =>
                (Davo3VScene.Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = input.id, buyInput = purchase }),
            _ => (Dialog3D.Define.UIName.BuyGoods, (object)input),
        };
        ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(dialog, data);
    }
}
