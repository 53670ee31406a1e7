using System.Numerics;
using Engine;
using LevelScene;
using QVFW;

/// <summary>
/// The board's tutorial. In the first five levels it darkens all but the next move and shows that with a hand; where an obstacle first
/// appears, it lifts that out of the dark and explains it. The board decides when, and which touches count.
/// </summary>
public sealed class Match3Guide : Component
{
    private const string ItemPanel = "m6";
    private const string Ice = "*";
    private const string Honey = "M";
    private const float DesignedBoardX = -4.47f;

    /// <summary>A text fades in and begins to be typed in this time.</summary>
    private const float UnreadTime = 1.2f;

    private static readonly string[] foodBoxes = ["121", "122", "123", "124", "125", "126"];

    private readonly List<SceneObject> uporderList = [];
    private SceneObject handtrans = null!;
    private handsp m_handsp = null!;
    private double openedAt;

    /// <summary>Seconds in which a text and its shade appear.</summary>
    public float fadeDut { get; set; } = 0.3f;

    /// <summary>The hand that shows where to tap or drag.</summary>
    public string prefabsPath { get; set; } = "animation/clicksp/clicksp";

    /// <summary>Half the way of the hand's drag, in cells.</summary>
    public float moveOffset { get; set; } = 0.5f;

    /// <summary>By how much things rise in the order of drawing to stand before the shade.</summary>
    public int orderOffset { get; set; } = 150;

    /// <summary>Seconds from the end of <see cref="fadeDut"/> until the text is typed.</summary>
    public float textDelay { get; set; } = 0.3f;

    public int ActiveCount => Object.Children.Count(child => child.ActiveSelf);

    /// <summary>A text has only just come up. Whoever taps now means the board, and would close it unread.</summary>
    public bool IsUnread => ActiveCount > 0 && World.Time.Now - openedAt < UnreadTime;

    private Match3 match3 => Object.GetAbove<Match3>()!;

    public void PlayLevelGuide(int level, int step)
    {
        CloseGuide();
        if (Lesson.Of(level, step) is not { } lesson)
            return;

        var panel = Object.Need($"m{level}_{step}");
        var shade = panel.Need<LessonShade>("SpriteShape");
        if (lesson.From == null)
        {
            PointAtTags(panel, shade);
        }
        else
        {
            shade.CutOut(
                lesson.CellsOn(match3).Select(cell => new Vector2(cell.X, cell.Y) * match3.cellSpacing), new Vector2(match3.cellSpacing));
        }

        Open(panel, shade, lesson.Darkness, $"level{level}-{step}").Then(() => ShowHand(lesson));
    }

    /// <param name="type">The code of an obstacle, "*" for ice or "M" for honey.</param>
    public void MultipleItemGuide(string type)
    {
        QVFW.Log.Warn($"覆面 类型：{type}");
        CloseGuide();
        var panel = Object.Need(ItemPanel);
        Open(panel, panel.Need<LessonShade>("New Sprite"), 0.8f, type);
        Array.ForEach(foodBoxes.Contains(type) ? foodBoxes : [type], MultipleItemGuideItem);
    }

    /// <summary>Lifts all cells of one type out of the dark.</summary>
    public void MultipleItemGuideItem(string type)
    {
        Object.Need(ItemPanel).ActiveSelf = true;
        int code = Cell.Number(type);
        for (int x = 0; x < match3.maxX; x++)
        {
            for (int y = 0; y < match3.maxY; y++)
            {
                var cell = match3.cell[x, y];
                var cover = type == Ice && cell.ice > 0 ? match3.cellobj[x, y]
                    : type == Honey && cell.honey > 0 ? match3.cellobj2[x, y]
                    : null;
                bool isShaver = code == MatchBoard.Codes.IceShaver && MatchBoard.Codes.IsShaver(cell.type);
                if (cover == null && !isShaver && (code < 1 || cell.type != code))
                    continue;

                Raise(cover);
                Raise(PieceOf(cell));
            }
        }
    }

