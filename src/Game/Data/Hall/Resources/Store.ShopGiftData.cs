using ClientDefine;

namespace Definition;

public static partial class Store
{
    /// <summary>An offer of the hall's shops. Money is counted in hundredths of a yuan.</summary>
    [Serializable]
    public class ShopGiftData : KVX.Define.BaseProperty
    {
        public string imgUrl = "";
        public string name = "";
        public RMBShopType type;
        public double oldPrice;
        public double newPrice;
        public string discount = ""; // tenths of the full price; "" and "10" are none

        /// <summary>How often it can be bought in its day, week or month; below 1 without a limit.</summary>
        public int limit_times = -1;
        public string limit_time_begin = "";
        public string limit_time_end = "";
        public List<string> rewardIds = []; // rows of the mail rewards
        public List<int> rewardNums = [];
        public string goodsId = ""; // purchases are counted under it
        public string productId = "";
        public ShopTimeType timetypes;
        public string xianzhiid = ""; // goods ids, comma-separated: the first has to be bought before

        /// <summary>Stars that come with it, where stars are sold.</summary>
        public int starsadd;
        public int starsnum; // the price of what is sold for stars

        public int WholeYuan() => (int)(newPrice / 100);

        public bool IsReduced() => discount is not ("" or "10");
    }
}
