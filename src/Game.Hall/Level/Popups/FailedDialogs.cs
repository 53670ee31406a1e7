/// <summary>The data for the report of a lost level.</summary>
public sealed class FailedInformation
{
    public int day;
    public List<VisitorInfomation> visitors = [];
    public string time = "";
    public string failedCause = "";
    public bool isShowSuggest; // another skill cat would suit the level better
    public string suggest = "";
    public string missing = ""; // what the visitor still lacked
    public string hint = ""; // what would have served them
    public string catId = "0";
    public string catName = "";
}
