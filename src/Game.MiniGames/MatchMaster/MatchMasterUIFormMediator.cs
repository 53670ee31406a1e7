using MiniGames;
using QVFW;

namespace RedidAdidovOzara;

public sealed class MatchMasterUIFormMediator(MatchMasterUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(MatchMasterUIFormMediator);

    public override void OnRegister()
    {
        form.BackAction = Back;
        form.StartAction = Start;
    }

    public override void OnRemove() => form.BackAction = form.StartAction = null;

    private static void Back()
    {
        var game = GameMgr.Instance;
        if (!game.isBegin)
        {
            GameForm.Leave();
            return;
        }

        game.bPause = true;
        GameForm.AskToLeave(() => game.bPause = false);
    }

    private static void Start()
    {
        SmallGameMgr.Instance.isRealBegin = true;
        Main.Instance.GameStart();
    }
}
