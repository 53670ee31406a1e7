using ClientDefine.Editor;
using KVX;
using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>The yard's record since the fourth version of its rules.</summary>
    [Serializable]
    public class PlayerCat4
    {
        public List<GroundCellInfo> cells = [];
        public string zodiziBarCats = ""; // cat ids, comma-separated

        /// <summary>The cats that were chosen for the coming night.</summary>
        public string? nextZodiziBarCats;

        /// <summary>Not used, like the next one.</summary>
        public string zodiziBarCats_Zodizi = "";
        public string zodiziBarCats_Master = "";

        /// <summary>The food and its amount. A portion is <see cref="Constant.CAT_MAX_FOOD_CONVERT_PARAM"/> of it.</summary>
        public BaseOwnedProperty basinFood = new();
        public string basinTimestamp = ""; // up to when the cats have eaten from it
        public int shitSandNum;

        /// <summary>Not used, like the next five.</summary>
        public KeyValue<string, int> tickTime = new("", 0);
        public string passedTime_yard = "0";
        public string inYardTimestamp = "";
        public string outYardTimestamp = "";
        public string earningsTimestamp = "";
        public string groundProductTimestamp = "";

        /// <summary>
        /// What has to appear on the ground for a task: "1,3;2,1" are kinds of <see cref="GroundProductType"/> with their numbers. Nothing
        /// reads it.
        /// </summary>
        public string forceAppearGroundProduct = "";
        public string catInteractWordTimestamp = "";

        /// <summary>Not used.</summary>
        public KeyValue<string, string> yardTimestamp;
        public PlantBoxInfo[] planBoxs = [new(), new(), new()];
        public int loopFreshTime;
        public int actionTimerCount;
        public bool isFirstFishingSuccess = true;
        public int adSkipLeftTimes;
        public string adSkipTimestamp = "0";

        /// <summary>A bit for each programme that was watched today.</summary>
        public int adTVProgramWatched;
        public bool isFirstWatchTV = true;

        /// <summary>When the first of them was watched; "" for none.</summary>
        public string adPlayTimestamp = "";
        public string adStarLastShowTimestamp = "0";
        public string adTakeoutLastShowTimestamp = "0";
        public string adShelterLastShowTimestamp = "0";
        public string adWinresultLastShowTimestamp = "0";
        public string adMatchLastShowTimestamp = "0";
        public int guideState_touch;
        public int guideState_brush;
        public int guideState_bathe;

        /// <summary>Levels that cats have reached, and that the player wasn't told of yet.</summary>
        public List<CatUpgradeHistoryRecord> catUpgradeRecord = [];
        public bool catDiaryReddot;
        public List<string> popDiaryList = [];
        public string hungupTimestamp = "0";
        public int hungupStar;

        /// <summary>The portions in the basin, a started one included.</summary>
        public int GetFoodCount() =>
            (basinFood.count + Constant.CAT_MAX_FOOD_CONVERT_PARAM - 1) / Constant.CAT_MAX_FOOD_CONVERT_PARAM;
    }

    /// <summary>A cell of the yard's ground, and what lies there. Not used.</summary>
    [Serializable]
    public class GroundCellInfo : BaseProperty
    {
        public string toyId = "";
        public int droppedPowerBottleNum;

        /// <summary>A <see cref="GroundProductType"/>.</summary>
        public int groundProductType;

        /// <summary>What a cat has hidden there.</summary>
        public string hideThingId = "";
        public int hideThingCount = 1;
        public CatHideType hideType = CatHideType.FishFood;
        public string hideThingCatId = ""; // the cat that hid it
    }

    [Serializable]
    public class YardGround
    {
        public List<GroundToyInfo> groundToys = [];
    }

    /// <summary>A toy that stands anywhere on the ground. Only its id is used.</summary>
    [Serializable]
    public partial class GroundToyInfo : BaseProperty
    {
        public string localPosition = "0,0,0";
        public int droppedPowerBottleNum;

        /// <summary>A <see cref="GroundProductType"/>.</summary>
        public int groundProductType;

        /// <summary>What a cat has hidden there.</summary>
        public string hideThingId = "";
        public int hideThingCount = 1;
        public CatHideType hideType = CatHideType.FishFood;
        public string hideThingCatId = "";
    }

    [Serializable]
    public class PlantBoxInfo : BaseProperty
    {
        public string seedId = "";

        /// <summary>Seconds from planting until it is ripe.</summary>
        public int growTime;
        public string plantTimestamp = "";

        public void Clear()
        {
            seedId = plantTimestamp = "";
            growTime = 0;
        }
    }

    [Serializable]
    public class CatLog : BaseProperty
    {
        public List<LogItemInfo> logList = [];
        public bool writeSandBoxLog;
        public bool writeFoodBasinLog;
    }

    [Serializable]
    public class LogItemInfo : BaseProperty
    {
        public string timestamp = TimeUtil.GetTimeStamp();
        public CatLogType type;

        /// <summary>The id of the cat, or of the fruit that was harvested; otherwise "".</summary>
        public string param1 = "";

        /// <summary>What the cat did, or the id of the toy that it used; otherwise "".</summary>
        public string param2 = "";

        /// <summary>1 until the log is opened, then 0: the other way round than the name says.</summary>
        public int isRead = 1;
    }

    [Serializable]
    public class PlayerPetShop : BaseProperty
    {
        /// <summary>The day of the present offers, such as "20261231".</summary>
        public string? timeStr;
        public bool isOpend;
        public bool foodRedPoint;
        public bool snackRedPoint;
        public bool toyRedPoint;

        /// <summary>How often an advert may still bring other offers.</summary>
        public int adCount = 3;
        public List<PetShopCatFoodInfo> catFoodInfo = [];
        public List<PetShopCatSnacksInfo> catSnacksInfo = [];
        public List<PetShopCatToyInfo> catToyInfo = [];
    }

    [Serializable]
    public class PetShopBoxData
    {
        public int type;
        public string? code;
        public int count;
    }

    [Serializable]
    public class CookingMaterialData
    {
        public int type;
        public string? code;
        public int level;
        public int weight;
    }
}
