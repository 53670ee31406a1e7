/*
 * Loads the cabinet's record and replaces its empty places, so that code running after LoadPlaces
 * finds an object in each.
 */
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The three places of the display cabinet, and what stands there.</summary>
[Serializable]
public class OwnedDisplayCabinetData : BaseData
{
    public OwnedDisplayCabinetPlaceData?[] placeData = new OwnedDisplayCabinetPlaceData?[3];
}

public class OwnedDisplayCabinetDataProxy : BaseFileDataProxy<OwnedDisplayCabinetData>
{
    public const string FILE_PATH = "data/ownedDisplayCabinet.json";

    public OwnedDisplayCabinetDataProxy() : base(FILE_PATH) => PlayerChange.Follow(LoadPlaces);

    private void LoadPlaces()
    {
        Load();
        var places = data.placeData;
        if (places.Contains(null))
        {
            // A new record starts with three nulls. Filled places keep their object and index,
            // which matters if callers address places by number.
            data.placeData = [.. places.Select(place => place ?? new OwnedDisplayCabinetPlaceData())];
            Save();
        }
    }
}
