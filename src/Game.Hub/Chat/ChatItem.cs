using Dialog3D;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>A line in the hub: the speaker's name in a lively colour, and the words.</summary>
public sealed class ChatItem : GridListViewChildItem
{
    private const float Border = 10;
    private const float LeastHeight = 60;

    /// <summary>How many letters of a message have room in the line. The chat itself shows the whole message.</summary>
    private const int MostLetters = 19;

    private static readonly string[] colors = ["#28edff", "#ffea00", "#ff8941", "#14e723", "#28edff"];

    private Text words = null!;

    public void SetData(ChatMsg line)
    {
        string color = colors[World.Random.Next(colors.Length)];
        string nick = ServerTexts.OneLine(line.Nick, 8);
        string said = ServerTexts.OneLine(line.Msg, MostLetters - nick.Length);
        words.Text = $"<color={color}>{ChatText.InRichText(nick)}</color>：{ChatText.InRichText(said)}";
        Object.Rect!.SetHeight(MathF.Max(words.PreferredHeight + Border, LeastHeight));
    }

    protected override void InitForm() => words = Object.Need<Text>("message");
}
