/*
 * Turns notifications of the game into calls on the form: they share one name, their type chooses
 * the update and their body carries the value. While registered, it also supplies the form's back
 * action.
 */
using MiniGames;
using QVFW;
using static BounceBallScene.ProConst.NotifyType;

namespace BounceBallScene;

/// <summary>Connects the form of the bouncing balls with the running game.</summary>
public sealed class BounceBallUIFormMediator(BounceBallUIForm form) : BaseMediator(nameof(BounceBallUIFormMediator), form)
{
    private static Main Root => Main.Instance;

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.COMMAND_ShowMain];

    public override void HandleNotification(INotification notification)
    {
        // The body's type must match too: a position sent as an int matches no case and is
        // ignored.
        switch (notification.Type, notification.Body)
        {
            case (COMMAND_ShowBallCount, int count):
                form.UpdataQiuCount(count);
                break;
            case (COMMAND_ShowBallPosition, float x):
                form.UpdataQiuPosition(x);
                break;
            case (COMMAND_ShowBackBall, bool show):
                form.ShowBackBall(show);
                break;
            case (COMMAND_ShowLevel, _):
                form.RefreshLevelShow();
                break;
        }
    }

    public override void OnRegister() => form.BackAction = AskToLeave;

    public override void OnRemove() => form.BackAction = null;

    private static void AskToLeave()
    {
        // Pauses before the question is asked; the callback lifts the pause.
        Root.GamePause(true);
        GameForm.AskToLeave(() => Root.GamePause(false));
    }
}
