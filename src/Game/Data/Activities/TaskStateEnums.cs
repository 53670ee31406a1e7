namespace Dialog3D;

/// <summary>The list that a task belongs to.</summary>
public enum TaskStyle
{
    Shop = 0,
    Daily = 1,
    Open7Day = 2,
    TotalConsume = 3,
}

public enum TaskState
{
    None = 0,
    Completed = 1,
    Received = 2,
}

/// <summary>What a task gives beside goods.</summary>
public enum TaskExtraRewardType
{
    Power = 0,
    GoldCoin = 1,
    Heart = 2,
    ShopProfit = 3,
    Random = 4,
}
