namespace LevelScene;

/// <summary>A map with its chapters, as the main screen shows it.</summary>
public class LevelMainData
{
    public int map = 1;
    public string name = "";
    public int newBigLevel = 1; // the screen scrolls to it
    public List<BigLevelInfo> bigLevelList = [];
    public int power;
}

public class BigLevelInfo
{
    /// <summary>The chapter's number on its map.</summary>
    public int bigLevel;

    public BigLevelState state = BigLevelState.Lock;
    public string name = "";
    public bool showRedDot;
    public long shopScore; // needed
    public long shopLevel; // needed
    public bool showNewArrow;

    public bool LacksScore => KVX.Rule.Calculate.GetShopScore() < shopScore;

    public bool LacksLevel => LevelProxies.Player.shopLevel < shopLevel;
}
