using Gloabal;
using QVFW;

namespace Davo3VScene;

// What the lotteries remember of the player: draws, adverts, and the prizes that lie on their boards.

[Serializable]
public class OwnedFruitMachineData : BaseData
{
    public string lastFreeTime = "";
    public List<OwnedFruitMachineInfo> goodsList = [];
    public int luckyValue; // plays since the last big prize
    public string openCountStr = ""; // plays at which a special prize falls, comma-separated
    public string typeStr = ""; // the kinds of those prizes

    /// <summary>Plays so far, by which the special prizes fall.</summary>
    public int openCount;

    /// <summary>Plays for an advert that are left today.</summary>
    public int adCount;
    public string lastAdTime = "";

    /// <summary>Plays today.</summary>
    public int dailyCount;
    public string dailyTime = "";
}

[Serializable]
public class OwnedFruitMachineInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public long count;

    /// <summary>The place on the board.</summary>
    public int place;
}

[Serializable]
public class OwnedLuckyBoxData : BaseData
{
    /// <summary>By box and group of prizes, a luck that grows by 1 with each draw. Prizes cost some of it.</summary>
    public List<OwnedBoxGetCountInfo> getCountList = [];

    /// <summary>
    /// When the box with dishes was last opened for free. The next field is that of the box with cats: saves hold the two crosswise.
    /// </summary>
    public string catLastGetTime = "";
    public string foodLastGetTime = "";

    /// <summary>Single draws, and below them draws of ten. These aren't crossed.</summary>
    public int catOpenCount;
    public int foodOpenCount;
    public int catTenOpenCount;
    public int foodTenOpenCount;
}

[Serializable]
public class OwnedBoxGetCountInfo : BaseData
{
    public string boxType = "";
    public List<GroupTypeInfo> groupData = [];
}

[Serializable]
public class GroupTypeInfo : BaseData
{
    public int group;
    public int count;
}

[Serializable]
public class OwnedTreviFountainData : BaseData
{
    public List<OwnedTreviFountainInfo> goodsList = [];
    public string startTime = "";

    /// <summary>From when the fountain's rounds are counted.</summary>
    public string startTimeTotal = "";

    /// <summary>Wishes on the present board.</summary>
    public int openCount;

    /// <summary>Boards that are finished.</summary>
    public int bigRewardCount;
    public string openCountStr = ""; // the wish that wins the big prize, a board each, comma-separated
    public List<Dialog3D.BigRewardOutput> balloonBasket = []; // a prize for each pump, not collected yet
}

[Serializable]
public class OwnedTreviFountainInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public long count;
    public int place;

    /// <summary>The weight in the draw.</summary>
    public int power;

    /// <summary>Whether the prize was won.</summary>
    public bool isChecked;
}

[Serializable]
public class OwnedWheelData : BaseData
{
    public string refreshTime = "";
    public List<OwnedWheelInfo> goodsList = [];

    /// <summary>Grows by 1 with each draw. The present prizes neither cost luck nor depend on it.</summary>
    public int luckyValue;
    public string loginTime = "";
}

/// <summary>A place of the wheel. Its weight is power1 from the luck luckyVal1 on, and power2 from luckyVal2 on.</summary>
[Serializable]
public class OwnedWheelInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public long count;

    /// <summary>Whether the prize was won.</summary>
    public bool isBuy;
    public int power1;
    public int luckyVal1;
    public int power2;
    public int luckyVal2;
    public int type;
    public int costLucky;
}

[Serializable]
public class OwnedCatTreasureData : BaseData
{
    public List<OwnedCatTreasureInfo> goodsList = [];
    public string refreshTime = "";
    public int openCount;
    public int adCount;
    public string lastAdTime = "";
}

[Serializable]
public class OwnedCatTreasureInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public long count;
    public int place;

    /// <summary>The weight in the draw.</summary>
    public int power;

    /// <summary>Whether the prize was won.</summary>
    public bool isChecked;
}
