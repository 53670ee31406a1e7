namespace GameScene;

/// <inheritdoc cref="Visitor"/>
[PublicAPI]
public class VisitorsData
{
    public CustomerInfo visitorInfo = new();
    public int index;
    public int currentGetFoodLevelTotal;
    public ReceiveFoodInfo receiveFoodInfo = new();
}

/// <summary>The visitors of a level's board, in their order.</summary>
[PublicAPI]
[Serializable]
public class LevelVisitorData
{
    public List<LevelVisitorInfo> datas = [];
}

/// <summary>How one visitor of a day was served. Not used by the game.</summary>
[PublicAPI]
[Serializable]
public class CustomerGetFoodData
{
    public string customerId = "";
    public string currentCost = "";
    public List<CookingCupInfo> cupInfos = [];
    public string zodiziPot = "";
}

/// <summary>Not used by the game.</summary>
[PublicAPI]
[Serializable]
public class CustomerGetFoodArchiving
{
    public int day;
    public List<CustomerGetFoodData> datas = [];
}
