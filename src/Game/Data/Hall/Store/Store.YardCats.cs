using ClientDefine.Editor;
using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>The cats at the places of the yard. All else of the yard is in <see cref="PlayerCat4"/>.</summary>
    [Serializable]
    public class PlayerCat
    {
        public List<CatPlaceInfo> places = [];
        public List<CatAppearInfo> appearCats = [];
        public string zodiziBarCats = ""; // cat ids, comma-separated

        /// <summary>Not used: <see cref="PlayerCat4"/> has the cats at the bar.</summary>
        public string? nextZodiziBarCats;
        public string basinFood = "";

        /// <summary>Isn't read, like the next two.</summary>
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

    /// <summary>A place of the yard. Its id is a number of <see cref="CatToyPlace"/>.</summary>
    [Serializable]
    public class CatPlaceInfo : BaseProperty
    {
        public string? toyId;

        /// <summary>
        /// Grows by 1 each time that no wild cat comes to the toy, and raises the chance of the next. A visit sets it back to 1.
        /// </summary>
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
        /// <summary>Not used.</summary>
        public string? gameObjName;
        public string? catId;
        public bool isTemporaryCat;

        /// <summary>A <see cref="YardCatPlayType"/>.</summary>
        public int catPlayState;
        public bool showInUI;

        /// <summary>What the cat has found, a <see cref="CatProduceEnum"/>.</summary>
        public int produceType;

        /// <summary>The id of the goods, or the amount of coins or power.</summary>
        public string? productValue;

        /// <summary>What the cat asks for: to be touched, to have its box opened, to get a snack.</summary>
        public bool showPop_touch;
        public bool showPop_box;
        public bool showPop_snacks;

        /// <summary>How many snacks it takes. Isn't read.</summary>
        public int feedSnacksCount;
        public int boxNum;

        /// <summary>The piece of its collections that the cat gives.</summary>
        public string? collectionId;

        /// <summary>How much its liking grows by the food, once the player collects what the visit has brought.</summary>
        public int catLikeHeart;
        public int powerBottle;

        /// <summary>Ids of goods, one for each fragment, comma-separated.</summary>
        public string? goodsFragments;
    }

    [Serializable]
    public partial class CatAppearInfo : BaseProperty
    {
        public int likable;
        public int interactCount;
        public int givenInteractLimit;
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

        /// <summary>The experience that the cat has within this level.</summary>
        public int leftExp;
        public bool isMaxLevel;
    }
}
