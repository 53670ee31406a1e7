using ClientDefine;
using KVX;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

namespace GameRuleSpace;

/// <summary>
/// Plans which cats come to the yard and when. Times are seconds on the food clock: the food that is left in the basin,
/// and below zero the time since it ran out. A visit is due once the clock has come down to it.
/// </summary>
public static partial class GameRule_Cat
{
    private static readonly string[] PlaceIds =
        [.. Enum.GetValues<CatToyPlace>().Where(place => place != CatToyPlace.NONE).Select(place => $"{(int)place}")];

    private static ResourceManager Records => ResourceManager.Instance;

    private static List<TimePoint> Queue => Records.CatRefreshQueue!.timePointQueue;

    /// <summary>
    /// Plans the visits for food that was just added, which lasts after the food that is there.
    /// Without food it plans those from one time down to another.
    /// </summary>
    public static void AddRefreshTimeByAddBasinFood(string foodId, int portions, int begin, int end)
    {
        var queue = Queue;
        int lastFed = queue.FindLastIndex(point => point.Key > 0);
        int lastKey = queue.Count == 0 ? 0 : queue[Math.Max(lastFed, 0)].Key;
        List<TimePoint> planned = [];
        if (portions > 0 && foodId.Length > 0)
        {
            _CalculateCatVisit(portions, foodId, Math.Max(lastKey, 0), out planned);
            // Nobody comes for an empty basin that isn't empty any more.
            queue.RemoveRange(lastFed + 1, queue.Count - lastFed - 1);
            int added = portions * Constant.CAT_TIME_HOUR;
            for (int i = 0; i < queue.Count; i++) queue[i] = new(queue[i].Key + added, queue[i].Value);
        }
        else if (queue.Count == 0 || queue[^1].Key >= begin)
        {
            _CalculateCatVisit(begin, end, lastKey, out planned);
        }
        queue.AddRange(planned);
        SavePlan();
    }

    /// <summary>The next visit if it is due, else null. The caller saves the queue together with the yard.</summary>
    /// <param name="appeared">Who has come meanwhile, if several visits were due.</param>
    public static TimePointInfo? CheckRefreshCatAppearence(int clock, out List<TimePointInfo>? appeared)
    {
        appeared = null;
        if (Queue.Count == 0) return null;
        if (_AutoCollect_CountOverTimePoint(clock) > 1) CheckAutoCollect3(clock, out appeared);
        if (Queue[0].Key < clock) return null;
        var due = Queue[0].Value;
        Queue.RemoveAt(0);
        return due;
    }

    /// <summary>Chooses anew who comes to a place, after its toy was changed.</summary>
    public static void ReCalculateCatAppearenceOfToy(string placeId)
    {
        if (Queue.Count == 0) return;
        _GetTimePointsOfPlace(placeId, out var positions);
        for (int i = 0; i < positions.Count; i++)
        {
            var filter = _GetFilterCatData();
            filter.timeQueueCurIdx = positions[i];
            filter.timeQueueNextIdx = i + 1 < positions.Count ? positions[i + 1] : Queue.Count - 1;
            int key = Queue[positions[i]].Key;
            var point = Queue[positions[i]].Value;
            _GeneratePlaceTimePoints(placeId, key, ref filter, point);
        }
        SavePlan();
    }

    public static void _CalculateCatVisit(int portions, string foodId, int oldLastPoint, out List<TimePoint> planned)
    {
        int seconds = portions * Constant.CAT_TIME_HOUR;
        _CalculateRefreshTimePoint(seconds, 0, foodId, oldLastPoint + seconds, out planned);
    }

    public static void _CalculateCatVisit(int begin, int end, int oldLastPoint, out List<TimePoint> planned) =>
        _CalculateRefreshTimePoint(begin, end, "", begin + oldLastPoint, out planned);

