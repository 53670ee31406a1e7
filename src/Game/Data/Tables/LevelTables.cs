using KVX.Define;
using QVFW;

namespace Gloabal;

[Serializable]
public class MapSourceData : BaseData
{
    public List<MapSourceInfo> datas = [];
}

[Serializable]
public class MapSourceInfo
{
    public int map;
    public string mapName = "";
    public int condition; // a MapOpenCondition
    public string tune = ""; // what is heard on it and at its boards
}

[Serializable]
public class MapBigLevelSourceData : BaseData
{
    public List<MapBigLevelSourceInfo> datas = [];
}

/// <summary>A chapter of a map.</summary>
[Serializable]
public class MapBigLevelSourceInfo
{
    public int map;
    public int bigLevel; // its number on the map
    public string bigLevelName = "";
    public int unlockIndex; // shop score needed
    public int lineLeftRight; // 1 when the path through its levels begins on the left
    public int unlockLevel; // shop level needed
    public string counter = ""; // the colours of the counter below its boards, and of the counter's foot
}

[Serializable]
public class StarRewardSourceData : BaseData
{
    public List<StarRewardSourceInfo>? datas;
}

/// <summary>What a chapter's boxes hold that open at 10, 20 and 30 stars.</summary>
[Serializable]
public class StarRewardSourceInfo
{
    public int bigLevel; // counted through all maps
    public string rewards10 = ""; // "5,2,70#2,2002,2": kind, id and count of each reward
    public string rewards20 = "";
    public string rewards30 = "";
}

[Serializable]
public class BoxSourceData : BaseData
{
    public List<BoxSourceInfo> datas = [];
}

/// <summary>What a chapter's own box holds, which takes no stars.</summary>
[Serializable]
public class BoxSourceInfo
{
    public int bigLevel; // counted through all maps
    public string rewards = "";
}

[Serializable]
public class StallMatchSourceData
{
    public List<StallMatchSourceInfo> datas = [];
}

/// <summary>A floor of the stall tower.</summary>
[Serializable]
public class StallMatchSourceInfo
{
    public string id = ""; // the floor's number
    public string name = "";
    public int level; // the number of its board
    public int inCome; // gold an hour
    public string growing = ""; // an income that grows with the shop, and counts once it's above the other
    public string Label1 = ""; // "1#2": a RequireType and a tag
    public string Label2 = "";
    public string Label3 = "";
    public string gameVisitor = "";
    public int clearcount; // the higher, the more its rivals score
    public int step; // moves
    public int effectCount; // the same as clearcount, in small steps
    public int userPower; // what a game costs
    public int newObstacle; // the code of an obstacle that this floor is the first to have, and explains
}

[Serializable]
public class StallMatchRewardSourceData
{
    public List<StallMatchRewardSourceInfo> datas = [];
}

[Serializable]
public class StallMatchRewardSourceInfo : BaseProperty
{
    public string rewards = "";
    public int index; // its place in the table, set when it is looked up
}
