using System.Text.RegularExpressions;
using Dialog3D;

namespace Davo3VScene;

/// <summary>Turns other players' words into what the chats show: plain text in one paragraph of limited length.</summary>
public static partial class ChatText
{
    private const int MostLetters = 200;

    public static string Plain(string? text) => ServerTexts.OneLine(text, MostLetters);

    /// <summary>
    /// Makes words safe to stand in a text with tags. An empty tag after each "&lt;" keeps it from beginning a tag of its own.
    /// </summary>
    public static string InRichText(string? text) => Plain(text).Replace("<", "<<b>");

    /// <summary>The text of a notice from the system, which may colour names by tags. All other tags are shown as plain text.</summary>
    public static string Notice(string? text) => ForeignTag().Replace(Plain(text), "<<b>");

    [GeneratedRegex("<(?!color=#[0-9a-fA-F]{6}>|/color>)")]
    private static partial Regex ForeignTag();
}
