namespace Dialog3D;

/// <summary>An offer. Prices are in hundredths.</summary>
[Serializable]
public class RMBShopServerItemData
{
    public string id = "";
    public string labelName = "";
    public string labelType = ""; // the card's kind, for cards
    public string discount = "";

    /// <summary>Seconds as texts. Offers outside of this time are left out when the answer is read.</summary>
    public string limitBeginTime = "";
    public string limitEndTime = "";

    /// <summary>The offer that has to be bought before. Nothing asks for it here.</summary>
    public string limitParentId = "";

    /// <summary>The same as id.</summary>
    public string goodsId = "";

    public string imgUrl = "";
    public string imgid = "0";

    /// <summary>The row in the table of gift tips; empty for what is no gift.</summary>
    public string giftId = "";

    /// <summary>Its ids at stores that sell by lists of their own.</summary>
    public string productID = "";
    public string productID_apple = "";

    public int oldPrice;
    public int newPrice;

    /// <summary>How often it may be bought; -1 for any number of times.</summary>
    public int limitTimes = -1;

    /// <summary>Only read in the older form of an offer, where 2 stands for rewards that grow with the shop.</summary>
    public int limitType;

    /// <summary>Not in use.</summary>
    public int limitTimes1 = -1;
    public int starsadd;

    /// <summary>What is added to the count of each of its goods.</summary>
    public int extraNum;

    /// <summary>What comes with the purchase. Cards may also have rewards for each day, in vipCardRewards.</summary>
    public List<BigRewardOutput> giftGoodsList = [];

    public List<BigRewardOutput> vipCardRewards = [];
}
