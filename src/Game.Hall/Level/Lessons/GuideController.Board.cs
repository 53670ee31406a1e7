using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;

// The lesson at the board. The other keeper is the teacher. In each step they say some lines, and taps lead from one to the next. Then a
// hand points at the place to tap, and the step waits until the player has done that.
public sealed partial class GuideController
{
    private const float TeacherX = -450, TeacherSinks = 30, TeacherSinksOnTallScreens = 110;

    /// <summary>The hand leaves so much room around the middle of what it points to, or it would hide the material.</summary>
    private const float RadiusOfMaterial = 44;

    private GameGuidePepoleController? teacher;
    private SceneObject? guideHand;
    private long tickOfLeave = -1;

    public Template gameGuidePepolePrefab { get; set; } = null!;

    public Template guideHandPrefab { get; set; } = null!;

    private GameGuideStepInfo? Row =>
        guideHelper is { } steps && !steps.IsGuideEnd() ? steps.GetGuideInfo(steps.GetGuideStep()) as GameGuideStepInfo : null;

    private static bool EndsWithVisitor => Level.GetGameType() is not (GameTypeEnum.UnlockZodiziLevel or GameTypeEnum.GameAdvancedLevel);

    private void BeginGameGuide(object? guideInfo)
    {
        SetMaskColliderEnable(true);
        guideHelper = new GameGuideHelper(Level.GetLevel(), guideInfo);
        GameGuideOver = false;

        // A drink's lesson needs the help button, which is offered only after the level was lost once.
        bool isAhead = Level.GetGameType() == GameTypeEnum.UnlockZodiziLevel && !IsUnlockZodiziGuideLevel();
        if (isAhead || IsGuideEnd())
            EndGameGuide();
        else
            Run(ShowGameGuideAsync(true, 0));
    }

    public IEnumerator ShowGameGuideAsync(bool show, float time)
    {
        yield return Wait.Seconds(time);
        if (teacher.Alive() == null && World.Find("GameCanvas2") is { } canvas)
            BringTeacher(canvas);

        ShowGameGuide(show);
    }

    private void BringTeacher(SceneObject canvas)
    {
        var made = gameGuidePepolePrefab.Make(canvas);
        float sinks = ResolutionManager.IsScrrenNotch() ? TeacherSinksOnTallScreens : TeacherSinks;
        made.Rect!.Offset = new Vector2(TeacherX, (World.Find("GameCanvas/BottomBar")?.Rect!.Offset.Y ?? 0) - sinks);
        teacher = made.Get<GameGuidePepoleController>()!;
        teacher.InitPepole(ResourceManager.Instance.UserData?.sex ?? 0);
        ShowItems(false);
    }

    /// <summary>Shows or hides the bar of items, which lies where the teacher stands.</summary>
    private void ShowItems(bool isShown)
    {
        if (World.Find("GameCanvas/BottomBar")?.GetOrAdd<Group>() is not { } bar)
            return;

        bar.Alpha = isShown ? 1 : 0;
        bar.CatchesPointer = isShown;
    }

    public void ShowGameGuide(bool show)
    {
        if (show && !HasLines && !GameGuideOver)
        {
            hasComposed = false;
            guideHelper?.GetGameGuideShow(out startObject, out guideLines);
        }

        if (show && (HasLines || !GameGuideOver))
            ShowGameGuide();
        else
            ShowGameGuideImage(false);
    }

    /// <summary>Says the next line. After the last line of a step, a hand shows what to do.</summary>
    public void ShowGameGuide()
    {
        ShowGameGuideImage(false);
        ForgetAsides();
        if (!HasLines)
        {
            RemoveTeacher();
            return;
        }

        string line = TakeLine();
        if (teacher.Alive() is not { } speaker)
            return;

        bool waits = !HasLines && !IsLastStep();
        Say(speaker, line, isTyped: true, leadsOn: !waits && !HoldsLine);
        if (!waits)
            return;

        Run(ShowGameGuideImageAsync(true, BubbleTextVertical.GetShowTime(guideLine)));
        if (GetCurrentOperate4Game() == LessonTask.FreePlay)
            RemoveTeacher();
    }

    private void Say(GameGuidePepoleController speaker, string line, bool isTyped, bool leadsOn)
    {
        guideLine = line;
        saidAt = World.Time.Now;
        speaker.SetText(line, isTyped, leadsOn);
    }

    private void RemoveTeacher()
    {
        ForgetAsides();
        if (teacher != null)
            ShowItems(true);

        teacher.Alive()?.Object.DestroyNow();
        teacher = null;
    }

    public IEnumerator ShowGameGuideImageAsync(bool show, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        if (guideHand.Alive() == null)
            ShowGameGuideImage(show);
    }

    public void ShowGameGuideImage(bool show)
    {
        if (!show)
            Remove(ref guideHand);
        else if (startObject.Alive() != null && guideLines is { Count: 0 } && Row is { } row)
            Run(ShowHand(row.needOprate, 0));
    }

