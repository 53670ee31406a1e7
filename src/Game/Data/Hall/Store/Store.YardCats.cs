using ClientDefine.Editor;
using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>The cats at the places of the yard.</summary>
    [Serializable]
    public class PlayerCat
    {
        public List<CatPlaceInfo> places = [];
        public List<CatAppearInfo> appearCats = [];
        public string zodiziBarCats = ""; // cat ids, comma-separated
        public string? nextZodiziBarCats;
        public string basinFood = "";
        public KeyValue<string, int> tickTime = new("", 0);
        public string passedTime_yard = "0";
        public KeyValue<string, string> yardTimestamp;

        /// <summary>Empties the yard; the cats at the bar stay.</summary>
        public void Clear()
        {
            places = [];
            appearCats = [];
            basinFood = "";
            tickTime = new("", 0);
            passedTime_yard = "0";
        }
    }

    [Serializable]
    public class CatPlaceInfo : BaseProperty
    {
        public string? toyId;
        public int count = 1;
        public List<CatPointInfo> cats = [];

        /// <summary>The same as toyId. Setting it also sets the count back to 1.</summary>
        public string? ToyID
        {
            get => toyId;
            set
            {
                toyId = value;
                count = 1;
            }
        }
    }

    /// <summary>One cat at one place, and what it brings.</summary>
    [Serializable]
    public struct CatPointInfo
    {
        public string? gameObjName;
        public string? catId;
        public bool isTemporaryCat;
        public int catPlayState;
        public bool showInUI;
        public int produceType;
        public string? productValue;
        public bool showPop_touch;
        public bool showPop_box;
        public bool showPop_snacks;
        public int feedSnacksCount;
        public int boxNum;
        public string? collectionId;
        public int catLikeHeart;
        public int powerBottle;
        public string? goodsFragments;
    }

    [Serializable]
    public class CatAppearInfo : BaseProperty
    {
        public int likable;
        public int interactCount;
        public int givenInteractLimit;

        [PublicAPI]
        public bool IsWildCat() => likable < Constant.CAT_MAX_LIKABLE;
    }

    /// <summary>The visits of cats that are planned for the yard, by their time.</summary>
    [Serializable]
    public class PlayerCatRefreshQueue
    {
        public List<KeyValue<int, TimePointInfo>> timePointQueue = [];
    }

    [Serializable]
    public class TimePointInfo : BaseProperty
    {
        public List<CatPointInfo> catPoints = [];
        public string? foodId;
    }

    [Serializable]
    public class CatUpgradeHistoryRecord : BaseProperty
    {
        public int level;
        public int rewardStar;
        public int popularAddedValue;
        public int baseSkillPower;
    }

    [Serializable]
    public struct CatLevelInfo
    {
        public CatLevelSubData? level;
        public int leftExp;
        public bool isMaxLevel;
    }
}
