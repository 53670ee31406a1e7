using KVX.Define;
using QVFW;

namespace Gloabal;

[Serializable]
public class HelpSourceData : BaseData
{
    public List<HelpSourceInfo> datas = [];
}

[Serializable]
public class HelpSourceInfo
{
    public int id;
    public string reward = ""; // the help text

    /// <summary>Not in use.</summary>
    public string wz = "";
}

/// <summary>The introduction of a feature; the id is a HelpPlace.</summary>
[Serializable]
public class PlayingIntroductionSourceData : BaseProperty
{
    public string title = "";
    public string content = "";
}

[Serializable]
public class LoadingTipSourceData : BaseProperty
{
    public int weight;
    public string reward = ""; // the tip
}

/// <summary>The rows of LoadingTipSourceData once more.</summary>
[Serializable]
public class TipsSourceData : BaseProperty
{
    public int weight;
    public string reward = "";
}

/// <summary>A paragraph of the letter that tells what has happened in the street, and the shop's levels at which it's true.</summary>
[Serializable]
public class StorySoFarSourceData : BaseProperty
{
    public string text = "";
    public int fromLevel;
    public int toLevel = int.MaxValue;
}

[Serializable]
public class DirtySourceData : BaseProperty
{
    public List<string> dirtyList = [];
}
