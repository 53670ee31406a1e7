/*
 * Wires the form's actions for as long as the mediator is registered. Start opens the current
 * level through Main, while Back leaves or asks first.
 */
using MiniGames;
using QVFW;

namespace CatGameScene;

/// <summary>Connects the form of the cat game with the running level.</summary>
public sealed class CatMainUIFormMediator(CatMainUIForm form) : BaseMediator(nameof(CatMainUIFormMediator), form)
{
    private static Main Root => Main.Instance;

    public override void OnRegister()
    {
        form.BackAction = Back;
        form.StartAction = Start;
    }

    public override void OnRemove() => form.BackAction = form.StartAction = null;

    private static void Start()
    {
        SmallGameMgr.Instance.isRealBegin = true;
        Root.GameStart();
    }

    private static void Back()
    {
        if (!Root.isBegin)
        {
            GameForm.Leave();
            return;
        }

        // The pause comes first, so no cat falls while the question is open; ComeBack is handed
        // over to resume.
        Root.GamePause(true);
        GameForm.AskToLeave(Root.ComeBack);
    }
}
