namespace Gloabal;

[Serializable]
public class LevelSourceData
{
    public List<LevelSourceInfo> datas = [];
}

/// <summary>A level of the map, as the table describes it.</summary>
[Serializable]
public class LevelSourceInfo
{
    public int map;

    /// <summary>The chapter, and the level's number in it.</summary>
    public int bigLevel;
    public int smallLevel;

    public string smallLevelName = "";
    public string Label1 = ""; // a RequireType, "#", and one or two numbers
    public string Label2 = "";
    public string Label3 = "";

    /// <summary>
    /// How many points each wish takes, one number for each of the label's. A piece gives what the cat or dish behind it is worth.
    /// </summary>
    public string label1Score = "";
    public string label2Score = "";
    public string label3Score = "";

    /// <summary>The count of pieces up to which a wish is shown as easy.</summary>
    public int score1;

    public int step; // moves
    public string starScore = ""; // three, comma-separated

    /// <summary>How often it may be played a day. VIP cards double it.</summary>
    public int challengeLimite;

    public int userPower; // what a game costs

    /// <summary>Not in use.</summary>
    public string unlockBox = "";

    public string gameVisitor = ""; // the guest who orders

    /// <summary>The guest whom the player wins as a regular; "0" for none.</summary>
    public string unlockVisitor = "";

    /// <summary>
    /// What a win brings, as kind,id,count,chance joined by "#": "1,1023,2,50" comes with half of all wins. The others are for three stars.
    /// </summary>
    public string rewards = "";
    public string Star3Rewards = "";
}
