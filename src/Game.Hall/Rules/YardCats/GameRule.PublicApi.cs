using ClientDefine.Editor;
using GameRuleSpace;
using KVX;
using static ClientDefine.Store;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

public static partial class GameRule
{
    // The rules that the yard calls. All times are those of the food clock, which GameRule_Cat explains.
    public static partial class Cat
    {
        private const int CostlyFood = 5000;

        private static ClientDefine.CatToyPlace PlaceOf(string placeId) => (ClientDefine.CatToyPlace)QVFW.Cell.Number(placeId);

        /// <summary>Whether a food attracts cats twice as often.</summary>
        [PublicAPI]
        public static bool IsSpecialCatFood(CatFoodProperty food) => food.price > CostlyFood;

        [PublicAPI]
        public static bool IsSpecialCatFood(string foodId) =>
            Util.GetListDataById(foodId, ResourceManager.Instance.CatFoodEditData?.datas) is { } food && IsSpecialCatFood(food);

        /// <summary>How many cats come to a place at once.</summary>
        [PublicAPI]
        public static int GetRefreshPointNumOfPlace(string placeId) =>
            ClientDefine.Constant.YARD_PLACE_NEED_REFRESH_POINT_NUM.GetValueOrDefault(PlaceOf(placeId));

        /// <summary>How many cats the yard's scene has room for at a place.</summary>
        [PublicAPI]
        public static int GetPointNumOfPlace(string placeId) => Definition.Global.g_catPoint.GetValueOrDefault(PlaceOf(placeId));

        /// <summary>The food for which the next cat comes, or "".</summary>
        [PublicAPI]
        public static string GetCatBasinFoodId() =>
            ResourceManager.Instance.CatRefreshQueue?.timePointQueue is [{ Value: { } next }, ..] ? next.foodId ?? "" : "";

        /// <inheritdoc cref="GameRule_Cat.AddRefreshTimeByAddBasinFood"/>
        [PublicAPI]
        public static void AddRefreshTimeByAddBasinFood(string foodId, int portions, int begin, int end) =>
            GameRule_Cat.AddRefreshTimeByAddBasinFood(foodId, portions, begin, end);

        /// <inheritdoc cref="GameRule_Cat.ReCalculateCatAppearenceOfToy"/>
        [PublicAPI]
        public static void ReCalculateCatAppearenceOfToy(string placeId) => GameRule_Cat.ReCalculateCatAppearenceOfToy(placeId);

        /// <inheritdoc cref="GameRule_Cat.CheckRefreshCatAppearence"/>
        [PublicAPI]
        public static TimePointInfo? CheckRefreshCatAppearence(int clock, out List<TimePointInfo>? appeared) =>
            GameRule_Cat.CheckRefreshCatAppearence(clock, out appeared);

        /// <inheritdoc cref="GameRule_Cat.CheckAutoCollect3"/>
        [PublicAPI]
        public static void CheckAutoCollect(int clock, out List<TimePointInfo> appeared) =>
            GameRule_Cat.CheckAutoCollect3(clock, out appeared);

        /// <inheritdoc cref="GameRule_Cat.CheckAutoCollect3_CheckUICatPoint"/>
        [PublicAPI]
        public static bool CheckPickupUICat(string placeId, out List<TimePoint> pickedUp) =>
            GameRule_Cat.CheckAutoCollect3_CheckUICatPoint(placeId, pickedUp = []);

        /// <inheritdoc cref="GameRule_Cat.AutoCollect_PickAndSend"/>
        [PublicAPI]
        public static void PickAndSendHarvestUI(List<TimePoint> points) => GameRule_Cat.AutoCollect_PickAndSend(points);

        /// <inheritdoc cref="GameRule_Cat.CheckNoOneCatOnUI"/>
        [PublicAPI]
        public static TimePointInfo? CheckNoOneCatOnUI(TimePointInfo? point, List<TimePointInfo>? appeared) =>
            GameRule_Cat.CheckNoOneCatOnUI(point, appeared);

        /// <inheritdoc cref="GameRule_Cat.ClearTemporaryCatOnUI"/>
        [PublicAPI]
        public static TimePointInfo? ClearTemporaryCatOnUI() => GameRule_Cat.ClearTemporaryCatOnUI();

        /// <inheritdoc cref="GameRule_Cat.OpenBox(int)"/>
        [PublicAPI]
        public static void OpenBagBox(int count) => GameRule_Cat.OpenBox(count);

        /// <inheritdoc cref="GameRule_Cat.CalculateCatLikable(string, string)"/>
        [PublicAPI]
        public static void CalculateCatLikable(string placeId, string catId) => GameRule_Cat.CalculateCatLikable(placeId, catId);

        /// <inheritdoc cref="GameRule_Cat.CalculateCatLikable(string, int, bool)"/>
        [PublicAPI]
        public static bool CalculateCatLikable(string catId, int increase, bool save) =>
            GameRule_Cat.CalculateCatLikable(catId, increase, save);

        /// <summary>Counts an interaction with a cat, if it has ever been in the yard.</summary>
        [PublicAPI]
        public static void IncreaseCatInteractCount(string catId)
        {
            if (Util.GetListDataById(catId, ResourceManager.Instance.PlayerCatData!.appearCats) is not { } cat)
                return;

            cat.interactCount++;
            ResourceManager.Instance.SavePlayerCatData();
        }

        /// <summary>Does nothing: at present cats leave nothing lying in the yard.</summary>
        [PublicAPI]
        public static void CollectUIDropItem(string placeId)
        {
        }
    }
}
