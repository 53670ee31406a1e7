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

[Serializable]
public class TipsSourceData : BaseProperty
{
    public int weight;
    public string reward = "";
}

[Serializable]
public class DirtySourceData : BaseProperty
{
    public List<string> dirtyList = [];
}
