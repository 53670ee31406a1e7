using Engine;
using KVX;

namespace Dialog3D;

public abstract partial class AccountCommand
{
    /// <summary>Takes over the player's name and portrait. Fields that the profile lacks stay as they are.</summary>
    [PublicAPI]
    protected static void TakeNameAndHead(JsonTree profile, string headMember)
    {
        if (TextOf(profile, "nickname") is { Length: > 0 } name)
            User.nickname = Function.Emoji.ReplaceEmojiText(name);
        if (TextOf(profile, headMember) is { Length: > 0 } head)
            User.headUrl = head;
    }
}
