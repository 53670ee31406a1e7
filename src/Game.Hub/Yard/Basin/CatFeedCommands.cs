using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The basin in use. Amounts are food units.</summary>
public sealed class CatBasinOutput
{
    public string id = "";
    public float timeLength; // until it is empty
    public Picture? basinSprite;
    public int basinCapacity;
    public int basinFoodNum;

    public static CatBasinOutput OfUsedBasin()
    {
        var feed = ProxyCollection.feedProxy;
        string id = ProxyCollection.bagProxy.GetUsedBasin().id;
        return new CatBasinOutput
        {
            id = id,
            timeLength = Math.Max(0, feed.GetRemainTime()),
            basinCapacity = ProxyCollection.catBasinSourceProxy.GetData(id)?.capacity ?? 0,
            basinFoodNum = feed.data!.foodNum,
        };
    }
}

/// <summary>A cat food that the player owns.</summary>
public sealed class CatFoodOutput
{
    public string id = "";
    public string iconPath = "";
    public string title = "";
    public int num; // items in the bag
    public int foodCapacity; // units of one item
    public int slideValue; // items chosen
    public MoneyCostOutput price = new();
}

public sealed class CatFeedUIOutput
{
    public List<CatFoodOutput> catFoodList = [];
    public bool isQuickFeed;
}

public sealed class CatFeedInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var basin = CatBasinOutput.OfUsedBasin();
        QVFW.Log.ShowDebugLog(
            $"--CatFeedInitCommand-- remainTime:{basin.timeLength} feedProxy foodNum:{basin.basinFoodNum}", DebugLevel.Info, GetType());
        SendNotification(Define.Notify.CatFeed_Basin, basin);
        SendCommand(Define.Command.CatFeed_OutputCatFood);
    }
}

/// <summary>Lists the cat food in the bag. With any body it also chooses as much as fits, the bag's first food first.</summary>
public sealed class OuputCatFoodCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var basin = CatBasinOutput.OfUsedBasin();
        var listed = new CatFeedUIOutput { isQuickFeed = notification.Body != null };
        int room = listed.isQuickFeed ? Math.Max(0, basin.basinCapacity - basin.basinFoodNum) : 0;
        foreach (var owned in ProxyCollection.bagProxy.data!.ownedCatFood.datas.Where(owned => owned.count > 0))
        {
            if (ProxyCollection.catFoodSourceProxy.GetData(owned.id) is not { capacity: > 0 } row) continue;
            var food = new CatFoodOutput { id = row.id, title = row.name, num = (int)owned.count, foodCapacity = row.capacity };
            food.price.Parse(row.price);
            food.slideValue = Math.Min(food.num, room / row.capacity);
            room -= food.slideValue * row.capacity;
            listed.catFoodList.Add(food);
        }
        SendNotification(Define.Notify.CatFeed_ScrollView, listed);
    }
}

/// <summary>Moves food from the bag into the basin. The body has the units by the food's id.</summary>
public sealed class CatFeedEndCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var bag = ProxyCollection.bagProxy;
        var feed = ProxyCollection.feedProxy;
        int allUnits = 0, allItems = 0;
        foreach (var (id, units) in (IReadOnlyDictionary<string, int>)notification.Body!)
        {
            int items = units / ProxyCollection.catFoodSourceProxy.GetData(id)!.capacity;
            bag.UseCatFood(id, items, autosave: false);
            allUnits += units;
            allItems += items;
        }
        bag.Save(GoodsBigType.CatFood);
        AudioComponent.PlayClipAtPoint(allUnits > 0 ? SoundAudio3DEnum.Add_CatFood : SoundAudio3DEnum.Dialog_Close);
        // The clock of an empty basin starts when food comes in, even if an earlier feeding without food has set it already.
        if (feed.data!.foodNum == 0 || feed.data.pointTimestamp.Length == 0) feed.data.pointTimestamp = KVX.Rule.Time.currentStamp;
        feed.AddFoodNum(allUnits);
        feed.Save();
        YardMediator.Send(YardMediator.MsgKey.FeedCatEnd, allUnits);
        if (allItems == 0) return;
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Add_CatFood, allItems);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_FeedCat, 1);
    }
}
