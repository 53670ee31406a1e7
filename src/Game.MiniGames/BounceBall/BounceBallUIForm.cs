/*
 * Shows the state of the running game and passes the buttons on to Main and the host.
 * BounceBallUIFormMediator calls the update methods and sets BackAction while it is registered.
 * Each tick also adds to the play time unless the game is paused.
 */
using Engine;
using MiniGames;

namespace BounceBallScene;

/// <summary>The level's title, the ball count that follows the gathering point, and the buttons.</summary>
public sealed class BounceBallUIForm : GameForm
{
    /// <summary>Further out the count would leave the screen.</summary>
    private const float CountReach = 470;

    /// <summary>
    /// The update methods use these references without a null check, so they must be set before the
    /// first notification.
    /// </summary>
    public Text Level = null!;
    public Text qiuCount = null!;
    public SceneObject backBallBtn = null!;
    public Action? BackAction;

    private float partOfSecond;

    private static Main Root => Main.Instance;
    private static SmallGameMgr Host => SmallGameMgr.Instance;

    public void RefreshLevelShow() => Level.Text = $"第{Root.CurLevel}关";

    public void UpdataQiuCount(int count) => qiuCount.Text = $"x{count}";

    /// <summary>
    /// Turns world units into pixels; at 100 pixels per unit, an x of 5 would give 500 and be held
    /// at 470.
    /// </summary>
    public void UpdataQiuPosition(float x) => qiuCount.Object.LocalPosition =
        qiuCount.Object.LocalPosition with { X = Math.Clamp(x * World.PixelsPerUnit, -CountReach, CountReach) };

    public void ShowBackBall(bool show) => backBallBtn.ActiveSelf = show;

    protected override void Back() => BackAction?.Invoke();

    protected override bool RunsByItself => Root is { bPause: false, IsFlying: true };

    protected override void Halt(bool halts) => Root.GamePause(halts);

    protected override void InitForm()
    {
        base.InitForm();
        LeaveNotchFree("top");
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnClose", Back);
        OnClick("BtnHelp", () => Host.ShowHelp());
        OnClick("BtnBackBall", () => Root.BackAllBall());
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new BounceBallUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(nameof(BounceBallUIFormMediator));

    protected override void Tick()
    {
        // A pause skips the clock, so the part of a second gathered so far is kept.
        if (!Root.bPause && PlayClock.Count(ref partOfSecond, World.Time.Delta))
            BounceBallDataProxy.Current.playTime++;
    }
}
