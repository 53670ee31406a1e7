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

public class StallInfo
{
    public int level; // 0 where the tower has no floor
    public string name = "";
    public long income; // an hour
    public RequireType matchLabel1RequireType;
    public int matchLabel1;
    public RequireType matchLabel2RequireType;
    public int matchLabel2;
    public RequireType matchLabel3RequireType;
    public int matchLabel3;
    public int power; // that a duel costs
    public List<StallPlayerInfo> stallPlayerInfoList = [];

    public RequireType RequireTypeOf(int slot) =>
        slot switch { 0 => matchLabel1RequireType, 1 => matchLabel2RequireType, _ => matchLabel3RequireType };

    public int LabelOf(int slot) => slot switch { 0 => matchLabel1, 1 => matchLabel2, _ => matchLabel3 };
}

/// <summary>A stall and who holds it.</summary>
public class StallPlayerInfo
{
    public int level;
    public int index; // 0 to 2 on the lower floor in play, 3 to 5 on the upper
    public string playerId = "";
    public string playerName = "";
    public string timeString = "";
    public int time; // seconds that the stall has been held
    public Picture? headImage;
    public float headImageScale;
    public float headImageOffsetY;
    public bool isSelf;
    public int score;
    public long income; // earned since the stall was taken
}

/// <summary>Names one stall in messages.</summary>
public sealed class PlayerMatchInfo
{
    public int level;
    public int index;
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
