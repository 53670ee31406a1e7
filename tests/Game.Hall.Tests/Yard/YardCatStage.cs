using Gallery;
using static ClientDefine.Store;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

namespace Game.Tests.Hall;

/// <summary>A yard with a toy at each of its six places, all of which some cats like, and an empty basin.</summary>
public abstract class YardCatStage : YardStage
{
    protected const string Food = "2", RareFood = "6";

    protected YardCatStage()
    {
        HallPlayer.Make();
        foreach (var place in Yard.places)
            place.ToyID = place.id;

        // Food is rare by its price. The shop sells none that dear.
        Records.CatFoodEditData!.datas.Find(food => food.id == RareFood)!.price = 5001;
        World.Seed(3);
    }

    protected static PlayerCat Yard => Records.PlayerCatData!;

    protected static List<TimePoint> Queue => Records.CatRefreshQueue!.timePointQueue;

    protected static int[] Times => [.. Queue.Select(point => point.Key)];

    protected static CatPlaceInfo Place(string id) => Yard.places.Find(place => place.id == id)!;

    protected static int LikabilityOf(string cat) => Yard.appearCats.Find(known => known.id == cat)?.likable ?? 0;

    /// <summary>A planned visit of a cat that brings so much likability.</summary>
    protected static TimePoint Visit(int time, string place, string cat, int heart = 1, bool isFed = true) =>
        new(time, new()
        {
            id = place,
            foodId = isFed ? Food : "",
            catPoints = [new() { catId = cat, catLikeHeart = heart, showPop_touch = true }]
        });

    protected static void Feed(string food, int portions) => GameRule.Cat.AddRefreshTimeByAddBasinFood(food, portions, 0, 0);

    /// <summary>The game is closed and started again.</summary>
    protected static void Reopen()
    {
        Records.LoadPlayerData();
        Records.LoadPlayerCatData();
        Records.LoadPlayerCatRefreshData();
    }
}
