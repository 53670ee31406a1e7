using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedDisplayCabinetFoodData : BaseData
{
    public string foodId = "";
    public int coin;
    public int type; // stars
}
