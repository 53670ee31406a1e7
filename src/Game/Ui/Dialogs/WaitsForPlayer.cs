using Engine;
using QVFW;

namespace Gloabal;

/// <summary>
/// On the form of a game that could be lost while nobody looks. It halts the game when the player turns to another window or puts this one
/// away, and lets it go on when they say that they are back.
/// </summary>
public sealed class WaitsForPlayer : Component
{
    private bool isHalted;

    /// <summary>Whether the game moves on now without the player's hand.</summary>
    [NotASetting]
    public Func<bool> Runs { get; set; } = () => false;

    /// <summary>Halts the game, or lets it go on.</summary>
    [NotASetting]
    public Action<bool> Halt { get; set; } = _ => { };

    /// <summary>Whether a message tells that the game waits.</summary>
    public bool IsSaid { get; private set; }

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>Lets a question take the place of the message that the game waits.</summary>
    public void AskInstead(Action ask)
    {
        bool isShown = IsSaid;
        GoOn();
        ask();
        if (isShown)
            Facade.GetInstance().SendInstanceCommand<PopuCloseCommand>();
    }

    protected override void FocusChanged(bool focused)
    {
        if (!focused)
            HaltRunning();
    }

    protected override void Tick()
    {
        if (!World.Input.IsAttended)
            HaltRunning();
        if (!isHalted)
            return;

        if (!IsSaid)
        {
            IsSaid = true;
            PopuInitDataCommand.Show(new PopuMessageViewData
            {
                title = "等你回来", msg = "你忙你的，游戏停在这里", centerTxt = "接着玩", centerNotify = GoOn, IsGoodNews = true,
            });
        }
        else if (Forms.FrontPopup is not PopuMessageUIForm)
        {
            // The result of a run that was decided already has closed the message.
            GoOn();
        }
    }

    /// <summary>What lies over a game halts it in its own way, or is its result.</summary>
    private void HaltRunning()
    {
        if (isHalted || Forms.FrontPopup != null || !Runs())
            return;

        isHalted = true;
        Halt(true);
    }

    private void GoOn()
    {
        if (!isHalted)
            return;

        isHalted = IsSaid = false;
        Halt(false);
    }
}
