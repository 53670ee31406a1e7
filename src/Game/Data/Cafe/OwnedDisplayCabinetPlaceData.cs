using QVFW;

namespace Davo3VScene;

/// <summary>A place of the cabinet. The dish on show raises what the others earn.</summary>
[Serializable]
public class OwnedDisplayCabinetPlaceData : BaseData
{
    public string foodId = "";
    public int coin; // thousandths of a dish's price
    public int time; // seconds on show
    public string beginTimestamp = "";
    public int status; // 1 on show, 2 over
    public string refreshTime = "";
    public List<OwnedDisplayCabinetFoodData> foodList = [];
}
