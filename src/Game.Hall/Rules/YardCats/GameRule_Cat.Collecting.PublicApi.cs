using KVX;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;
using PickupDropProduct = Definition.Store.PickupDropProduct;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

namespace GameRuleSpace;

// Handles the visits that nobody saw. The yard shows the last visit to each place; what the cats of earlier visits have brought goes into
// the bag.
public static partial class GameRule_Cat
{
    private const int PointsWithoutCat = 5;

    /// <param name="appeared">The last visit to each place, except the one that is next in the queue.</param>
    [PublicAPI]
    public static void CheckAutoCollect3(int clock, out List<TimePointInfo> appeared)
    {
        bool isPatched = _AutoCollect_PatchRefreshTimePoint(clock);
        int due = _AutoCollect_CountOverTimePoint(clock);
        appeared = due > 1 ? EndMissedVisits(due - 1) : [];

        if (isPatched && Queue.Count > 1)
        {
            // A visit that is due but wasn't shown yet stays in the queue.
            int kept = Queue[0].Key >= clock ? 1 : 0;
            Queue.RemoveRange(kept, Queue.Count - 1 - kept);
            Records.SavePlayerCatRefreshData();
        }
    }

    /// <summary>When the queue has ended, plans visits to the empty basin. Returns whether that was so.</summary>
    [PublicAPI]
    public static bool _AutoCollect_PatchRefreshTimePoint(int clock)
    {
        if (Queue.Count > 0 && Queue[^1].Key <= clock)
            return false;

        int hours = Math.Abs(clock) / Constant.CAT_TIME_HOUR;
        int begin = Math.Min(0, 1 - hours) * Constant.CAT_TIME_HOUR;
        int end = -(hours + 2) * Constant.CAT_TIME_HOUR;
        AddRefreshTimeByAddBasinFood("", -1, begin, end);
        return true;
    }

    /// <summary>The number of visits at the head of the queue that are due. The last visit of the queue never counts.</summary>
    [PublicAPI]
    public static int _AutoCollect_CountOverTimePoint(int clock)
    {
        int pending = Queue.FindIndex(point => point.Key < clock);
        return pending >= 0 ? pending : Math.Max(0, Queue.Count - 1);
    }

    /// <summary>Takes missed visits from the head of the queue, and returns the last one to each place, for the yard to show.</summary>
    [PublicAPI]
    private static List<TimePointInfo> EndMissedVisits(int number)
    {
        var missed = Queue[..number];
        string nextPlace = Queue[number].Value.id;
        Queue.RemoveRange(0, number);
        Records.SavePlayerCatRefreshData();

        // A cat leaves when another one comes to its place. What it has brought is then collected.
        List<TimePoint> ended = [];
        Dictionary<string, TimePoint> latest = [];
        foreach (var visit in missed)
        {
            if (latest.TryGetValue(visit.Value.id, out var earlier))
                ended.Add(earlier);

            latest[visit.Value.id] = visit;
        }

        // So do the cats that the yard still shows.
        bool isYardChanged = false;
        foreach (string place in latest.Keys)
            isYardChanged |= CheckAutoCollect3_CheckUICatPoint(place, ended);

        // The visit that is next in the queue comes at once, so it ends the last one to its place, too.
        if (latest.TryGetValue(nextPlace, out var last))
        {
            ended.Add(last);
            latest[nextPlace] = new(last.Key, Emptied(last.Value));
        }
        else
        {
            isYardChanged |= CheckAutoCollect3_CheckUICatPoint(nextPlace, ended);
        }

        if (isYardChanged)
            Records.SavePlayerCatData();

        AutoCollect_PickAndSend(ended);
        return [.. latest.Values.Select(visit => visit.Value)];
    }

    /// <summary>Removes a cat that has a box from its place, and adds its visit to the list. The caller saves the yard.</summary>
    [PublicAPI]
    public static bool CheckAutoCollect3_CheckUICatPoint(string placeId, List<TimePoint> pickedUp)
    {
        var place = Util.GetListDataById(placeId, Records.PlayerCatData!.places);
        if (place?.cats is not [{ isTemporaryCat: false, boxNum: > 0, catId.Length: > 0 }, ..])
            return false;

        pickedUp.Add(new(0, new TimePointInfo { id = placeId, catPoints = place.cats }));
        place.cats = [];
        return true;
    }

    [PublicAPI]
    private static TimePointInfo Emptied(TimePointInfo visit) => new()
    {
        id = visit.id,
        foodId = visit.foodId,
        catPoints = [.. visit.catPoints.Select(cat => cat with
        {
            showPop_touch = false, showPop_box = false, showPop_snacks = false, boxNum = 0, catLikeHeart = 0,
        })],
    };

    /// <summary>Puts what the cats of these visits have brought into the bag. Each visit is only counted once.</summary>
    [PublicAPI]
    public static void AutoCollect_PickAndSend(List<TimePoint> points)
    {
        var product = new PickupDropProduct();
        bool isAnything = false;
        foreach (var point in points)
            isAnything |= _CollectedDroppedItem3(point.Value.catPoints, product);
        if (isAnything)
            _CollectedDroppedItem3_Save(product);
    }

    /// <summary>Moves boxes and likability from the cats of a visit into the product.</summary>
    [PublicAPI]
    public static bool _CollectedDroppedItem3(List<CatPointInfo> cats, PickupDropProduct product)
    {
        int before = product.products.Count;
        for (int i = 0; i < cats.Count; i++)
        {
            if (cats[i] is not ({ boxNum: > 0 } or { catLikeHeart: > 0 }))
                continue;

            product.products.Add(cats[i]);
            cats[i] = cats[i] with { boxNum = 0, catLikeHeart = 0 };
        }

        return product.products.Count > before;
    }

