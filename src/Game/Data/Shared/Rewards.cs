using Gloabal;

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
}
