using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>What the player has seen at places whose red dot tells of news.</summary>
[Serializable]
public class ReddotData
{
    public List<ReddotInfo> infoList = [];
}

/// <summary>Which entrances have a red dot.</summary>
public class ReddotProxy() : FileDataProxy<ReddotData>(FILE_PATH)
{
    public const string FILE_PATH = "data/Reddot.json";

    public bool IsShow(RedDot.DesktopPlace place, bool defaultShown)
    {
        if (Find(place) is { } known)
            return known.show;

        Add(place).show = defaultShown;
        Save();
        return defaultShown;
    }

    public void Read(RedDot.DesktopPlace place)
    {
        if (Find(place) is { } info)
        {
            info.show = false;
            Save();
        }
    }

    private ReddotInfo Add(RedDot.DesktopPlace place)
    {
        var info = new ReddotInfo { place = place };
        data.infoList.Add(info);
        return info;
    }

    // The hub asks all the time, and a search by a closure would make garbage.
    private ReddotInfo? Find(RedDot.DesktopPlace place)
    {
        foreach (var info in data.infoList)
        {
            if (info.place == place)
                return info;
        }

        return null;
    }
}