    /// <summary>Plans a span of time in windows, in each of which every place is visited once.</summary>
    public static void _CalculateRefreshTimePoint(int begin, int end, string foodId, int lastPointTime, out List<TimePoint> planned)
    {
        planned = [];
        int window = _GetRefreshIntervalTimeByFood(foodId);
        for (int top = begin; top > end; top -= window)
        {
            int gap = Math.Max(0, Constant.CAT_MIN_REFRESH_TIME - Math.Abs(lastPointTime - top));
            int[] keys = Function.GetNoRepeatRandomNum(PlaceIds.Length, top - window, top - gap);
            List<KVX.Define.KeyValue<int, string>> pairs =
                [.. keys.Zip(PlaceIds, (key, place) => new KVX.Define.KeyValue<int, string>(key, place))];
            _CalculateRefreshTimePoint_MinInterval(window, pairs);
            foreach (var pair in pairs)
            {
                var filter = _GetFilterCatData();
                filter.newTimePointList = planned;
                filter.timeQueueCurIdx = filter.timeQueueNextIdx = Queue.Exists(point => point.Value.id == pair.Value) ? Queue.Count : -1;
                var visit = new TimePointInfo { id = pair.Value, foodId = foodId };
                _GeneratePlaceTimePoints(pair.Value, pair.Key, ref filter, visit);
                planned.Add(new(pair.Key, visit));
            }
            lastPointTime = pairs[^1].Key;
        }
        // A visit that was put off may have left its window, but the queue runs strictly downwards.
        planned = [.. planned.OrderByDescending(point => point.Key)];
    }

    /// <summary>Keeps the visits to a place apart from those that are planned already. The pairs are a time and a place each.</summary>
    public static void _CalculateRefreshTimePoint_MinInterval(int window, List<KVX.Define.KeyValue<int, string>> pairs)
    {
        SortDown();
        if (Queue.Count > 0 && pairs[0].Value == Queue[^1].Value.id)
        {
            int other = Function.GetRandomNum(1, pairs.Count - 1);
            (pairs[0], pairs[other]) = (new(pairs[0].Key, pairs[other].Value), new(pairs[other].Key, pairs[0].Value));
        }
        bool isMoved = false;
        for (int i = 0; i < pairs.Count; i++)
        {
            int key = pairs[i].Key;
            string place = pairs[i].Value;
            int last = Queue.FindLastIndex(point => point.Value.id == place);
            int reach = last < 0 ? key : Queue[last].Key + window;
            if (reach - key is < 1 or > Constant.CAT_TIME_LASTPOINT_MIN_APPEAR) continue;
            int moved = _CalculateRefreshTimePoint_MinInterval_GenerateTimePoint(reach - Constant.CAT_TIME_LASTPOINT_MIN_APPEAR, pairs);
            if (moved < 0) continue;
            pairs[i] = new(moved, place);
            isMoved = true;
        }
        if (isMoved) SortDown();

        void SortDown() => pairs.Sort((a, b) => b.Key.CompareTo(a.Key));
    }

    /// <summary>A time below the start that is far enough from all others, or -1 when there is none.</summary>
    public static int _CalculateRefreshTimePoint_MinInterval_GenerateTimePoint(int start, List<KVX.Define.KeyValue<int, string>> pairs)
    {
        if (start <= 1)
        {
            Engine.Log.Error("GenerateTimePoint: start time is smaller than 1");
            return -1;
        }
        int[] free = [.. Enumerable.Range(1, start - 1)
            .Where(time => pairs.TrueForAll(pair => Math.Abs(pair.Key - time) >= Constant.CAT_MIN_REFRESH_TIME))];
        return free.Length == 0 ? -1 : Function.AnyOf(free);
    }

    public static void _GetTimePointsOfPlace(string placeId, out List<int> positions) =>
        positions = [.. Enumerable.Range(0, Queue.Count).Where(i => Queue[i].Value.id == placeId)];

    /// <summary>Chooses who comes to a place at that time.</summary>
    public static void _GeneratePlaceTimePoints(string placeId, int key, ref FilterCatAppear filter, TimePointInfo point)
    {
        point.catPoints.Clear();
        filter.curPlaceId = placeId;
        filter.extraCatList.Clear();
        for (int i = 0; i < GameRule.Cat.GetRefreshPointNumOfPlace(placeId); i++)
        {
            var cat = new CatPointInfo();
            string catId = _CalculateCatAppearenceOnToy(placeId, key, filter);
            if (catId.Length > 0)
            {
                _GeneratePlaceTimePoints_GenerateCatPoint(point.foodId ?? "", catId, ref cat, empty: false);
                filter.extraCatList.Add(catId);
            }
            point.catPoints.Add(cat);
        }
    }

    public static int _GetRefreshIntervalTimeByFood(string foodId) =>
        foodId.Length > 0 && GameRule.Cat.IsSpecialCatFood(foodId) ? Constant.CAT_TIME_HALF_HOUR : Constant.CAT_TIME_HOUR;

    /// <summary>The visits, and how long each place has waited for a wild cat.</summary>
    private static void SavePlan()
    {
        Records.SavePlayerCatData();
        Records.SavePlayerCatRefreshData();
    }
}
