namespace ClientDefine.Editor;

/// <summary>The visits by role number.</summary>
[PublicAPI]
[Serializable]
public struct ScheduleBlock
{
    public Dictionary<string, ScheduleDataProperty>? sDic;
}

/// <summary>The same in the fifth version, whose visits may have two stories.</summary>
[PublicAPI]
[Serializable]
public struct ScheduleBlock5
{
    public Dictionary<string, ScheduleDataProperty5>? sDic;
}

[PublicAPI]
[Serializable]
public struct YardCatPositionD
{
    public string[]? CatDataD;
}

[PublicAPI]
[Serializable]
public struct YardCatPosition
{
    public string[]? CatData;
}
