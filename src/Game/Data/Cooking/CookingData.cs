namespace CookingScene;

/// <summary>The data about a cooking run that the hub and the kitchens exchange.</summary>
[Serializable]
public class CookingData
{
    public string cookTimestamp = ""; // set while the hub has a run to settle

    /// <summary>The kitchen.</summary>
    public string sceneName = "";

    /// <summary>The dish.</summary>
    public string foodId = "";
    public GameState gameState;
    public bool win;
    public CookingType type;

    /// <summary>Who has ordered a delivery.</summary>
    public int buyerId;

    /// <summary>The variant of the dish that an order or the cabinet asks for.</summary>
    public int childFoodId;

    /// <summary>What is said about the dish in the end. Until then it is the name of the contest, where there is one.</summary>
    public string comment = "";
    public int score;
    public string finishTimestamp = "";

    /// <summary>The hint that a design contest shows in the kitchen.</summary>
    public string tips = "";
    public int isShit; // 1 for a design made with hardly any work
    public int onShare = -1; // 0 when the design is to be shared
    public string designTheme = "";

    /// <summary>Whether the dish has been judged and is good: the hub has something to book.</summary>
    public bool IsWon() => win && gameState == GameState.Over_Normal;
}
