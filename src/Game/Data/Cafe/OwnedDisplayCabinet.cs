using KVX.Rule;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedDisplayCabinetData : BaseData
{
    public OwnedDisplayCabinetPlaceData?[] placeData = new OwnedDisplayCabinetPlaceData?[3];
}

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

[Serializable]
public class OwnedDisplayCabinetFoodData : BaseData
{
    public string foodId = "";
    public int coin;
    public int type; // stars
}

public class OwnedDisplayCabinetDataProxy : BaseFileDataProxy<OwnedDisplayCabinetData>
{
    public const string FILE_PATH = "data/ownedDisplayCabinet.json";

    public OwnedDisplayCabinetDataProxy() : base(FILE_PATH) => PlayerChange.Follow(LoadPlaces);

    private void LoadPlaces()
    {
        Load();
        var places = data!.placeData;
        if (places.Contains(null))
        {
            data.placeData = [.. places.Select(place => place ?? new OwnedDisplayCabinetPlaceData())];
            Save();
        }
    }
}
