/// <summary>What is sent for the paid shop, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct __RMBRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public int types;
        public string? dbtype;
    }

    /// <summary>An older form, which named a single offer.</summary>
    public struct RMBRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public int types;
        public int propid;
        public string? dbtype;
    }

    public struct BuyRMBShopGiftRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public int shopid;
        public int shoplv;
        public int price;
        public int type;
    }

    public struct ResetShopDiamondDoubleRequestBean
    {
        public long uid;
        public string? version;
        public string? channel;
        public int sid;
    }

    public class _ResetShopDiamondDoubleDataBean : StateBean;

    public struct _RMBShopResponseBean
    {
        public List<_RMBShopResponseData>? STE;
    }

    public struct _RMBShopResponseData
    {
        public string? id;
        public string? jsonstr;
        public string? types;
        public string? lbtype;
    }

    /// <summary>An offer as the server writes it, all as texts.</summary>
    public abstract class RMBShopContent
    {
        public string? id;
        public string? titles;
        public string? types;
        public string? titletype;
        public string? oldPrice;
        public string? newPrice;
        public string? discount;
        public string? wpid;
        public string? limitTimes;
        public string? limitBeginTime;
        public string? limitEndTime;
        public string? timetypes;
        public string? xianzhiid;
        public string? shoplv;
        public string? limitTimes1;
        public string? ctime;
        public string? jtime;
        public string? imgUrl;
        public string? starsadd;
    }

    public class __RMBShopContent : RMBShopContent
    {
        public string? liji;
        public string? jiasong;
        public string? openlbid;
        public string? productID;
        public string? productID_apple;
        public string? imgid;
    }

    /// <summary>The older form. Its second list of rewards grows with the shop.</summary>
    public class _RMBShopContent : RMBShopContent
    {
        public string? wpid2;
    }
}
