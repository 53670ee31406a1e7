/*
 * Numbers the kinds of line a role can say, its characters and its emotions; RoleCharacterType
 * starts at 0, the other two at 1.
 */
namespace ClientDefine;

[PublicAPI]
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

[PublicAPI]
public enum RoleCharacterType
{
    Brave = 0,
    Like = 1,
    Ignore = 2,
    NotLike = 3,
}

[PublicAPI]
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
