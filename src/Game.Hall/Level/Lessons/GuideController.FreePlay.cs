using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// What the teacher says while the player may already play. A move doesn't have to wait until all has been said: the teacher goes on beside
// the play, and leaves when the player had time to read.
public sealed partial class GuideController
{
    private readonly Queue<string> asides = [];
    private Routine? reading;
    private double saidAt;

    // Whether something was composed in this step of free play.
    private bool hasComposed;

    private static MakeZodiziController Machine => MakeZodiziController.Instance;

    /// <summary>
    /// Whether the board waits for nothing but the teacher, who still speaks in a step of free play. A move or a tap on the machine ends
    /// that. The last words of a lesson are answered by a tap anywhere, which is no move.
    /// </summary>
    internal bool GivesWayToPlay => HasLines && IsFreePlay && !IsLastStep() && Machine.IsZodiziReady() && !HexGrid.Instance.IsBusy;

    /// <summary>Whether the player is left alone with the board: no lesson runs, or its teacher has said all for now and gone.</summary>
    internal bool IsPlayFree => GameGuideOver || (IsFreePlay && !HasLines && teacher.Alive() == null);

    private bool IsFreePlay => !GameGuideOver && GetCurrentOperate4Game() == LessonTask.FreePlay;

    /// <summary>Sends the teacher of a step of free play away, even if there was more to say.</summary>
    internal void EndSpeech()
    {
        if (!IsFreePlay || IsLastStep())
            return;

        guideLines?.Clear();
        RemoveTeacher();
    }

    /// <summary>
    /// Helps who has made a move of free play that composed nothing, where the lesson has words for that. After the first composition the
    /// teacher goes on.
    /// </summary>
    internal void AnswerMove(bool isComposition)
    {
        if (!IsFreePlay || hasComposed || Row is not { again.Length: > 0 } row)
            return;

        hasComposed = isComposition;
        if (isComposition)
        {
            if (reading != null)
                SayAside();

            return;
        }

        if (teacher.Alive() == null && World.Find("GameCanvas2") is { } canvas)
            BringTeacher(canvas);

        reading?.Stop();
        if (teacher.Alive() is not { } speaker)
            return;

        Say(speaker, row.again, isTyped: false, leadsOn: false);
        reading = Run(SayAsideAfter(BubbleTextVertical.GetReadTime(row.again)));
    }

    private static bool IsPlay(Vector2 screenPosition) => HexGrid.Instance.IsMove(screenPosition)
        || (Machine.CanServe && GameUtility.IsClicked(new Vector3(screenPosition, 0), Machine.Object));

    /// <summary>Opens the board. The present line stays until it could be read, and the others follow it.</summary>
    private void SpeakBesidePlay(GameGuidePepoleController speaker)
    {
        speaker.ShowAll();
        guideLines!.ForEach(asides.Enqueue);
        guideLines.Clear();
        double read = World.Time.Now - saidAt;
        reading = Run(SayAsideAfter(BubbleTextVertical.GetReadTime(guideLine) - read));
    }

    private bool IsAwaitingComposition => !hasComposed && Row is { again.Length: > 0 };

    /// <summary>Whether the line says how to compose, and the next one speaks of what comes after it. Then no tap passes it over.</summary>
    internal bool HoldsLine => IsFreePlay && IsAwaitingComposition && (asides.Any(IsSpoken) || guideLines?.Exists(IsSpoken) == true);

    /// <summary>Says in other words how to compose. Whoever taps beside the moves may not have understood it.</summary>
    private void SayAgain(GameGuidePepoleController speaker)
    {
        if (Row is { } row && guideLine != row.again)
            Say(speaker, row.again, isTyped: false, leadsOn: false);
    }

    private static bool IsSpoken(string line) => line.Length > 0;

    /// <param name="seconds">The time for reading. Nobody reads below a popup, so that time doesn't count.</param>
    private IEnumerator SayAsideAfter(double seconds)
    {
        do
        {
            yield return null;
            if (!GestrueController.Instance.IsExistDialogPopup())
                seconds -= World.Time.Delta;
        }
        while (seconds > 0 || IsAwaitingComposition);

        SayAside();
    }

    private void SayAside()
    {
        reading?.Stop();
        if (teacher.Alive() is not { } speaker || !asides.TryDequeue(out string? line) || line.Length == 0)
        {
            RemoveTeacher();
            return;
        }

        // A line that is being typed would close the board again.
        Say(speaker, line, isTyped: false, leadsOn: false);
        reading = Run(SayAsideAfter(BubbleTextVertical.GetReadTime(line)));
    }

    private void ForgetAsides()
    {
        asides.Clear();
        reading?.Stop();
        reading = null;
    }
}
