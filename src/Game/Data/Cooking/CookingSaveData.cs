using KVX.Rule;
using QVFW;

namespace CookingScene;

/// <summary>What is saved of the kitchens. The tower of stalls is kept here, too.</summary>
[Serializable]
public class CookingSaveData
{
    /// <summary>Dishes that were finished in each kitchen. After a few, the helping hand stays away.</summary>
    public int zodiziCount;
    public int FriedCount;
    public int bakingCount;
    public int PopsicleCount;
    public int IcecreamCount;

    /// <summary>
    /// Whether a coffee was ever made for a delivery, and below it, for a contest. The kitchen shows fewer buttons during the first of
    /// each.
    /// </summary>
    public bool Wok;
    public bool Sok;

    /// <summary>Not used, like the next two.</summary>
    public string NewKidList = "";
    public string CellList = "";
    public int NewKid;
    public int PK_floor; // from here on: the stall match

    /// <summary>When the player was last at the tower. The stall earns from then on.</summary>
    public long PK_time;

    /// <summary>
    /// The stalls of the player's floor and of the one above, each followed by "#": who holds it, with which score, since when, and with
    /// which drink, sweet and cat.
    /// </summary>
    public string PK_data = "";

    /// <summary>The player's stall on the floor, from 0.</summary>
    public int PK_UserPath;

    /// <summary>When rivals drive the player down a floor; -1 when they don't.</summary>
    public long PK_nexttime;

    /// <summary>The score that a rival has to beat on the player's stall.</summary>
    public int PK_score;
    public long ShareDay;
}

public class CookingSaveProxy : FileDataProxy<CookingSaveData>
{
    public const string FILE_PATH = "data/cooking_save.json";

    public CookingSaveProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);
}
