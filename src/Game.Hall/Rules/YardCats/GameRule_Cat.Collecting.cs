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
        appeared = [];
        bool isPatched = _AutoCollect_PatchRefreshTimePoint(clock);
        int over = _AutoCollect_CountOverTimePoint(clock);
        if (over > 1)
        {
            var missed = Queue[..(over - 1)];
            var next = Queue[over - 1];
            Queue.RemoveRange(0, over - 1);
            Records.SavePlayerCatRefreshData();

            List<TimePoint> collected = [];
            Dictionary<string, TimePoint> latest = [];
            foreach (var point in missed)
            {
                if (latest.TryGetValue(point.Value.id, out var earlier))
                    collected.Add(earlier);

                latest[point.Value.id] = point;
            }

            bool isPickedUp = false;
            foreach (string place in latest.Keys)
                isPickedUp |= CheckAutoCollect3_CheckUICatPoint(place, collected);

            string nextPlace = next.Value.id;
            if (latest.TryGetValue(nextPlace, out var shown))
            {
                // The next visit goes to the same place, so this cat leaves and its things are collected.
                collected.Add(shown);
                latest[nextPlace] = new(shown.Key, Emptied(shown.Value));
            }
            else
            {
                isPickedUp |= CheckAutoCollect3_CheckUICatPoint(nextPlace, collected);
            }

            appeared.AddRange(latest.Values.Select(point => point.Value));
            if (isPickedUp)
                Records.SavePlayerCatData();

            AutoCollect_PickAndSend(collected);
        }

        if (isPatched && Queue.Count > 1)
        {
            // A visit that is due but wasn't shown yet stays in the queue.
            int kept = Queue[0].Key >= clock ? 1 : 0;
            Queue.RemoveRange(kept, Queue.Count - 1 - kept);
            Records.SavePlayerCatRefreshData();
        }
    }

    /// <summary>The number of visits at the head of the queue that are due. The last visit of the queue never counts.</summary>
    [PublicAPI]
    public static int _AutoCollect_CountOverTimePoint(int clock)
    {
        int pending = Queue.FindIndex(point => point.Key < clock);
        return pending >= 0 ? pending : Math.Max(0, Queue.Count - 1);
    }

    /// <summary>When the queue has ended, plans visits to the empty basin. Returns whether that was so.</summary>
    [PublicAPI]
    public static bool _AutoCollect_PatchRefreshTimePoint(int clock)
    {
        if (Queue.Count > 0 && Queue[^1].Key <= clock)
            return false;

        int hours = Math.Abs(clock) / Constant.CAT_TIME_HOUR;
        AddRefreshTimeByAddBasinFood("", -1, hours < 1 ? 0 : (1 - hours) * Constant.CAT_TIME_HOUR, -(hours + 2) * Constant.CAT_TIME_HOUR);
        return true;
    }

    /// <summary>Removes a cat that has a box from its place, and adds its visit to the list. The caller saves the yard.</summary>
    [PublicAPI]
    public static bool CheckAutoCollect3_CheckUICatPoint(string placeId, List<TimePoint> pickedUp)
    {
        if (Util.GetListDataById(placeId, Records.PlayerCatData!.places) is not { cats: [var cat, ..] } place
            || cat.isTemporaryCat || cat.boxNum <= 0 || string.IsNullOrEmpty(cat.catId))
        {
            return false;
        }

        pickedUp.Add(new(0, new TimePointInfo { id = placeId, catPoints = place.cats }));
        place.cats = [];
        return true;
    }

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

    [PublicAPI]
    private static bool HasCat(CatPlaceInfo place) => place.cats is [{ catId.Length: > 0 }, ..];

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
}
