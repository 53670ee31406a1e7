namespace GameScene;

/// <summary>A visitor who is served at the counter.</summary>
[Serializable]
public class CookVisitorInfo
{
    public CustomerInfo visitorInfo = new();
    public VisitorStateEnum gameState;
    public ReceiveFoodInfo? receiveFoodInfo = new();
    public CookingData cookingData = new();
    public int getPrice;
    public int getTip;
    public int like;
}

/// <summary>A visitor of the hall's level, with their order and how much they like the shop.</summary>
[Serializable]
public class CustomerInfo
{
    public string customerId = ""; // a role
    public int customerType;
    public string custormerName = "";
    public string customerId1 = ""; // who ordered a takeout
    public int visitOrder;
    public string food = "";
    public int foodType;
    public int foodLevel;
    public int foodCount;
    public string foodName = "";
    public int likeValue;
    public int likeBaseValue;
    public int likeMaxValue;
    public string orderLines = "";
    public string animateOrder = "";
    public string cookingZodiziLines = "";
    public string animateCookingZodizi = "";
    public int price;
    public int isMultiStory;
    public int isOnlyStory;
    public Story? story;
}

[Serializable]
public class CookingData
{
    public string currentIncome = "";
    public string currentCost = "";
    public string totalIncome = "";
    public string totalCost = "";
    public string zodiziPotInfo = "";
    public List<CookingCupInfo> cupsInfo = [];
}

/// <inheritdoc cref="Visitor"/>
public class VisitorsData
{
    public CustomerInfo visitorInfo = new();
    public int index;
    public int currentGetFoodLevelTotal;
    public ReceiveFoodInfo receiveFoodInfo = new();
}
