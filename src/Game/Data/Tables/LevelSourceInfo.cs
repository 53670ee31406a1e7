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
    public int bigLevel;
    public int smallLevel;
    public string smallLevelName = "";
    public string Label1 = ""; // a RequireType, "#", and one or two numbers
    public string Label2 = "";
    public string Label3 = "";
    public string label1Score = "";
    public string label2Score = "";
    public string label3Score = "";
    public int score1;
    public int step; // moves
    public string starScore = ""; // three, comma-separated
    public int challengeLimite;
    public int userPower; // what a game costs
    public string unlockBox = "";
    public string gameVisitor = ""; // the guest who orders
    public string unlockVisitor = "";
    public string rewards = "";
    public string Star3Rewards = "";
}
