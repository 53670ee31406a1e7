using System.Numerics;
using Engine;
using QVFW;

/// <summary>The keeper whom the player hasn't chosen, who teaches the board. The figure says one line at a time.</summary>
public sealed class GameGuidePepoleController : Component
{
    private const string PlayersName = "Name";

    private BubbleTextVertical? bubble;
    private int m_pepoleId;

    public Template BubbleTextpPrefab { get; set; } = null!;

    private SceneObject People => Object.Need("People");

    /// <param name="pepoleId">0 for the man, who teaches female players; any other value for the woman.</param>
    public void InitPepole(int pepoleId)
    {
        m_pepoleId = pepoleId;
        People.Need("Women").ActiveSelf = pepoleId != 0;
        People.Need("Man").ActiveSelf = pepoleId == 0;
    }

    /// <summary>Says a line. With an empty text the figure leaves.</summary>
    /// <param name="showNext">Whether to show the mark that a tap brings the next line.</param>
    public void SetText(string? textString, bool textAnimate, bool showNext)
    {
        if (string.IsNullOrEmpty(textString))
        {
            Object.GetOrAdd<AutoDestroy>().DestroyGameObject(0);
            return;
        }

        DestoryBubble();
        bubble = LoadBubble();
        string player = ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS[m_pepoleId != 0 ? "C02" : "C01"];
        bubble.SetText(Common.ReplaceString(textString, PlayersName, player), textAnimate, showNext);
    }

    public BubbleTextVertical LoadBubble()
    {
        var made = BubbleTextpPrefab.Make(People);
        made.Rect!.Offset = new Vector2(0, 20);
        made.LocalScale = Vector3.One;
        return made.Get<BubbleTextVertical>()!;
    }

    public void DestoryBubble()
    {
        bubble.Alive()?.Object.StopTweens();
        bubble.Alive()?.Object.DestroyNow();
        bubble = null;
    }

    public bool IsShowAll() => bubble.Alive()?.IsShowAll() ?? true;

    public void ShowAll() => bubble.Alive()?.ShowAll();
}