    /// <param name="click">The action that the hand shows, a <see cref="LessonTask"/>.</param>
    public IEnumerator ShowHand(int click, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        Remove(ref guideHand);
        if (startObject.Alive() is not { } target)
            yield break;

        guideHand = guideHandPrefab.Make(Pointers);
        guideHand.LocalPosition = OnPointers(target);
        if (click is LessonTask.Tap or LessonTask.DoubleTap or LessonTask.PressHelp)
        {
            guideHand.Get<hand>()!.click();
            guideHand.Get<hand>()!.StandBeside(RadiusOfMaterial);
        }
    }

    // Things in the world and things on a canvas are seen by different cameras, so the position is converted.
    private Vector3 OnPointers(SceneObject target)
    {
        var seenBy = target.GetAbove<Canvas>()?.Camera.Alive() ?? VantorFunction.MainCamera;
        var canvas = Pointers!.Get<Canvas>()!.Camera.Alive() ?? World.DrawOrder.Overlay;
        return new Vector3(canvas.PointOn(Pointers, seenBy.WorldToScreen(target.Position).AsVector2()), 0);
    }

    private void TapWhileBoardIsTaught(Vector2 screenPosition)
    {
        if (teacher.Alive() is not { } speaker)
            return;

        // The teacher may speak of the material that was just selected. A second tap on it must not put it down unheard.
        if (GivesWayToPlay && IsPlay(screenPosition) && !HexGrid.Instance.IsSelected(screenPosition))
            SpeakBesidePlay(speaker);
        else if (reading != null)
        {
            if (!IsPlay(screenPosition) && !HoldsLine)
                SayAside();
        }
        else if (!speaker.IsShowAll())
        {
            speaker.ShowAll();
            Run(ShowGameGuideImageAsync(true, 0));
        }
        else if (HoldsLine)
            SayAgain(speaker);
        else if (guideLines is [""] && IsFreePlay)
            EndSpeech();
        else if (IsCanSkipCurrentStep())
        {
            if (SaysLastWords)
                tickOfLeave = World.Time.Ticks;

            UpdateGameGuideStep();
        }
    }

    /// <summary>Says the next line, goes on to the next step, or ends the lesson.</summary>
    public void UpdateGameGuideStep()
    {
        if (guideHelper == null)
            return;

        if (!HasLines)
            guideHelper.UpdateGuideStep();

        if (IsGuideEnd())
            GameGuideEnd();
        else
            Run(ShowGameGuideAsync(true, 0));
    }

    /// <summary>Ends the lesson, and brings the next visitor if the lesson belonged to the present one.</summary>
    public void GameGuideEnd()
    {
        EndGameGuide();
        if (!EndsWithVisitor)
            return;

        Visitors.UpdateGameVisitor();
        Run(Visitors.ShowNextGameVisitor(0));
    }

    private void EndGameGuide()
    {
        GameGuideOver = true;
        ShowGameGuideImage(false);
        RemoveTeacher();
        guideHelper = null;
        guideLines = null;
        RemoveTapTimer();
    }

    /// <summary>Skips the rest of the lesson for the present visitor. The caller sends the visitor away. Always returns false.</summary>
    public bool SkipCurrentVisitor()
    {
        guideHelper?.SkipCurrentVisitor();
        guideLines = null;

        if (IsGuideEnd())
            EndGameGuide();
        else
            Run(ShowGameGuideAsync(true, 0));

        return false;
    }

    /// <summary>
    /// Whether the end of the lesson brings the next visitor. Then the code that has served the last visitor must not do so too.
    /// </summary>
    internal bool SendsVisitorOn => !GameGuideOver && IsLastStep() && EndsWithVisitor;

    /// <summary>
    /// Whether the teacher takes leave. A tap anywhere answers that, so it is no move, though play may be free already. The board hears of
    /// the tap after the teacher, who is gone by then.
    /// </summary>
    internal bool SaysLastWords => tickOfLeave == World.Time.Ticks || (!GameGuideOver && IsLastStep() && teacher.Alive() != null);

    /// <summary>Whether a tap anywhere leads to the next line. Otherwise the step waits for a certain action.</summary>
    public bool IsCanSkipCurrentStep() => HasLines || IsLastStep();

    /// <summary>Whether the lesson allows an action on a place.</summary>
    public bool IsCanOperate4Game(int index, int operate) => Row is { } row && operate == row.needOprate
        && (index == row.clickPosition || operate is LessonTask.FreePlay or LessonTask.PressHelp);

    /// <summary>The action that the lesson waits for, or 0.</summary>
    public int GetCurrentOperate4Game() => Row?.needOprate ?? 0;

    /// <summary>The place that the last step asked the player to tap, or -1.</summary>
    public int GetLastClickCellIndex() => guideHelper is { } steps && !steps.IsGuideEnd() && steps.GetGuideStep() > 0
        && steps.GetGuideInfo(steps.GetGuideStep() - 1) is GameGuideStepInfo before ? before.clickPosition : -1;

    /// <summary>Whether moves bring new materials. Not on a board that was laid for a step of the lesson.</summary>
    public bool IsCanAddNewCells() => Row is not { mapLevel: > 0, needOprate: not LessonTask.FreePlay };

    public int GetGameMapLevel() => Row?.mapLevel ?? 0;

    public string GetGameZodiziArchiving() => Row?.zodiziArchiving ?? "";
}
