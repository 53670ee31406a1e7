using QVFW;

namespace Dialog3D;

/// <summary>Counts the adverts for the server: seen, skipped and failed.</summary>
public class AdLocalProxy() : FileDataProxy<AdLocalData>("data/ad_local.json")
{
    public void Count(ClientDefine.AdPlace place, Action<AdStatisticsData> count)
    {
        var known = data.list.Find(entry => entry.place == (int)place);
        if (known == null)
            data.list.Add(known = new AdStatisticsData { place = (int)place });

        count(known);
        Save();
    }

    /// <summary>What became of the adverts, for the server.</summary>
    public string GetAdStatisticsRecords() => string.Concat(data.list.Select(place =>
        $"{place.place},{place.success},{place.skip},{place.failure},{place.play}," +
        $"{place.localSuccess},{place.localSkip},{place.localFailure},{place.localPlay}|"));

    public void ClearAdStatisticsRecords()
    {
        data.list.Clear();
        Save();
    }
}
