/*
 * Leads the player through the steps at the counter. `BeginCookingGuide` sets up the steps, and
 * `ShowCookingGuide` says one line per call, fetching a step's objects and lines only when the
 * former lines are used up. A tap accepted by `TapWhileCounterIsTaught` goes to
 * `UpdateCookingGuideStep`, which shows the next line, moves to the next step or ends the lesson.
 * Helper, lines, mask and tap timer are shared with the lesson at the board, so that one is ended
 * first.
 */
using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using static GameScene.CookingToolEnum;

// The lesson at the counter: the visitor speaks, and marks show what to use.
public sealed partial class GuideController
{
    /// <summary>
    /// Multiplied by `Time`: with 1000, taps are ignored for 3000 ms.
    /// </summary>
    private const int BlockedUnits = 3;
    private const float FirstWords = 2, MoneyMark = 1, PotMarkSinks = 0.7f, MarkZ = -6, Keep = -1;

    private bool isSameObject;
    private SceneObject? endObject;
    private SceneObject? guideArrow;
    private SceneObject? guideCircle;
    private SceneObject? guideRect;

    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>The template of the arrow from a tool to its target.</summary>
    public Template guideArrowPrefab { get; set; } = null!;

    public Template guideCirclePrefab { get; set; } = null!;

    public Template guideRectPrefab { get; set; } = null!;

    /// <summary>The tool that a lesson waits for, as a number of <see cref="CookingToolEnum"/>, or 0.</summary>
    public int GetCookingGuideStep(GuideEnum guide) =>
        guide == guideType && guideHelper is { } steps && steps.GetGuideInfo(steps.GetGuideStep()) is CookingToolEnum tool ? (int)tool : 0;

    /// <summary>Says the next line, goes on to the next step, or ends the lesson.</summary>
    public void UpdateCookingGuideStep()
    {
        if (guideHelper == null)
            return;

        // A step with two lines takes two calls: the first finds one line left and stays in the
        // step, the second finds none and moves on.
        if (!HasLines)
            guideHelper.UpdateGuideStep();

        if (IsGuideEnd())
        {
            CookingGuideEnd();
            return;
        }

        Run(ShowCookingGuideAsync(true, 0));
        BlockTaps();
    }

    public IEnumerator ShowCookingGuideAsync(bool show, float time) => Later(time, () => ShowCookingGuide(show));

    public void ShowCookingGuide(bool show)
    {
        // Lines still waiting belong to the present step, and fetching now would replace them.
        if (show && !HasLines && !CookingGuideOver && guideHelper != null)
        {
            guideHelper.GetCookingGuideShow(out startObject, out endObject, out guideLines);
            isSameObject = startObject == endObject;
        }

        if (show && (HasLines || !CookingGuideOver))
            ShowCookingGuide();
        else
            ShowCookingGuideImage(false);
    }

    /// <summary>Lets the visitor say the next line. With the last line, marks show what to do.</summary>
    public void ShowCookingGuide()
    {
        ShowCookingGuideImage(false);
        if (!HasLines)
            return;

        string line = TakeLine();
        bool isMoney = GetCookingGuideStep(GuideEnum.Cooking) == (int)MoneyTip;
        // Judged after the line was taken. With an arrow, two lines give true and then false, so
        // the mask's collider goes off with the last one; a single object keeps it on, except at
        // the money step.
        bool leadsOn = isSameObject ? !isMoney : HasLines;
        if (line != guideLine)
            Visitors.ShowGuideTextBubble(line, Keep, 0, showNext: leadsOn, textAnimate: true);
        // A single object asks for its mark with every line, but `ShowCookingGuideImage` draws it
        // only once no line is left.
        if (isSameObject || !HasLines)
            Run(ShowCookingGuideImageAsync(true, isSameObject && isMoney ? MoneyMark : 0));

        SetMaskColliderEnable(leadsOn);
        guideLine = line;
    }

    public IEnumerator ShowCookingGuideImageAsync(bool show, float delayTime)
    {
        if (delayTime > 0)
            yield return Wait.Seconds(delayTime);

        ShowCookingGuideImage(show);
    }

    public void ShowCookingGuideImage(bool show)
    {
        // The old marks go first, so at most one is present however often this is called.
        Remove(ref guideArrow);
        Remove(ref guideCircle);
        Remove(ref guideRect);
        if (!show || startObject.Alive() is not { } start || endObject.Alive() is not { } end || guideLines is not { Count: 0 })
            return;

        var tool = (CookingToolEnum)GetCookingGuideStep(GuideEnum.Cooking);
        if (!isSameObject)
            guideArrow = ShowWay(start, end);
        else if (tool == PapaerCupArea)
            guideRect = Mark(guideRectPrefab, start, 0);
        else
            guideCircle = Mark(guideCirclePrefab, start, tool == ZodiziPot ? PotMarkSinks : 0);
    }

    /// <summary>Ends the lesson, and with it the visitor with whom it was learned.</summary>
    public void CookingGuideEnd()
    {
        CookingGuideOver = true;
        ShowCookingGuideImage(false);
        Run(Visitors.ShowNextCookVisitor(0.1f));
        RemoveTapTimer();
    }

    private void BeginCookingGuide(List<CookingGuideStep>? steps)
    {
        EndGameGuide();
        SetMaskColliderEnable(false);
        guideHelper = new CookingGuideHelper(Level.GetLevel(), steps);

        // An order without cups gives no steps: there is no lesson then.
        CookingGuideOver = IsGuideEnd();
        if (CookingGuideOver)
            return;

        // With `Time` at 1000 the first line comes after 2 s and taps count after 3 s, which
        // leaves about a second for reading.
        Run(ShowCookingGuideAsync(true, FirstWords));
        BlockTaps();
    }

    private void BlockTaps()
    {
        isCanTap = false;
        TapTimerId = TimerManager.AddTimer(BlockedUnits * Time, 0, NextStepTimer);
    }

    private void TapWhileCounterIsTaught(Vector2 screenPosition)
    {
        // A tap can't pass the money step, and one on the formula button doesn't count for the
        // lesson.
        if (!isCanTap || GetCookingGuideStep(GuideEnum.Cooking) == (int)MoneyTip
            || GameUtility.IsClicked(new Vector3(screenPosition, 0), CookingController.Instance.FormulaButton))
            return;

        UpdateCookingGuideStep();
    }

    private SceneObject Mark(Template template, SceneObject at, float sinks)
    {
        var mark = template.Make(Object);
        var point = (at.Find("guidePoint") ?? at).Position;
        // For the pot, a point at height 2 puts the mark at 1.3; z is fixed, whatever the object's
        // depth.
        mark.Position = new Vector3(point.X, point.Y - sinks, MarkZ);
        return mark;
    }

    private SceneObject ShowWay(SceneObject start, SceneObject end)
    {
        var mark = guideArrowPrefab.Make(Pointers);
        mark.Get<hand>()!.dragSprite(PointOf(start), PointOf(end));
        return mark;

        static Vector3 PointOf(SceneObject of) => (of.Find("guidePoint") ?? of).Position;
    }
}
