using System.Text.RegularExpressions;
using Dialog3D;

namespace Davo3VScene;

/// <summary>Somebody else's words as the chats show them: plain, in one paragraph and not without end.</summary>
public static partial class ChatText
{
    private const int MostLetters = 200;

    public static string Plain(string? text) => ServerTexts.OneLine(text, MostLetters);

    /// <summary>For a text with tags of our own. An empty tag after each bracket keeps it from beginning another one.</summary>
    public static string InRichText(string? text) => Plain(text).Replace("<", "<<b>");

    /// <summary>A notice may colour the names in it.</summary>
    public static string Notice(string? text) => ForeignTag().Replace(Plain(text), "<<b>");

    [GeneratedRegex("<(?!color=#[0-9a-fA-F]{6}>|/color>)")]
    private static partial Regex ForeignTag();
}
