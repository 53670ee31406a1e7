using Dialog3D;

namespace Davo3VScene;

/// <summary>Somebody else's words as the chats show them: plain, in one paragraph and not without end.</summary>
public static class ChatText
{
    private const int MostLetters = 200;

    public static string Plain(string? text) => ServerTexts.OneLine(text, MostLetters);

    /// <summary>For a text with tags of our own. An empty tag after each bracket keeps it from beginning another one.</summary>
    public static string InRichText(string? text) => Plain(text).Replace("<", "<<b>");
}
