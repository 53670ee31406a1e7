using MiniGames;
using QVFW;

namespace CatGameScene;

public sealed class CatMainUIFormMediator(CatMainUIForm form) : BaseMediator(nameof(CatMainUIFormMediator), form)
{
    public override void OnRegister()
    {
        form.BackAction = Back;
        form.StartAction = Start;
    }

    public override void OnRemove() => form.BackAction = form.StartAction = null;

    private static void Start()
    {
        SmallGameMgr.Instance.isRealBegin = true;
        Main.Instance.GameStart();
    }

    private static void Back()
    {
        if (!Main.Instance.isBegin)
        {
            GameForm.Leave();
            return;
        }

        Main.Instance.GamePause(true);
        GameForm.AskToLeave(Main.Instance.ComeBack);
    }
}
