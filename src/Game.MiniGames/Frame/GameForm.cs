using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

namespace MiniGames;

/// <summary>Base of the form that lies over a running game. It has no mask, and the back key acts as its back button.</summary>
public abstract class GameForm : BaseUIForm
{
    private const float AppearTime = 0.15f;

    /// <summary>The player closes the window, and the game asks about that in place of the way back to the cafe.</summary>
    private static readonly PerWorld<bool> closesWindow = new(() => false);

    private readonly WinTool window = new();

    private static SmallGameMgr Host => SmallGameMgr.Instance;

    /// <summary>Whether a run has begun that ends with the game.</summary>
    protected virtual bool HasRun => true;

    /// <summary>
    /// Whether the run moves on now without the player's hand, and could be lost behind another window. A game that only waits for the next
    /// tap needs neither this nor <see cref="Halt"/>.
    /// </summary>
    protected virtual bool RunsByItself => false;

    private WaitsForPlayer Waiting => Object.GetOrAdd<WaitsForPlayer>();

    /// <summary>
    /// Asks before a run is given up. Leaving sends "EndGame". A run that is over has its result coming, and isn't asked about.
    /// </summary>
    /// <param name="resume">Runs when the player stays.</param>
    public static void AskToLeave(Action? resume, string question = "退出后就无法继续游戏了，会按照当前分数进行结算",
        Action? beforeLeaving = null)
    {
        if (Host.IsResultComing)
        {
            resume?.Invoke();
            return;
        }

        bool closes = closesWindow.Value;
        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = closes ? "现在退出游戏，这一局就到此为止了" : question,
            showMode = PopupMsgMode.LeftRightButton,
            leftTxt = closes ? "退出" : "继续退出",
            rightTxt = "返回游戏",
            enableRightClose = true,
            leftNotify = beforeLeaving + (closes ? Quit : Leave),
            rightNotify = resume,
            Loss = LossButton.Left,
        });
    }

    /// <summary>Shoots confetti up over the game.</summary>
    public static void Celebrate()
    {
        if (World.Current.FindAny<GameForm>() is { } form)
            World.Current.Templates.Make("Effects/ConfettiFromBelow", form.Object);
    }

    public static void Leave() => Facade.GetInstance().SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);

    private static void Quit() => Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>();

    /// <summary>The form comes after the game's first picture, as one frame has no time to draw both for the first time.</summary>
    public override void Display()
    {
        base.Display();
        Object.GetOrAdd<Group>().Alpha = 0;
        Object.FadeTo(1, AppearTime).After(2 * Clock.Step);
    }

    /// <summary>Opens the game's help, and halts a game that could be lost behind it.</summary>
    protected static void ShowHelp(Action<bool> pause)
    {
        if (Host.IsResultComing)
        {
            // The run is over, and nothing would end the halt: the result closes the help by itself.
            Host.ShowHelp();
            return;
        }

        pause(true);
        Host.ShowHelp(() => pause(false));
    }

    /// <summary>Where a point of the game's world lies on the form, seen from its centre.</summary>
    protected Vector2 OnForm(Vector3 point) =>
        (Host.GameCamera.WorldToViewport(point).AsVector2() - new Vector2(0.5f)) * Object.Rect!.Size;

    /// <summary>The back key was pressed while no dialog is open.</summary>
    protected abstract void Back();

    /// <summary>Stops all that moves while the player is at another window, or lets it go on.</summary>
    protected virtual void Halt(bool halts)
    {
    }

    /// <summary>The window closes over a question, a pause or a result. Called again, it must change nothing.</summary>
    protected virtual void KeepScore()
    {
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        window.Register(this, OnSystemAction);
        ClosingWindow.Question = HoldsWindow;
        Waiting.Runs = () => RunsByItself && !Host.IsResultComing;
        Waiting.Halt = Halt;
    }

    protected override void UnInitForm()
    {
        ClosingWindow.Question = null;
        window.Release(this);
    }

    /// <summary>Moves what stands at the top below the notch of a tall screen.</summary>
    protected void LeaveNotchFree(params ReadOnlySpan<string> topRow)
    {
        foreach (string part in topRow)
            ResolutionManager.OffsetUINotch(Object.Need(part));
    }

    /// <summary>Listens to the clicks of the button of that name.</summary>
    protected void OnClick(string button, Action action) =>
        RegisterGameObjectEvent(button, PointerKinds.Click, _ => action(), SoundAudio3DEnum.System_ClickSound);

    /// <summary>
    /// Asks in the game's own way, which also halts it, unless a result or anything else lies over the game. Whoever closes the window
    /// again meanwhile has answered.
    /// </summary>
    private bool HoldsWindow()
    {
        var forms = UIManager.GetInstance();
        if (!HasRun || Host.IsResultComing || (forms.FrontPopup != null && !Waiting.IsSaid))
        {
            KeepScore();
            return false;
        }

        closesWindow.Value = true;
        Waiting.AskInstead(Back);
        closesWindow.Value = false;
        return forms.FrontPopup != null;
    }

    private bool OnSystemAction(int action, object? obj)
    {
        if (action == (int)KVX.Broadcast.Action.Input_Escape)
            Back();

        return false;
    }
}
