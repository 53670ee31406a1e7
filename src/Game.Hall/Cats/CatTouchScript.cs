using System.Numerics;
using ClientDefine;
using Engine;

namespace Review;

/// <summary>
/// Turns rubbing over a <see cref="catpanel"/> into stroking, combing or bathing. The seconds of rubbing add up. They run down again while
/// the finger rests, is lifted or leaves the cat. The dialog gives the rewards.
/// </summary>
public sealed class CatTouchScript : Component
{
    public const int Hand = 0, Comb = 1, Lotion = 2;

    /// <summary>The seconds after a stroking, combing or bath in which a cat wants no other, unless it asks for one.</summary>
    public const long TOUCH_TIME_INTERVAL = 1800, BRUSH_TIME_INTERVAL = 1800, BATHE_TIME_INTERVAL = 1800;

    private const float DOWN_TIME = 0.1f;
    private const double LongestRest = 1.5;

    private catpanel panel = null!;
    private Store.CatOwnedInfo? cat;
    private int touchStatus;
    private int secondsNeeded;
    private Phase phase;
    private float progress;
    private double lastRub;
    private TouchBegin? begun;
    private TouchOver? over;
    private RefreshProgress? progressed;

    private enum Phase
    {
        Resting,
        Rubbing,

        /// <summary>The seconds of rubbing run down again.</summary>
        Draining,

        /// <summary>The grooming is finished. The next one begins when the finger is lifted.</summary>
        Finished,
    }

    public delegate void TouchBegin();

    public delegate void TouchOver();

    /// <param name="mTime">The seconds of rubbing so far; below 0 when they have run down.</param>
    public delegate void RefreshProgress(float mTime);

    /// <summary>Raised with the reason at every movement over a cat that wants to be left in peace.</summary>
    public event Action<string>? Refused;

    private Grooming Tool => Grooming.Tools[touchStatus];

    /// <summary>Sets the tool for the next strokes. Rubbing with the last tool is counted first.</summary>
    /// <param name="pTouchTime">The seconds of rubbing that finish a grooming.</param>
    /// <param name="pTouchStatus"><see cref="Hand"/>, <see cref="Comb"/> or <see cref="Lotion"/>.</param>
    public void InitData(int pTouchStatus, string pCatId, int pTouchTime)
    {
        _StopAnimation();
        touchStatus = pTouchStatus;
        cat = GameRule.Cat.GetOwnedCat(pCatId);
        secondsNeeded = pTouchTime;
        phase = Phase.Resting;
        ShowTool();
        ShowGuideState();
    }

    public void SetTouchBegin(TouchBegin callback) => begun = callback;

    public void SetTouchOver(TouchOver callback) => over = callback;

    /// <summary>Sets what is called when the progress changes.</summary>
    public void SetRefreshProgress(RefreshProgress callback) => progressed = callback;

    protected override void Created() => panel = Get<catpanel>()!;

    protected override void Tick()
    {
        if (cat == null)
            return;

        if (phase == Phase.Finished)
        {
            if (!World.Input.IsDown)
                InitData(Hand, cat.id, secondsNeeded);
        }
        else if (World.Input.IsDown && !World.Pointer.IsHasty && World.Pointer.Hits is [var top, ..] && top.Object == Object)
        {
            Touch(cat, top.Camera.PointOn(Object, World.Input.Position));
        }
        else
        {
            _StopAnimation();
        }

        if (phase == Phase.Draining)
            DownProgress();
    }

    private void ShowTool()
    {
        panel.HideComb();
        panel.HideLotion();
        if (touchStatus == Comb)
            panel.ShowComb();
        if (touchStatus == Lotion)
            panel.ShowLotion();
    }

    private void ShowGuideState()
    {
        if (Tool.IsNew)
            panel.ShowGuide();
    }

    private void HideGuideState()
    {
        panel.HideGuide();
        Tool.Learn();
    }

    private void Touch(Store.CatOwnedInfo touched, Vector2 point)
    {
        bool hasMoved = World.Input.Moved != Vector2.Zero && !World.Input.IsPressed;
        if (!hasMoved && !World.Input.IsPressed)
        {
            if (World.Time.Real - lastRub > LongestRest)
                _StopAnimation();
        }
        else if (!Tool.GetTimeInterval(touched))
        {
            panel.ShakeHead();
            Refused?.Invoke(Tool.Refuse(touched));
        }
        else
        {
            HideGuideState();
            if (hasMoved)
                Rub(touched, point);
        }
    }

    private void Rub(Store.CatOwnedInfo rubbed, Vector2 point)
    {
        if (phase == Phase.Rubbing)
            progress += (float)(World.Time.Real - lastRub);
        else
            _PlayAnimation();

        lastRub = World.Time.Real;
        if (touchStatus == Comb)
            panel.Comb.LocalPosition = new Vector3(point, 0);

        progressed?.Invoke(progress);
        if (progress <= secondsNeeded)
            return;

        _StopAnimation();
        progress = 0;
        phase = Phase.Finished;
        Tool.SetTimeInterval(rubbed);
        over?.Invoke();
    }

    private void _PlayAnimation()
    {
        phase = Phase.Rubbing;
        begun?.Invoke();

        // A snack has put the tool out of sight.
        if (!panel.Comb.ActiveSelf && !panel.Lotion.ActiveSelf)
            ShowTool();

        if (touchStatus == Lotion)
            panel.PlayBathe();
        else
            panel.PlayStroke(touchStatus);

        if (touchStatus == Comb)
            panel.HoldComb();
    }

    private void _StopAnimation()
    {
        if (phase != Phase.Rubbing)
            return;

        phase = Phase.Draining;

        if (touchStatus == Lotion)
            panel.StopBathe();
        else
            panel.StopStroke();
    }

    private void DownProgress()
    {
        progress -= DOWN_TIME;
        progressed?.Invoke(progress);

        if (progress < 0)
        {
            progress = 0;
            phase = Phase.Resting;
        }
    }
}
