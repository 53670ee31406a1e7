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
    public int openCount;
    public int adCount;
    public string lastAdTime = "";
    public int dailyCount;
    public string dailyTime = "";
}

[Serializable]
public class OwnedFruitMachineInfo : BaseData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public long count;
    public int place;
}

[Serializable]
public class OwnedLuckyBoxData : BaseData
{
    public List<OwnedBoxGetCountInfo> getCountList = [];
    public string catLastGetTime = "";
    public string foodLastGetTime = "";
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
    public string startTimeTotal = "";
    public int openCount;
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
    public int power;
    public bool isChecked;
}

[Serializable]
public class OwnedWheelData : BaseData
{
    public string refreshTime = "";
    public List<OwnedWheelInfo> goodsList = [];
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
    public int power;
    public bool isChecked;
}
