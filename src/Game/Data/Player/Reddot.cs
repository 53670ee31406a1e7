using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>Places whose red dot shows until they are opened once.</summary>
[Serializable]
public class ReddotData
{
    public List<ReddotInfo> infoList = [];
}

[Serializable]
public class ReddotInfo
{
    public RedDot.DesktopPlace place = RedDot.DesktopPlace.Activity;
    public bool show = true;
}

public class ReddotProxy() : FileDataProxy<ReddotData>(FILE_PATH)
{
    public const string FILE_PATH = "data/Reddot.json";

    public bool IsShow(RedDot.DesktopPlace place, bool defaultShown)
    {
        var info = Find(place);
        if (info == null)
        {
            data!.infoList.Add(info = new ReddotInfo { place = place, show = defaultShown });
            Save();
        }
        return info.show;
    }

    public void Read(RedDot.DesktopPlace place)
    {
        if (Find(place) is { } info)
        {
            info.show = false;
            Save();
        }
    }

    private ReddotInfo? Find(RedDot.DesktopPlace place) => data!.infoList.Find(info => info.place == place);
}
