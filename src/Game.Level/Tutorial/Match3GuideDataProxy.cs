using QVFW;

namespace LevelScene;

[Serializable]
public class Match3Guideinfo
{
    public string type = ""; // a lesson's step, such as "level2-1", or the code of an obstacle
    public string introduce = "";
    public string name = "";
    public string description = "";
}

[Serializable]
public class Match3GuideSourceData : BaseData
{
    public List<Match3Guideinfo> datas = [];
}

/// <summary>The texts of the board's tutorial.</summary>
public sealed class Match3GuideDataProxy() : SceneTableProxy<Match3GuideSourceData>("", null, @"LevelScene\Config\match3guide")
{
    /// <summary>The key of the text; the layers and colours of one obstacle share theirs.</summary>
    public static string RealType(string type) => Cell.Number(type) switch
    {
        >= 41 and <= 44 => "41",
        >= 63 and <= 65 => "61",
        101 or 102 => "102",
        111 or 113 => "113",
        >= 121 and <= 126 => "121",
        >= 1001 and <= 1020 => "1011",
        >= 1021 and <= 1030 => "1025",
        _ => type,
    };

    public string GetDesByType(string type) => Record?.datas.FindLast(row => row.type == RealType(type))?.description ?? "";
}
