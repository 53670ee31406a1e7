using ClientDefine.Editor;

/// <summary>Who comes on a day or to a level, in the order of their visits. Lists in texts are joined by blanks.</summary>
[Serializable]
public class VisitInfo
{
    public int gameDay;
    public ClientDefine.Store.FriendMessage? helpInfo; // the request that a friend's help answers
    public List<VisitCustomerInfo> customers = [];

    /// <summary>The cup level of each customer, which says how large the order is.</summary>
    public string zodiziLvs = "";

    /// <summary>The code of each customer's category of drinks, such as 112.</summary>
    public string zodiziKinds = "";

    /// <summary>How many moves each waits.</summary>
    public string waitingTimes = "";
    public string barCats = ""; // comma-separated

    /// <summary>How many of them have to be left for the service to count as fast.</summary>
    public string tipSteps = "";
    public List<string> firstWords = []; // two for each visitor
    public List<CustomerManager.OrderOfZodizi?> orders = [];
}

[Serializable]
public class VisitCustomerInfo
{
    public RoleEditorProperty? role;
    public List<StoryEditorProperty>? stories;
    public int visitOrder;
}
