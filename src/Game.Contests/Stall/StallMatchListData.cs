using Engine;
using Gloabal;

namespace StallMatchScene;

/// <summary>The floors around the player's. It is made anew whenever the player enters or climbs.</summary>
public class StallMatchListData
{
    public List<StallInfo> stallInfoList = []; // lowest first
    public StallMatchRewardDataInfo? rewardInfo = new(); // the next one; null where the table has none
    public bool isShowReddot; // a reward waits
    public bool is1Level; // the player is on the first floor,
    public bool is2Level; // has just climbed to the second,
    public bool isLast1Level; // is on the top floor,
    public bool isLast2Level; // or on the one below it
    public bool isScrollAniamte; // the tower moves down by a floor
}

public class StallMatchRewardDataInfo
{
    public int level;
    public GoodsBigType bigGoodType;
    public string goodId = "";
    public int count;
    public Picture? goodIcon;
    public Picture? qualityIcon; // of cats and dishes
    public int quality;
    public bool isEnableGet; // its floor was reached
    public bool hadGot;
    public int index; // its place in the table
}

public class StallMatchRewardShopcardInfo : StallMatchRewardDataInfo
{
    public int time; // seconds
    public GoodsSmallType goodsSmallType;
}
