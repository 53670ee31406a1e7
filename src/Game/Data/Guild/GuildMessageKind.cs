/*
 * Names the kinds of chat message as constant strings, numbers written as text, so that they can
 * serve as switch labels; only the reported picture is negative.
 */
namespace Dialog3D;

/// <summary>The values of <see cref="GuildChatMsg.tipstype"/>.</summary>
public static class GuildMessageKind
{
    public const string Text = "1";
    public const string PowerHelp = "2";
    public const string RedPacket = "3";
    public const string Application = "4";
    public const string Notice = "5";
    public const string Picture = "6";
    public const string Time = "7";
    public const string ReportedPicture = "-2";
}
