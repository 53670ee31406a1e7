using Gloabal;
using QVFW;

namespace Dialog3D;

[Serializable]
public class BigOutput
{
    public GoodsBigType type;
    public string id = "";
}

/// <summary>An amount of one thing.</summary>
[Serializable]
public class BigRewardOutput : BigOutput
{
    public long num;
    public string orgInfo = ""; // the text it was read from

    /// <summary>Reads kind,id[,count].</summary>
    public static BigRewardOutput Parse(string reward)
    {
        string[] parts = ThisFunction.SplitComma(reward);
        return new BigRewardOutput
        {
            type = (GoodsBigType)Cell.NumberAt(parts, 0),
            id = parts.ElementAtOrDefault(1) ?? "",
            num = parts.Length > 2 && long.TryParse(parts[2], out long count) ? count : 1,
            orgInfo = reward,
        };
    }
}
