namespace ClientDefine;

/// <summary>Letters in achievement texts that stand for a number and a name.</summary>
public static class AchievementReplaceType
{
    public const string Number = "X";
    public const string Name = "Y";
}

/// <summary>The places of the fields in <see cref="Constant.ACHIEVEMENT_TASK"/>.</summary>
public static class StatisticsParseType
{
    public const int StatisticsType = 0;
    public const int MainTask = 1;
    public const int DailyTask = 2;
    public const int LevelTask = 3;
    public const int Achievement = 4;
    public const int CatDiary = 5;
}

/// <summary>The marks of the master challenge.</summary>
public static class MasterChallengeScoreType
{
    public const string SS = "SS";
    public const string S = "S";
    public const string A = "A";
    public const string B = "B";
    public const string C = "C";
}

/// <summary>The goods ids of the power bottles.</summary>
public static class PowerBottleType
{
    public const string Small = "15";
    public const string Middle = "16";
    public const string Big = "17";
}

/// <summary>The switches of the debug settings file.</summary>
[Serializable]
public class DebugConfig
{
    public bool clear_failure_counter;
}
