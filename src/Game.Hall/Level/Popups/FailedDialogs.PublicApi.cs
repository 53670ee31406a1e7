/// <summary>Advice for certain levels. No table contains any.</summary>
[PublicAPI]
[Serializable]
public sealed class SuggestLevelInfoList
{
    public List<SuggestLevelInfo> datas = [];
}

[PublicAPI]
[Serializable]
public sealed class SuggestLevelInfo
{
    public string level = "";
    public string suggestCatId = "";
    public string suggest = "";
}
