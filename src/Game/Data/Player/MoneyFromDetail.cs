namespace Gloabal;

[Serializable]
public class MoneyFromInfo
{
    public MoneyType type;
    public List<MoneyFromDetail> fromList = [];
}

/// <summary>One income. The first of a long list is the sum of all older ones.</summary>
[Serializable]
public class MoneyFromDetail
{
    public long addTime;
    public long addNum;
    public long lastNum; // what there was before
    public string fromLink = ""; // the forms that were open, each with ";" after it
}
