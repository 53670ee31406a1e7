using ClientDefine.Editor;

/// <summary>Who comes on a day or to a level, in the order of their visits. Lists in texts are joined by blanks.</summary>
[Serializable]
public class VisitInfo
{
    public int gameDay;
    public ClientDefine.Store.FriendMessage? helpInfo; // the request that a friend's help answers
    public List<VisitCustomerInfo> customers = [];
    public string zodiziLvs = "";
    public string zodiziKinds = "";
    public string waitingTimes = "";
    public string barCats = ""; // comma-separated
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
