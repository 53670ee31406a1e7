using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>A line with its speaker's portrait. The bubble grows with the words, first to the side and then down.</summary>
public sealed class ChatDialogItem : GridListViewChildItem
{
    private const float MaxWidth = 600;
    private const float LineHeight = 36;
    private const float LeastHeight = 200;

    private static readonly Vector2 border = new(40);
    private static readonly Vector2 borderOfOneLine = new(40, 34);

    private Image head = null!;
    private Text nick = null!;
    private Text words = null!;

    public void SetData(ChatMsg line)
    {
        head.Picture = Rule.LoadPlayerHead(line.head);
        nick.Text = ServerTexts.Nick(line.Nick);
        words.Text = ChatText.Plain(line.Msg);
        var size = words.Measure();
        bool isWrapped = size.X > MaxWidth;
        size = isWrapped ? new Vector2(MaxWidth, words.Measure(MaxWidth).Y) : new Vector2(MathF.Ceiling(size.X), LineHeight);
        words.Object.Rect!.SetSize(size);

        var bubble = size + (isWrapped ? border : borderOfOneLine);
        words.Object.Parent!.Rect!.SetSize(bubble);
        Object.Rect!.SetHeight(MathF.Max(bubble.Y, LeastHeight));
    }

    protected override void InitForm()
    {
        head = Object.Need<Image>("head");
        nick = Object.Need<Text>("name");
        words = Object.Need<Text>("bubble/message");
    }
}
