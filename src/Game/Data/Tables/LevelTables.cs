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
    public int bigLevel;
    public string bigLevelName = "";
    public int unlockIndex; // shop score needed
    public int lineLeftRight;
    public int unlockLevel;
}

[Serializable]
public class StarRewardSourceData : BaseData
{
    public List<StarRewardSourceInfo>? datas;
}

[Serializable]
public class StarRewardSourceInfo
{
    public int bigLevel;
    public string rewards10 = "";
    public string rewards20 = "";
    public string rewards30 = "";
}

[Serializable]
public class BoxSourceData : BaseData
{
    public List<BoxSourceInfo> datas = [];
}

[Serializable]
public class BoxSourceInfo
{
    public int bigLevel;
    public string rewards = "";
}

[Serializable]
public class ChallengeLevelSourceData
{
    public List<ChallengeLevelSourceInfo> datas = [];
}

[Serializable]
public class ChallengeLevelSourceInfo
{
    public string id = "";
    public int ShopLevel;
    public int smallLevel;
    public int Level;
    public string Label1 = "";
    public string Label2 = "";
    public string Label3 = "";
    public string label1Score = "";
    public string label2Score = "";
    public string label3Score = "";
    public string starScore = "";
    public int step;
    public int userPower;
    public string gameVisitor = "";
    public string rewards = "";
}

[Serializable]
public class CompetitionLevelScoreSourceData : BaseData
{
    public List<CompetitionLevelScoreSourceInfo> datas = [];
}

[Serializable]
public class CompetitionLevelScoreSourceInfo
{
    public string id = "";
    public string level = "";
    public string arenaType = "";
    public int score;
}

[Serializable]
public class StallMatchSourceData
{
    public List<StallMatchSourceInfo> datas = [];
}

[Serializable]
public class StallMatchSourceInfo
{
    public string id = "";
    public string name = "";
    public int level;
    public int inCome;
    public string growing = ""; // an income that grows with the shop, and counts once it's above the other
    public string Label1 = "";
    public string Label2 = "";
    public string Label3 = "";
    public string gameVisitor = "";
    public int clearcount;
    public int step;
    public int effectCount;
    public int userPower;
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
