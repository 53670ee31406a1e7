/// <summary>What is sent for the paid shop, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct __RMBRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;

        /// <summary>Which shop: the number of an RMBShopType.</summary>
        public int types;

        /// <summary>Which of its offers: numbers of cards or kinds, comma-separated. "0" stands for all.</summary>
        public string? dbtype;
    }

    public struct BuyRMBShopGiftRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;

        /// <summary>The offer, and the level of the player's shop.</summary>
        public int shopid;
        public int shoplv;

        /// <summary>Hundredths of a yuan.</summary>
        public int price;

        /// <summary>The number of an RMBShopType.</summary>
        public int type;
    }

    public struct ResetShopDiamondDoubleRequestBean
    {
        public long uid;
        public string? version;
        public string? channel;
        public int sid;
    }

    public class _ResetShopDiamondDoubleDataBean
    {
        /// <summary>1, or the moment since which the first purchase counts double again.</summary>
        public long STE;
    }

    public struct _RMBShopResponseBean
    {
        public List<_RMBShopResponseData>? STE;
    }

    /// <summary>An offer.</summary>
    public struct _RMBShopResponseData
    {
        public string? id;

        /// <summary>Its content, as the JSON of an RMBShopContent.</summary>
        public string? jsonstr;

        /// <summary>The number of an RMBShopType.</summary>
        public string? types;

        /// <summary>The name of the group that it belongs to.</summary>
        public string? lbtype;
    }

    /// <summary>An offer as the server writes it, all as texts.</summary>
    public abstract class RMBShopContent
    {
        public string? id;
        public string? titles;

        /// <summary>Not read: the row around it says so.</summary>
        public string? types;

        /// <summary>For cards the number of the card.</summary>
        public string? titletype;

        public string? oldPrice;
        public string? newPrice;
        public string? discount;

        /// <summary>The goods: kind,id,count joined by "|".</summary>
        public string? wpid;

        /// <summary>How often it may be bought; empty for any number of times.</summary>
        public string? limitTimes;

        public string? limitBeginTime;
        public string? limitEndTime;

        /// <summary>2 in the older form, where rewards grow with the shop.</summary>
        public string? timetypes;

        /// <summary>The offer that has to be bought before.</summary>
        public string? xianzhiid;

        /// <summary>The shop level from which it is offered.</summary>
        public string? shoplv;

        /// <summary>Not in use.</summary>
        public string? limitTimes1;

        /// <summary>Hours for which it is on sale, and hours of rest before it comes again; empty when it comes only once.</summary>
        public string? ctime;
        public string? jtime;

        public string? imgUrl;

        /// <summary>Not in use.</summary>
        public string? starsadd;
    }

    public class __RMBShopContent : RMBShopContent
    {
        /// <summary>For cards: what comes with the purchase. The goods above are then for each day.</summary>
        public string? liji;

        /// <summary>What is added to the count of each of the goods.</summary>
        public string? jiasong;

        /// <summary>The row in the table of gift tips; empty for what is no gift.</summary>
        public string? openlbid;

        /// <summary>Its ids at stores that sell by lists of their own.</summary>
        public string? productID;
        public string? productID_apple;

        public string? imgid;
    }

    /// <summary>The older form. Its second list of rewards grows with the shop.</summary>
    public class _RMBShopContent : RMBShopContent
    {
        /// <summary>Kind,id,amount,growth joined by "|". Each level of the shop multiplies the amount by the growth.</summary>
        public string? wpid2;
    }
}
