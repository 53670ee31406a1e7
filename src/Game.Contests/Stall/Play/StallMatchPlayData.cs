namespace StallMatchScene;

/// <summary>A running duel.</summary>
public class StallMatchPlayData
{
    public StallPlayerInfo playerInfo = new(); // the rival
    public StallPlayerInfo userInfo = new(); // the same as in the tower's list; holds the live score and the gold taken from the rival
    public UsePlan userPlan = new();
    public long userGetGold; // by the last change
    public long playerCurrentGold; // left to the rival
    public bool hadMoved; // the power has been charged

    public bool IsAhead => userInfo.score > playerInfo.score;
}
