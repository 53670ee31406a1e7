/*
 * Gives each enum member an explicit number, so that reordering the names changes no value.
 */
namespace ClientDefine;

public enum UserType
{
    normal = 0,
    month = 1,
    life = 2,
}

public enum FriendType
{
    Stranger = 0,
    Good = 1,
    Black = 2,
    Apply = 3,
}

public enum FriendMessageType
{
    None = 0,
    Help = 1,
    Helped = 2,
    AddFriend = 3,
    GivePower = 4,
}

/// <summary>
/// Starts at 1, so a field left at its default of 0 matches neither name.
/// </summary>
public enum EmailType
{
    Reward = 1,
    Notice = 2,
}

/// <summary>How a save relates to the current save structure.</summary>
public enum ProfileStructureVersionType
{
    New = 0,
    Old = 1,
    Normal = 2,
}
