namespace Dialog3D;

/// <summary>An offer. Prices are in hundredths.</summary>
[Serializable]
public class RMBShopServerItemData
{
    public string id = "";
    public string labelName = "";
    public string labelType = ""; // the card's kind, for cards
    public string discount = "";
    public string limitBeginTime = "";
    public string limitEndTime = "";
    public string limitParentId = "";
    public string goodsId = "";
    public string imgUrl = "";
    public string imgid = "0";
    public string giftId = "";
    public string productID = "";
    public string productID_apple = "";
    public int oldPrice;
    public int newPrice;
    public int limitTimes = -1;
    public int limitType;
    public int limitTimes1 = -1;
    public int starsadd;
    public int extraNum;
    public List<BigRewardOutput> giftGoodsList = [];
    public List<BigRewardOutput> vipCardRewards = [];
}
