using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;

public static partial class GameRule
{
    // The player's cats: their names, their food and their income.
    public static partial class Cat
    {
        private const float FoodTimeBonus = 1.5f;
        /// <summary>The player's record of a cat, or null for one that isn't theirs.</summary>
        public static CatOwnedInfo? GetOwnedCat(string catId) =>
            Util.GetListDataById(catId, ResourceManager.Instance.PlayerData?.bag.ownedCats);

        public static CatProperty? GetCatRow(string catId) => Util.GetListDataById(catId, ResourceManager.Instance.CatEditData?.datas);

        /// <summary>The levels of a cat, the lowest first.</summary>
        public static List<CatLevelSubData> GetLevels(string catId) =>
            Util.GetListDataById(catId, ResourceManager.Instance.CatLevelEditData2?.datas)?.levelDatas ?? [];

        public static string GetCatName(string catId) => GetOwnedCat(catId)?.nickname ?? GetCatRow(catId)?.name ?? "";

        /// <summary>The words with which a cat asks for something, or null.</summary>
        public static CatInteractWordProperty? GetInteractWord(CatOwnedInfo cat) =>
            Util.GetListDataById(cat.interactId, ResourceManager.Instance.CatInteractWordData?.datas);

        /// <summary>
        /// How much food the basin gets from some portions. One unit of it feeds a cat for
        /// <see cref="ClientDefineFunction.SecondsPerBasinUnit"/>.
        /// </summary>
        public static int ConvertToBasinFoodValue(int portions) => portions * Constant.CAT_MAX_FOOD_CONVERT_PARAM;

        /// <summary>How many portions an amount of food is, counting a portion that was begun.</summary>
        public static int ConvertToBasinFoodCount(int value) => (int)Math.Ceiling((double)value / Constant.CAT_MAX_FOOD_CONVERT_PARAM);

        /// <summary>Removes from the basin what the cats have eaten since the last call.</summary>
        public static void EatFromBasin()
        {
            var saves = ResourceManager.Instance;
            var yard = saves.PlayerCatData4!;
            long eatenUntil = Cell.Long(yard.basinTimestamp);
            long meals = (Time.current - eatenUntil) / ClientDefineFunction.SecondsPerBasinUnit;
            if (meals == 0)
                return;

            // Without an earlier call, or after the clock was set back, the cats have eaten nothing.
            bool isKnown = eatenUntil > 0 && meals > 0;
            int eaten = isKnown ? (int)Math.Min(yard.basinFood.count, meals * saves.PlayerData!.bag.ownedCats.Count) : 0;
            yard.basinFood.count -= eaten;
            yard.basinTimestamp = $"{(isKnown ? eatenUntil + meals * ClientDefineFunction.SecondsPerBasinUnit : Time.current)}";
            saves.SavePlayerCat4Data();
            if (eaten > 0)
                Task.MakeStatistics(AchievementType.Count_Cat_Food_Consume, eaten);
        }

        /// <summary>Changes for how long the cats earn while the player is away. Added time counts one and a half times.</summary>
        public static void AddCatFoodContinueTime(float seconds)
        {
            var player = ResourceManager.Instance.PlayerData!;
            float sum = player.hangupCatFoodContinue + (seconds >= 0 ? seconds * FoodTimeBonus : seconds);
            player.hangupCatFoodContinue = Math.Clamp(sum, 0, Constant.YARD_HUNGUP_CONTINUE_MAX);
            ResourceManager.Instance.SavePlayerData();
        }

        /// <summary>The droppings that belong to the player's sandbox, as a copy.</summary>
        public static CatShitProperty? GetShitBySandBox()
        {
            var saves = ResourceManager.Instance;
            return saves.CatShitEditData?.datas.Find(row => row.sandBoxId == saves.PlayerData!.bag.ownedCatSandbox) is { } found
                ? Function.DeepCopy(found)
                : null;
        }

        /// <inheritdoc cref="GameRuleSpace.GameRule_Cat._NeedFirtShowCollection1"/>
        public static string GetCollectionId(string catId) => GameRuleSpace.GameRule_Cat._NeedFirtShowCollection1(catId);

        public static int CalculateCatPopular(CatOwnedInfo cat) =>
            (GetCatRow(cat.id)?.popular ?? 0) + (ClientDefineFunction.GetLevelInfo(cat).level?.sumCurrentPopularAddedValue ?? 0);
    }
}
