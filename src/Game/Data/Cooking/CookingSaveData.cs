using KVX.Rule;
using QVFW;

namespace CookingScene;

/// <summary>What is saved of the kitchens. The tower of stalls is kept here, too.</summary>
[Serializable]
public class CookingSaveData
{
    public int zodiziCount;
    public int FriedCount;
    public int bakingCount;
    public int PopsicleCount;
    public int IcecreamCount;
    public bool Wok;
    public bool Sok;
    public string NewKidList = "";
    public string CellList = "";
    public int NewKid;
    public int PK_floor; // from here on: the stall match
    public long PK_time;
    public string PK_data = "";
    public int PK_UserPath;
    public long PK_nexttime;
    public int PK_score;
    public long ShareDay;
}

public class CookingSaveProxy : FileDataProxy<CookingSaveData>
{
    public const string FILE_PATH = "data/cooking_save.json";

    public CookingSaveProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);
}