    [PublicAPI]
    public static void _CollectedDroppedItem3_Save(PickupDropProduct product)
    {
        foreach (var cat in product.products)
        {
            Records.PlayerData!.bag.boxNum += cat.boxNum;
            if (cat.catLikeHeart == 0)
                Engine.Log.Error("CollectedDroppedItem3_Save cat like is 0");

            CalculateCatLikable(cat.catId ?? "", cat.catLikeHeart, save: false);
        }

        // Both records are saved now, as the visits aren't in the queue any more and would be lost.
        Records.SavePlayerCatData();
        Records.SavePlayerData();
    }

    /// <summary>
    /// Puts the cats of the visits at their places in the yard. When the yard is empty, one of the family comes to a toy.
    /// </summary>
    /// <returns>The visit of that cat.</returns>
    [PublicAPI]
    public static TimePointInfo? CheckNoOneCatOnUI(TimePointInfo? point, List<TimePointInfo>? appeared)
    {
        List<TimePointInfo> visits = [.. appeared ?? [], .. point == null ? [] : new[] { point }];
        var places = Records.PlayerCatData!.places;
        foreach (var place in places)
        {
            if (visits.FindLast(visit => visit.id == place.id) is { } visit)
                place.cats = visit.catPoints;
        }

        // The visits aren't in the queue any more, so they would be lost without this.
        if (visits.Count > 0)
            Records.SavePlayerCatData();

        var toys = places.FindAll(place => !string.IsNullOrEmpty(place.toyId));
        if (toys.Count == 0 || toys.Exists(HasCat))
            return null;

        Engine.Log.Info("界面上一只猫也没有，添加临时猫");
        var chosen = Function.AnyOf(toys);
        var cat = _CheckEmptyRefreshPlaceTimeQueue_GenerateCatPoint("") with { isTemporaryCat = true };

        // The list may hold a visit without a cat. It is replaced, as the yard shows only the first entry.
        chosen.cats = [cat];
        ClientDefineFunction.Save(Records.PlayerCatData);
        return new() { id = chosen.id, foodId = "", catPoints = [cat] };
    }

    [PublicAPI]
    private static bool HasCat(CatPlaceInfo place) => place.cats is [{ catId.Length: > 0 }, ..];

    /// <summary>
    /// An empty visit that removes the temporary cat when others have come, or null. The yard's record doesn't change here.
    /// </summary>
    [PublicAPI]
    public static TimePointInfo? ClearTemporaryCatOnUI()
    {
        var taken = Records.PlayerCatData!.places.FindAll(place => !string.IsNullOrEmpty(place.toyId) && HasCat(place));
        var temporary = taken.FindLast(place => place.cats[0].isTemporaryCat);
        return temporary == null || taken.Count == 1 ? null : new() { id = temporary.id };
    }

    /// <summary>
    /// Finds the first long part of the queue without a cat, and adds one of the family there. The caller saves the queue.
    /// </summary>
    [PublicAPI]
    public static void _CheckEmptyRefreshPlaceTimeQueue()
    {
        for (int i = 0; i + PointsWithoutCat < Queue.Count; i++)
        {
            if (Queue.GetRange(i, PointsWithoutCat + 1).Exists(point => _CheckEmptyRefreshPlaceTimeQueue_HasCat(point.Value)))
                continue;

            var chosen = Queue[Function.GetRandomNum(i + 1, i + PointsWithoutCat)].Value;
            chosen.catPoints = [_CheckEmptyRefreshPlaceTimeQueue_GenerateCatPoint(chosen.foodId ?? "")];
            return;
        }
    }

    [PublicAPI]
    public static bool _CheckEmptyRefreshPlaceTimeQueue_HasCat(TimePointInfo point) => point.catPoints is [{ catId.Length: > 0 }, ..];

    /// <summary>A visit of a random cat whose likability is at its maximum. It brings nothing.</summary>
    [PublicAPI]
    public static CatPointInfo _CheckEmptyRefreshPlaceTimeQueue_GenerateCatPoint(string foodId)
    {
        var point = new CatPointInfo();
        var family =
            Records.PlayerCatData!.appearCats.FindAll(cat => GameRule.Cat.GetCatRow(cat.id) is { } row && cat.likable >= row.likeLimit);
        if (family.Count == 0)
            Engine.Log.Error("CheckEmptyRefreshPlaceTimeQueue_GenerateCatPoint : no family cat");
        else
            _GeneratePlaceTimePoints_GenerateCatPoint(foodId, Function.AnyOf(family).id, ref point, empty: true);

        return point;
    }

    /// <summary>Draws the number of a place. Each place is drawn once before any is repeated.</summary>
    [PublicAPI]
    public static int GetRandomPlace()
    {
        var cache = ResourceManager.GameStore.ReadCatCache();
        int count = Records.PlayerCatData!.places.Count;
        if (cache.catRandomPlaces.Count == 0)
            cache.catRandomPlaces.AddRange(Function.GetNoRepeatRandomNum(count, 0, count - 1));

        int place = cache.catRandomPlaces[^1];
        cache.catRandomPlaces.RemoveAt(cache.catRandomPlaces.Count - 1);
        ResourceManager.GameStore.SaveCatCache(cache);
        return place;
    }

    /// <summary>Does nothing at present.</summary>
    [PublicAPI]
    public static void _NoOneCatOnUI_GetHasList()
    {
    }
}
