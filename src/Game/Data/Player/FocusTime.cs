using QVFW;

namespace Gloabal;

/// <summary>Seconds that the game was in the foreground.</summary>
[Serializable]
public class OnlineTimeCount
{
    /// <summary>What the seconds are counted for: a day, or a purpose such as "Certification".</summary>
    public string timestamp = "";

    public float count;
}

/// <summary>When the game was last seen running.</summary>
[Serializable]
public class FocusTimeData
{
    /// <summary>Seconds as a text. Written again and again while the game runs.</summary>
    public string offlineTimestamp = "";
}

public class FocusTimeProxy() : FileDataProxy<FocusTimeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/focustime3D.json";
}
