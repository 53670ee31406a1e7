using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The stove of the yard: its level, and what is cooking.</summary>
public class OwnedCookingDataProxy : BaseFileDataProxy<OwnedCookingData>
{
    public const string FILE_PATH = "data/ownedCooking.json";

    public OwnedCookingDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Begin);

    public void UpdateOwnedCookingData(OwnedCookingData cooking)
    {
        data = cooking;
        Save();
    }

    private void Begin()
    {
        Load();
        if (data.level == 0)
            UpdateOwnedCookingData(new OwnedCookingData { level = 1, score = 10, addExp = Building.FirstLevelOf(Building.Pan).addProp });

        // An update may have raised what a level brings.
        data.addExp = Math.Max(data.addExp, Building.OutputOf(Building.Pan, data.level));
    }
}
