using QVFW;

namespace Davo3VScene;

/// <summary>A dish that a place of the cabinet could show. The id is that of the cabinet's own table.</summary>
[Serializable]
public class OwnedDisplayCabinetFoodData : BaseData
{
    public string foodId = "";

    /// <summary>Thousandths of a dish's price, as in <see cref="OwnedDisplayCabinetPlaceData"/>.</summary>
    public int coin;
    public int type; // stars
}
