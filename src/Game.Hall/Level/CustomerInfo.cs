namespace GameScene;

/// <summary>A visitor who is served at the counter.</summary>
[Serializable]
public class CookVisitorInfo
{
    public CustomerInfo visitorInfo = new();
    public VisitorStateEnum gameState;
    public ReceiveFoodInfo? receiveFoodInfo = new();

    /// <summary>The counter and the register as this visitor finds them or, once served, has left them.</summary>
    public CookingData cookingData = new();

    /// <summary>
    /// What the visitor has paid, with what cats or the shop's popularity add to the price. 0 until the drinks are judged, and so is the
    /// tip.
    /// </summary>
    public int getPrice;
    public int getTip;

    /// <summary>
    /// How much they like the shop after this visit. Until the drinks are judged it is <see cref="CustomerInfo.likeValue"/>.
    /// </summary>
    public int like;
}

/// <summary>A visitor of the hall's level, with their order and how much they like the shop.</summary>
[Serializable]
public class CustomerInfo
{
    public string customerId = ""; // a role

    /// <summary>A <see cref="ClientDefine.RoleType"/>: 0 may bring a story, 1 is a passer-by.</summary>
    public int customerType;

    /// <summary>The name on the order. Deliveries show it.</summary>
    public string custormerName = "";
    public string customerId1 = ""; // who ordered a takeout

    /// <summary>The number of the visitor's order, which is also their place in the day, from 1 on.</summary>
    public int visitOrder;

    /// <summary>
    /// What the ordered kind of drink is made of, a digit for each part, see <see cref="MaterialEnum"/>: "112" is coffee twice and water.
    /// "" when nothing is ordered.
    /// </summary>
    public string food = "";

    /// <summary>Always 0.</summary>
    public int foodType;

    /// <summary>The size of the order in the day's plan, by which the number and sizes of the cups were drawn.</summary>
    public int foodLevel;

    /// <summary>How many cups are ordered.</summary>
    public int foodCount;
    public string foodName = "";

    /// <summary>How much they liked the shop before this visit; 0 for a new visitor.</summary>
    public int likeValue;

    /// <summary>Always 0.</summary>
    public int likeBaseValue;

    /// <summary>The most that this visitor can like the shop.</summary>
    public int likeMaxValue;

    /// <summary>What they say when they order. The face that goes with it follows in the next field.</summary>
    public string orderLines = "";
    public string animateOrder = "";

    /// <summary>What they say after that, before the drink is made: how they would like it. "" for nothing.</summary>
    public string cookingZodiziLines = "";
    public string animateCookingZodizi = "";

    /// <summary>The price of the whole order, before cats add to it.</summary>
    public int price;

    /// <summary>1 when several visitors take part in the story, and all of them come today.</summary>
    public int isMultiStory;

    /// <summary>1 when the visitor orders nothing and only tells the story.</summary>
    public int isOnlyStory;
    public Story? story;
}

/// <summary>
/// The counter while a visitor is served. Amounts of money are decimal numbers as text, "" where nothing has been counted yet.
/// </summary>
[Serializable]
public class CookingData
{
    /// <summary>Income and cost of this visitor, and below them those of the whole day so far.</summary>
    public string currentIncome = "";
    public string currentCost = "";
    public string totalIncome = "";
    public string totalCost = "";

    /// <summary>Not read, as the pot never runs dry.</summary>
    public string zodiziPotInfo = "";
    public List<CookingCupInfo> cupsInfo = [];
}
