using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>What both pages of dishes need.</summary>
internal static class DishRows
{
    public const string Upgraded = "Notify_FoodUpgrade";
    public const string StarRaised = "Notify_FoodUpstar";

    public static long PriceOf(FoodOwnedInfo dish) =>
        Calculate.GetFoodPrice(ProxyCollection.foodSourceProxy.GetData(dish.id)?.type ?? 0, dish.price, dish.star);

    public static void ShowDetail(string id) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(
        Davo3VScene.Define.UI.FoodDetailDialog,
        new FoodDetailInputData
        {
            foodId = id,
            RefreshReddot = () => Facade.GetInstance().SendNotification(Define.Notify.Design_Reddot_FoodDetail, id),
        });

    public static void MarkAllSeen()
    {
        ProxyCollection.bagProxy.data!.ownedFoodMenu.datas.ForEach(dish => dish.isNew = false);
        ProxyCollection.bagProxy.Save(GoodsBigType.FoodMenu);
    }
}
