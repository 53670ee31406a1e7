namespace ClientDefine;

/// <summary>What the hall's drinks are made of. Zodizi is coffee.</summary>
public enum ZodiziMaterialType
{
    Zodizi = 1,
    Water = 2,
    Milk = 3,
    IceCream = 4,
    IceCube = 5,
    MilkFoam = 6,
    Chocolate = 7,
    Tea = 8,
    Cheese = 9,
}

public enum StoryType
{
    Normal = 0,
    Branch = 1,
}

public enum RoleType
{
    Story = 0,
    Passerby = 1,
}

/// <summary>How the player learns of a story. Normal ones are told by a guest.</summary>
public enum StoryShowPosition
{
    Normal = 0,
    Message = 1,
    Discovery = 2,
}

/// <summary>How a level day ended.</summary>
public enum GameState
{
    New = -99,
    Failure = -1,
    SpecialFailure = -2,
    Normal = 0,
    Success = 1,
}

public enum RoleChangeStatus
{
    NeverComing = 0,
    Normal = 1,
    NoStoryPasserby = 2,
    OnlyStoryComing = 3,
}

public enum ShopAssistantWordType
{
    Tip = 1,
    Chat = 2,
    Condition = 3,
}
