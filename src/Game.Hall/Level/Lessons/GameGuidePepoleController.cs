using System.Numerics;
using Engine;
using KVX;
using QVFW;

/// <summary>The other keeper of the cafe, who teaches the board: a figure that says one line at a time.</summary>
public sealed class GameGuidePepoleController : Component
{
    private const string PlayersName = "Name";

    private BubbleTextVertical? bubble;
    private int m_pepoleId;

    public Template BubbleTextpPrefab { get; set; } = null!;

    private SceneObject People => Object.Need("People");

    /// <param name="pepoleId">0 for the man, who speaks to a woman; everybody else has the woman.</param>
    public void InitPepole(int pepoleId)
    {
        m_pepoleId = pepoleId;
        People.Need("Women").ActiveSelf = pepoleId != 0;
        People.Need("Man").ActiveSelf = pepoleId == 0;
    }

    /// <summary>Says a line. Without one, the figure goes.</summary>
    /// <param name="showNext">Marks that a tap leads on.</param>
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