    public void CloseGuide()
    {
        foreach (var child in Object.Children)
        {
            child.ActiveSelf = false;
            child.GetBelow<LessonShade>()?.Object.StopTweens();
        }

        uporderList.ForEach(DownChild);
        uporderList.Clear();
    }

    public void UpChild(SceneObject shown) => shown.GetAllBelow<Visual>().ForEach(visual => visual.Order += orderOffset);

    public void DownChild(SceneObject shown) =>
        shown.GetAllBelow<Visual>().ForEach(visual => visual.Order -= visual.Order >= orderOffset ? orderOffset : 0);

    protected override void Created()
    {
        handtrans = Object.Need("hand");
        var widget = World.Templates.Make(prefabsPath, handtrans);
        widget.Name = "clicksp";
        widget.LocalPosition = new Vector3(0.15f, -2.3f, 0);
        m_handsp = widget.Get<handsp>()!;
        CloseGuide();
    }

    /// <summary>The bubbles stay in the middle of the screen, wherever the board stands.</summary>
    protected override void Started()
    {
        foreach (var panel in Object.Children)
            panel.Find("textbg")?.LocalPosition += Vector3.UnitX * (DesignedBoardX - match3.Object.LocalPosition.X);
    }

    /// <summary>Fades a panel in, and then types its text.</summary>
    private Tween Open(SceneObject panel, LessonShade shade, float darkness, string textKey)
    {
        panel.ActiveSelf = true;
        openedAt = World.Time.Now;

        var words = panel.Need<GuideTextMesh>("textbg/New Text");
        words.ClearText();
        panel.Need("textbg").ScaleTo(1, fadeDut).From(0.6f).Ease(Ease.OutBack);

        string text = Facade.GetInstance().InstanceProxy<Match3GuideDataProxy>().GetDesByType(textKey);
        shade.Tint = shade.Tint.WithAlpha(0);
        return shade.FadeTo(darkness, fadeDut).Then(() => words.ShowTextAsync(text, showArrow: false, textDelay));
    }

    private void PointAtTags(SceneObject panel, LessonShade shade)
    {
        var tags = match3.requre1.requre.Children.Where(tag => tag.ActiveSelf && tag.Find("num") != null)
            .Select(tag => panel.ToLocal(tag.Position)).ToList();
        shade.CutOut(tags.Select(tag => new Vector2(tag.X, tag.Y)), new Vector2(1.5f, 1.8f));
        var arrow = panel.Need("New Sprite1");
        arrow.StopTweens();
        arrow.LocalPosition = tags[0] with { Y = tags[0].Y - 2, Z = 0 };
        arrow.MoveYTo(0.5f, 0.5f).Relative().After(fadeDut).Loop(mode: LoopMode.PingPong);
    }

    private void ShowHand(Lesson lesson)
    {
        if (lesson is not { From: { } from, To: { } to })
            return;

        var way = new Vector2(to.X - from.X, to.Y - from.Y) * moveOffset * match3.cellSpacing;
        handtrans.ActiveSelf = true;
        handtrans.LocalPosition = new Vector3((new Vector2(from.X + 1, from.Y + 1) * match3.cellSpacing) + way, 0);

        SceneObject?[] pieces = [PieceOf(match3.cell[from.X, from.Y]), PieceOf(match3.cell[to.X, to.Y])];
        if (way.X != 0)
            m_handsp.dragXSprite(way.X, pieces);
        else if (way.Y != 0)
            m_handsp.dragYSprite(-way.Y, pieces);
        else
            m_handsp.doubleClick();
    }

    private SceneObject? PieceOf(MatchBoard.Celldata cell) => match3.Object.Find($"{cell.kid}");

    private void Raise(SceneObject? shown)
    {
        // A large obstacle is one object in several cells.
        if (shown == null || uporderList.Contains(shown))
            return;

        UpChild(shown);
        uporderList.Add(shown);
    }
}
