/*
 * Shows the state of the running level and passes the start and back buttons on to callbacks set
 * from outside. LateTick polls Root for the level and counts, and Halt turns the form's pauses
 * into calls on Root.
 */
using Engine;
using MiniGames;

namespace CatGameScene;

/// <summary>The level's title, the count of caught cats, and the buttons.</summary>
public sealed class CatMainUIForm : GameForm
{
    public SceneObject BtnStart = null!;
    public Text Level = null!;
    public Text catchNumText = null!;
    public Action? BackAction;
    public Action? StartAction;

    private (int Level, int Caught, int Target) shown;

    private static Main Root => Main.Instance;

    protected override bool HasRun => Main.Instance.isBegin;

    protected override void Back() => BackAction?.Invoke();

    protected override bool RunsByItself => Root.AreCatsFalling;

    protected override void InitForm()
    {
        base.InitForm();
        LeaveNotchFree("BtnBack", "Level", "BtnHelp");
    }

    protected override void RegisterComponent()
    {
        OnClick("BtnBack", Back);
        OnClick("BtnHelp", () => ShowHelp(pause: Halt));
        OnClick("BtnStart", () =>
        {
            // Hidden before the callback runs, so a second press cannot start the level twice.
            BtnStart.ActiveSelf = false;
            StartAction?.Invoke();
        });
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new CatMainUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(nameof(CatMainUIFormMediator));

    protected override void LateTick()
    {
        // Without a current level both counts are 0, which also hides the counter below.
        var now = (Root.currentLevelIdx, Root.CurrentLevel?.CatchedCount ?? 0, Root.CurrentLevel?.TargetCatCount ?? 0);
        // Tuples compare by value, so the texts are rebuilt only when a number changes.
        if (now == shown)
            return;

        shown = now;
        Level.Text = $"第{shown.Level}关";
        catchNumText.Text = $"{shown.Caught}/{shown.Target}";
        catchNumText.Object.Parent!.ActiveSelf = shown.Target > 0;
    }

    protected override void Halt(bool halts)
    {
        // Before the level has begun, even the end of a halt pauses, so closing the help does not
        // set the game going.
        if (halts || !Root.isBegin)
            Root.GamePause(true);
        else
            Root.ComeBack();
    }
}
