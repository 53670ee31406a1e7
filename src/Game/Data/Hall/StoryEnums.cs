namespace ClientDefine;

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

public enum StoryShowPosition
{
    Normal = 0,
    Message = 1,
    Discovery = 2,
}

public enum RoleCharacterType
{
    Brave = 0,
    Like = 1,
    Ignore = 2,
    NotLike = 3,
}

public enum DialogueWordType
{
    Tip = 1,
    Urge = 2,
    Order = 3,
    Zodizi = 4,
    Leave = 5,
    Low = 6,
    Failure = 7,
    High = 8,
    Failure_Wrong = 9,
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

public enum RoleEmotion
{
    Normal = 1,
    Confused = 2,
    Sad = 3,
    Surprised = 4,
    Angry = 5,
    Happy = 6,
    LikeSex = 7,
}

public enum ShopAssistantWordType
{
    Tip = 1,
    Chat = 2,
    Condition = 3,
}
