using CookingScene;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Brings a dish that the player has cooked to where it was wanted: on the menu, to a customer or into the cabinet.</summary>
internal static class CookedDish
{
    private const int TimeOnShow = 8 * 3600;

    private static Facade Game => Facade.GetInstance();
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static void Deliver(CookingData run)
    {
        switch (run.type)
        {
            case CookingType.FoodDevelop:
                PutOnMenu(run.foodId);
                break;
            case CookingType.Delivery:
                SendOut(run);
                break;
            case CookingType.Exhibition:
                PutOnShow(run);
                break;
        }
    }

    private static void PutOnMenu(string foodId)
    {
        Bag.DevelopFoodMenu(foodId);

        foreach (string material in ThisFunction.SplitComma(ProxyCollection.foodSourceProxy.GetData(foodId)?.makeRule))
            Bag.ConsumeCount(GoodsBigType.FoodMaterial, material, isAutoSave: false);

        Bag.Save(GoodsBigType.FoodMaterial);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Reset_FoodDevelop, foodId, 1);
    }

    private static void SendOut(CookingData run)
    {
        Game.InstanceProxy<OwnedTakeoutDataProxy>()
            .UpdateStatus(run.childFoodId.ToString(), TakeoutStatus.OnItsWay, run.comment, run.score, run.finishTimestamp);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Join_Delivery, 1);
    }

    /// <summary>Puts the dish into the cabinet, if the cabinet had asked for it.</summary>
    private static void PutOnShow(CookingData run)
    {
        var cabinet = Game.InstanceProxy<OwnedDisplayCabinetDataProxy>();
        var row = Game.InstanceProxy<DisplayCabinetFoodDataProxy>().datas.Find(food => food.id == run.childFoodId);
        if (row == null || cabinet.data.placeData.ElementAtOrDefault(row.cookType - 1) is not { } place)
            return;
        if (place.foodList.FindLast(food => Cell.Number(food.foodId) == row.id) is not { } dish)
            return;

        string before = place.foodId;
        place.foodId = dish.foodId;
        place.coin = dish.coin;
        place.time = TimeOnShow;
        place.beginTimestamp = run.finishTimestamp;
        place.status = DisplayCabinet.OnShow;
        cabinet.Save();
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Put_Exhibition, dish.foodId, 1);

        // The photo of a dish that was made again has just replaced the old one.
        if (before != dish.foodId)
            FileUtil.DeleteFile(DisplayCabinet.PhotoOf(before));
    }
}
