using System.Globalization;
using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class MasterWordProperty : BaseProperty
{
    public string word = "";
    public string answer = "";
}

[Serializable]
public class MatchGradeUpgradeProperty : BaseProperty
{
    public int up;
    public int down;
}

[Serializable]
public class MatchLoadingWordProperty : BaseProperty
{
    public string word = "";
}

/// <summary>A main, daily or level task.</summary>
[Serializable]
public class TaskProperty : BaseProperty
{
    public int type;
    public int iconType;
    public string content = "";
    public int param1;
    public int rewardStar;
    public int show = 1;
    public int redirectType;
    public int level_unlockDay = 1;
}

[Serializable]
public class AchievementProperty : BaseProperty
{
    public int type;
    public string name = "";
    public string description = "";
    public int param1;
    public int rewardCoin;
    public int show = 1; // 0 keeps the type out of the statistics, 2 shows it only to who has reached it
    public int tipScene = 3;

    public string CompleteDescription() =>
        description.Replace(AchievementReplaceType.Number, param1.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
}

/// <summary>One step of a guide.</summary>
[Serializable]
public class GuideProperty : BaseProperty
{
    public int step = 1;
    public int who;
    public int emotion;
    public string guideText = "";
}

/// <summary>What is said when a day is won.</summary>
[Serializable]
public class Words2EditorProperty : BaseProperty
{
    public List<string> winResultWords = [];
}

[Serializable]
public class Day : BaseProperty
{
    public string name = "";
    public string weather = "";
    public string mostEvent = "";
}
