using System.Globalization;
using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>What a judge says. "A" is replaced by the cups that are ordered.</summary>
[Serializable]
public class MasterWordProperty : BaseProperty
{
    public string word = "";
    public string answer = "";
}

/// <summary>How many of a room's players rise and fall.</summary>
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

    /// <summary>"X" is replaced by <see cref="param1"/>, the number that the task asks for.</summary>
    public string content = "";
    public int param1;
    public int rewardStar;
    public int show = 1;
    public int redirectType;

    /// <summary>The day from which on the task is given.</summary>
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

    /// <summary>Where reaching it is announced, an <see cref="AchievementReachTipType"/>.</summary>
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

    /// <summary>The face of the speaker, with the numbers of <see cref="SayHello.look"/>.</summary>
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
