using ClientDefine;
using KVX;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

namespace GameRuleSpace;

/// <summary>
/// Plans which cats come to the yard and when. Times are seconds on the food clock, which runs down: above zero it is the food left in the
/// basin, below zero the time since it ran out. A visit is due when the clock has come down to its time.
/// </summary>
public static partial class GameRule_Cat
{
    private static readonly string[] placeIds =
        [.. Enum.GetValues<CatToyPlace>().Where(place => place != CatToyPlace.NONE).Select(place => $"{(int)place}")];

    private static ResourceManager Records => ResourceManager.Instance;

    private static List<TimePoint> Queue => Records.CatRefreshQueue!.timePointQueue;

    /// <summary>
    /// Plans the visits for food that was just added, which is eaten after the food already there. Without food it plans the visits between
    /// two times.
    /// </summary>
    [PublicAPI]
    public static void AddRefreshTimeByAddBasinFood(string foodId, int portions, int begin, int end)
    {
        var queue = Queue;
        int lastFed = queue.FindLastIndex(point => point.Key > 0);
        int lastKey = queue.Count == 0 ? 0 : queue[Math.Max(lastFed, 0)].Key;
        List<TimePoint> planned = [];
        if (portions > 0 && foodId.Length > 0)
        {
            _CalculateCatVisit(portions, foodId, Math.Max(lastKey, 0), out planned);

            // These visits were planned for an empty basin, which now has food again.
            queue.RemoveRange(lastFed + 1, queue.Count - lastFed - 1);
            int added = portions * Constant.CAT_TIME_HOUR;
            for (int i = 0; i < queue.Count; i++)
                queue[i] = new(queue[i].Key + added, queue[i].Value);
        }
        else if (queue.Count == 0 || queue[^1].Key >= begin)
        {
            _CalculateCatVisit(begin, end, lastKey, out planned);
        }

        queue.AddRange(planned);
        SavePlan();
    }

    /// <summary>
    /// Returns the next visit if it is due, and removes it from the queue; else null. The caller saves the queue together with the yard.
    /// </summary>
    /// <param name="appeared">The visits that were due before it, if there were several.</param>
    [PublicAPI]
    public static TimePointInfo? CheckRefreshCatAppearence(int clock, out List<TimePointInfo>? appeared)
    {
        appeared = null;
        if (Queue.Count == 0)
            return null;

        if (_AutoCollect_CountOverTimePoint(clock) > 1)
            CheckAutoCollect3(clock, out appeared);
        if (Queue[0].Key < clock)
            return null;

        var due = Queue[0].Value;
        Queue.RemoveAt(0);
        return due;
    }

    /// <summary>Chooses the cats for a place again, after its toy was changed.</summary>
    [PublicAPI]
    public static void ReCalculateCatAppearenceOfToy(string placeId)
    {
        if (Queue.Count == 0)
            return;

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

    [PublicAPI]
    public static void _CalculateCatVisit(int portions, string foodId, int oldLastPoint, out List<TimePoint> planned)
    {
        int seconds = portions * Constant.CAT_TIME_HOUR;
        _CalculateRefreshTimePoint(seconds, 0, foodId, oldLastPoint + seconds, out planned);
    }

    [PublicAPI]
    public static void _CalculateCatVisit(int begin, int end, int oldLastPoint, out List<TimePoint> planned) =>
        _CalculateRefreshTimePoint(begin, end, "", begin + oldLastPoint, out planned);

    /// <summary>
    /// Plans the visits of a span of time. The span is divided into windows, and each place is visited once in every window.
    /// </summary>
    [PublicAPI]
    public static void _CalculateRefreshTimePoint(int begin, int end, string foodId, int lastPointTime, out List<TimePoint> planned)
    {
        planned = [];
        int window = _GetRefreshIntervalTimeByFood(foodId);
        for (int top = begin; top > end; top -= window)
        {
            int gap = Math.Max(0, Constant.CAT_MIN_REFRESH_TIME - Math.Abs(lastPointTime - top));
            int[] keys = Function.GetNoRepeatRandomNum(placeIds.Length, top - window, top - gap);
            List<KVX.Define.KeyValue<int, string>> pairs =
                [.. keys.Zip(placeIds, (key, place) => new KVX.Define.KeyValue<int, string>(key, place))];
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

        // A postponed visit may lie outside its window, but the queue has to be sorted by falling times.
        planned = [.. planned.OrderByDescending(point => point.Key)];
    }

    /// <summary>Moves visits to a place apart from those already planned there. Each pair is a time and a place.</summary>
    [PublicAPI]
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
            if (reach - key is < 1 or > Constant.CAT_TIME_LASTPOINT_MIN_APPEAR)
                continue;

            int moved = _CalculateRefreshTimePoint_MinInterval_GenerateTimePoint(reach - Constant.CAT_TIME_LASTPOINT_MIN_APPEAR, pairs);
            if (moved < 0)
                continue;

            pairs[i] = new(moved, place);
            isMoved = true;
        }

        if (isMoved)
            SortDown();

        void SortDown() => pairs.Sort((a, b) => b.Key.CompareTo(a.Key));
    }

    /// <summary>Finds a time below the start that is far enough from all other visits, or -1 when there is none.</summary>
    [PublicAPI]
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

    [PublicAPI]
    public static void _GetTimePointsOfPlace(string placeId, out List<int> positions) =>
        positions = [.. Enumerable.Range(0, Queue.Count).Where(i => Queue[i].Value.id == placeId)];

    /// <summary>Chooses the cats for a place at a certain time.</summary>
    [PublicAPI]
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

    /// <summary>The length of a window in seconds. Costly food halves it, so cats come twice as often.</summary>
    [PublicAPI]
    public static int _GetRefreshIntervalTimeByFood(string foodId) =>
        foodId.Length > 0 && GameRule.Cat.IsSpecialCatFood(foodId) ? Constant.CAT_TIME_HALF_HOUR : Constant.CAT_TIME_HOUR;

    /// <summary>Saves the visits, and how long each place has waited for a wild cat.</summary>
    [PublicAPI]
    private static void SavePlan()
    {
        Records.SavePlayerCatData();
        Records.SavePlayerCatRefreshData();
    }
}
