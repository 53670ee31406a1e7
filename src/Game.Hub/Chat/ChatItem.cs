using Dialog3D;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>A line in the hub: the speaker's name in a lively colour, and the words.</summary>
public sealed class ChatItem : GridListViewChildItem
{
    private const float Border = 10;
    private const float LeastHeight = 60;

    /// <summary>
    /// How many letters of a name and a message have room in the line. All that neighbours say does, as the last words are often the point
    /// of it. The chat itself shows also longer ones.
    /// </summary>
    internal const int MostLetters = 40;

    internal const int LongestNick = 8;

    private const float LetterWidth = 30;

    private static readonly string[] colors = ["#28edff", "#ffea00", "#ff8941", "#14e723", "#28edff"];

    private Text words = null!;

    /// <summary>How wide the line's words are in their full size.</summary>
    public static float WidthOf(ChatMsg line)
    {
        var (nick, said) = Shorten(line);
        return (nick.Length + 1 + said.Length) * LetterWidth;
    }

    public void SetData(ChatMsg line)
    {
        string color = colors[World.Random.Next(colors.Length)];
        var (nick, said) = Shorten(line);
        words.Text = $"<color={color}>{ChatText.InRichText(nick)}</color>：{ChatText.InRichText(said)}";
        Object.Rect!.SetHeight(MathF.Max(words.PreferredHeight + Border, LeastHeight));
    }

    private static (string Nick, string Said) Shorten(ChatMsg line)
    {
        string nick = ServerTexts.OneLine(line.Nick, LongestNick);
        return (nick, ServerTexts.OneLine(line.Msg, MostLetters - nick.Length));
    }

    protected override void InitForm() => words = Object.Need<Text>("message");
}
