/*
 * Fills the form's two actions when it is registered. Back leaves at once if no game is running,
 * and otherwise pauses the game and asks first. Start sets the hub's flag before it deals the
 * level.
 */
using MiniGames;
using QVFW;

namespace RedidAdidovOzara;

/// <summary>Connects the form of the tile match with the running game.</summary>
public sealed class MatchMasterUIFormMediator(MatchMasterUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(MatchMasterUIFormMediator);

    private static GameMgr Game => GameMgr.Instance;
    private static SmallGameMgr Host => SmallGameMgr.Instance;
    private static Main Root => Main.Instance;

    public override void OnRegister()
    {
        form.BackAction = Back;
        form.StartAction = Start;
    }

    /// <summary>
    /// The form invokes both actions with a null check, so its buttons then do nothing.
    /// </summary>
    public override void OnRemove() => form.BackAction = form.StartAction = null;

    private static void Back()
    {
        var game = Game;
        if (!game.isBegin)
        {
            GameForm.Leave();
            return;
        }

        game.bPause = true;
        // The pause set above lasts until this callback runs.
        GameForm.AskToLeave(() => game.bPause = false);
    }

    private static void Start()
    {
        Host.isRealBegin = true;
        Root.GameStart();
    }
}
